/*
 * Registers the settings page of lamps, whose code is imported only when its route is loaded.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { lampSettings } from './pages';

export const lampsModule: PagesModule = {
  name: 'lamps',
  routes: [
    route(lampSettings, {
      load: async () => (await import('./LampSettingsPage')).LampSettingsPage,
    }),
  ],
};
