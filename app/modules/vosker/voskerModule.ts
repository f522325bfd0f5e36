import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { panelLayout, voskerHome, voskerSettings } from './pages';

export const voskerModule: PagesModule = {
  name: 'vosker',
  routes: [
    route(voskerHome, {
      load: async () => (await import('./VoskerHomePage')).VoskerHomePage,
      theme: 'vosker',
      scheme: 'dark',
    }),
    route(voskerSettings, {
      load: async () => (await import('./VoskerSettingsPage')).VoskerSettingsPage,
      theme: 'vosker',
    }),
    route(panelLayout, {
      load: async () => (await import('./layout/PanelLayoutPage')).PanelLayoutPage,
      theme: 'vosker',
    }),
  ],
};
