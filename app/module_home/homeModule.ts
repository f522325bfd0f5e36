/*
 * Declares the routes of the home module: the home page, and those for adding devices and for
 * passwords.
 */
import type { AppModule } from '../shell/AppModule';
import { HOME_PATH } from '../shell/pages/PageStackModel';
import { addRoutes } from './add/addRoutes';
import { passwordRoutes } from './connect/passwordRoutes';
import { loadItemActions } from './home/loadItemActions';

export const homeModule: AppModule = {
  name: 'home',
  routes: {
    [HOME_PATH]: {
      theme: 'home',
      // Imported on demand, so the page's code is fetched only when its route is loaded.
      load: async () => (await import('./home/HomePage')).HomePage,
      loadRest: loadItemActions,
    },
    ...addRoutes,
    ...passwordRoutes,
  },
};
