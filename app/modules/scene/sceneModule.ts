import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { sceneHome, sceneSettings } from './pages';

export const sceneModule: PagesModule = {
  name: 'scene',
  routes: [
    route(sceneHome, {
      theme: 'charcoal',
      scheme: 'dark',
      hasLargePicture: true,
      load: async () => (await import('./SceneHomePage')).SceneHomePage,
    }),
    route(sceneSettings, {
      theme: 'charcoal',
      load: async () => (await import('./SceneSettingsPage')).SceneSettingsPage,
    }),
  ],
};
