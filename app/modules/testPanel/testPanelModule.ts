import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { testPanel } from './pages';

export const testPanelModule: PagesModule = {
  name: 'testPanel',
  routes: [
    route(testPanel, {
      load: async () => (await import('./TestPanelPage')).TestPanelPage,
    }),
  ],
};
