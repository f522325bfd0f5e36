import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { sceneHome, sceneSettings } from './pages';

export const sceneModule: PagesModule = {
  name: 'scene',
  routes: [
    route(sceneHome, {
      theme: 'scene',
      scheme: 'dark',
      load: async () => (await import('./SceneHomePage')).SceneHomePage,
    }),
    route(sceneSettings, {
      theme: 'scene',
      load: async () => (await import('./SceneSettingsPage')).SceneSettingsPage,
    }),
  ],
};
