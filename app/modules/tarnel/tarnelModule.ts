/*
 * Ties the addresses of the tarnel pages to their components. The page definitions are imported at
 * once, but each component sits behind a dynamic import in its load function, so its code is
 * fetched only when that function runs.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { lightType, matrixMusic, musicLayout, stripMusic, tarnelSettings } from './pages';

export const tarnelModule: PagesModule = {
  name: 'tarnel',
  routes: [
    route(tarnelSettings, {
      load: async () => (await import('./TarnelSettingsPage')).TarnelSettingsPage,
    }),
    route(lightType, {
      load: async () => (await import('./lightType/LightTypePage')).LightTypePage,
    }),
    route(stripMusic, {
      load: async () => (await import('./music/strip/StripMusicPage')).StripMusicPage,
    }),
    route(matrixMusic, {
      load: async () => (await import('./music/matrix/MatrixMusicPage')).MatrixMusicPage,
    }),
    route(musicLayout, {
      load: async () => (await import('./music/layout/MusicLayoutPage')).MusicLayoutPage,
    }),
  ],
};
