import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { provisioningGuide, remoteHome } from './pages';

export const remoteModule: PagesModule = {
  name: 'remote',
  routes: [
    route(remoteHome, {
      load: async () => (await import('./RemoteHomePage')).RemoteHomePage,
    }),
    route(provisioningGuide, {
      load: async () => (await import('./ProvisioningGuidePage')).ProvisioningGuidePage,
    }),
  ],
};
