import type { AppModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { sceneHome, sceneSettings } from './pages';

export const sceneModule: AppModule = {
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
