import type { AppModule } from '../../shell/AppModule';

/** Strips and lamps of the tarnel family. */
export const tarnelModule: AppModule = {
  name: 'tarnel',
  routes: {
    '/tarnel': {
      theme: 'tarnel',
      load: async () => (await import('./TarnelHomePage')).TarnelHomePage,
    },
  },
};
