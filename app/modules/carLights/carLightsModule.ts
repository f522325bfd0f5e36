import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { carColorOrders, carHome, carMembers, carSettings, carSetup, carSignals } from './pages';

export const carLightsModule: PagesModule = {
  name: 'carLights',
  routes: [
    route(carHome, { load: async () => (await import('./CarLightsPage')).CarLightsPage }),
    route(carSetup, { load: async () => (await import('./set/CarSetupPage')).CarSetupPage }),
    route(carSettings, {
      load: async () => (await import('./settings/CarSettingsPage')).CarSettingsPage,
    }),
    route(carMembers, { load: async () => (await import('./set/CarMembersPage')).CarMembersPage }),
    route(carColorOrders, {
      load: async () => (await import('./settings/CarColorOrdersPage')).CarColorOrdersPage,
    }),
    route(carSignals, {
      load: async () => (await import('./settings/CarSignalsPage')).CarSignalsPage,
    }),
  ],
};
