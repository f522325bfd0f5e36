/*
 * Binds the pages that belong to car lights to their routes, all in the white theme. The routes
 * come from the pages module, while the components are imported only when a route is loaded, so
 * registering this module doesn't pull in their code.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { carColorOrders, carMembers, carSettings, carSetup, carSignals, newCarName } from './pages';

export const carLightsModule: PagesModule = {
  name: 'carLights',
  routes: [
    route(newCarName, {
      // import() resolves to the whole module, so the component has to be picked from it by its
      // exported name.
      load: async () => (await import('./set/NewCarPage')).NewCarPage,
      theme: 'white',
    }),
    route(carSetup, {
      load: async () => (await import('./set/CarSetupPage')).CarSetupPage,
      theme: 'white',
    }),
    route(carSettings, {
      load: async () => (await import('./settings/CarSettingsPage')).CarSettingsPage,
      theme: 'white',
    }),
    route(carMembers, {
      load: async () => (await import('./set/CarMembersPage')).CarMembersPage,
      theme: 'white',
    }),
    route(carColorOrders, {
      load: async () => (await import('./settings/CarColorOrdersPage')).CarColorOrdersPage,
      theme: 'white',
    }),
    route(carSignals, {
      load: async () => (await import('./settings/CarSignalsPage')).CarSignalsPage,
      theme: 'white',
    }),
  ],
};
