/*
 * Registers the debugger page with its address; the page's code is imported only when the route
 * loads it.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { deviceDebugger } from './pages';

export const testPanelModule: PagesModule = {
  name: 'testPanel',
  routes: [
    route(deviceDebugger, {
      load: async () => (await import('./DebuggerPage')).DebuggerPage,
    }),
  ],
};
