import { LightIcon } from '../common/icon/icons';
import { passwordRoutes } from '../light/connect/passwordRoutes';
import type { AppModule } from '../shell/AppModule';
import { HOME_PATH } from '../shell/pages/PageStackModel';
import { addRoutes } from './add/addRoutes';
import { openAddDevice } from './add/openAddDevice';
import { loadItemActions } from './page/loadItemActions';

export const homeModule: AppModule = {
  name: 'home',
  home: {
    waysToAdd: [
      { label: 'addDevice', icon: LightIcon, tab: 'lights', open: () => openAddDevice() },
    ],
  },
  routes: {
    [HOME_PATH]: {
      theme: 'home',
      load: async () => (await import('./page/HomePage')).HomePage,
      loadRest: loadItemActions,
    },
    ...addRoutes,
    ...passwordRoutes,
  },
};
