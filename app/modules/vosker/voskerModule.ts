/*
 * Gives the shell two routes and has the code of each page imported only when its `load` is
 * called, not together with the module itself.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { panelLayout, voskerSettings } from './pages';

export const voskerModule: PagesModule = {
  name: 'vosker',
  routes: [
    route(voskerSettings, {
      load: async () => (await import('./VoskerSettingsPage')).VoskerSettingsPage,
      theme: 'black',
    }),
    route(panelLayout, {
      load: async () => (await import('./layout/PanelLayoutPage')).PanelLayoutPage,
      theme: 'black',
      followsPhone: true,
    }),
  ],
};
