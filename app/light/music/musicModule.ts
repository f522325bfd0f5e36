/*
 * Registers the playlist and the choice of tracks as pages, each importing its code only when its
 * load function is called.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { playlist, trackChoice } from './pages';

/** The pages of the music that the phone plays. */
export const musicModule: PagesModule = {
  name: 'music',
  routes: [
    route(playlist, {
      load: async () => (await import('./playlist/PlaylistPage')).PlaylistPage,
    }),
    route(trackChoice, {
      load: async () => (await import('./playlist/TrackChoicePage')).TrackChoicePage,
      rises: true,
    }),
  ],
};
