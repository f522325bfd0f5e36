/*
 * Registers the provisioning guide's route and imports the page's code when the route is loaded,
 * not before.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { provisioningGuide } from './pages';

export const remoteModule: PagesModule = {
  name: 'remote',
  routes: [
    route(provisioningGuide, {
      load: async () => (await import('./ProvisioningGuidePage')).ProvisioningGuidePage,
    }),
  ],
};
