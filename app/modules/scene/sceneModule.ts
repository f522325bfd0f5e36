/*
 * Ties the route of the scene settings to their page, whose code is imported only when `load` is
 * called.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { sceneSettings } from './pages';

export const sceneModule: PagesModule = {
  name: 'scene',
  routes: [
    route(sceneSettings, {
      theme: 'charcoal',
      load: async () => (await import('./SceneSettingsPage')).SceneSettingsPage,
    }),
  ],
};
