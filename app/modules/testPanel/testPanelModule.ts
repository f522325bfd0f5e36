import type { AppModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { testPanel } from './pages';

export const testPanelModule: AppModule = {
  name: 'testPanel',
  routes: [
    route(testPanel, {
      load: async () => (await import('./TestPanelPage')).TestPanelPage,
    }),
  ],
};
