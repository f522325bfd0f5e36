import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { lampSettings, pirrelHome, sennikHome } from './pages';

export const lampsModule: PagesModule = {
  name: 'lamps',
  routes: [
    route(pirrelHome, {
      load: async () => (await import('./PirrelHomePage')).PirrelHomePage,
    }),
    route(sennikHome, {
      load: async () => (await import('./SennikHomePage')).SennikHomePage,
    }),
    route(lampSettings, {
      load: async () => (await import('./LampSettingsPage')).LampSettingsPage,
    }),
  ],
};
