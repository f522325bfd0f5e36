import type { AppModule } from '../shell/AppModule';
import { homePath } from '../shell/pages/PageStackModel';

export const homeModule: AppModule = {
  name: 'home',
  routes: {
    [homePath]: {
      theme: 'home',
      load: async () => (await import('./home/HomePage')).HomePage,
    },
  },
};
