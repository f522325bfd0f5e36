import type { AppModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { lightType, tarnelHome, tarnelSettings } from './pages';

/** Strips and lamps of the tarnel family. */
export const tarnelModule: AppModule = {
  name: 'tarnel',
  routes: [
    route(tarnelHome, {
      theme: 'tarnel',
      load: async () => (await import('./TarnelHomePage')).TarnelHomePage,
    }),
    route(tarnelSettings, {
      theme: 'tarnel',
      load: async () => (await import('./TarnelSettingsPage')).TarnelSettingsPage,
    }),
    route(lightType, {
      theme: 'tarnel',
      load: async () => (await import('./lightType/LightTypePage')).LightTypePage,
    }),
  ],
};
