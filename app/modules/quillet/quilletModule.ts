/*
 * Ties the four page descriptions of this module to the components that show them. Each component
 * is imported inside `load`, so its code is fetched when a route needs it, while the descriptions
 * can be imported anywhere without pulling the pages in.
 */
import type { PagesModule } from '../../shell/AppModule';
import { route } from '../../shell/pages/route';
import { allScenes, artNetSettings, quilletSettings, scenePlaylist } from './pages';

export const quilletModule: PagesModule = {
  name: 'quillet',
  routes: [
    route(quilletSettings, {
      load: async () => (await import('./settings/QuilletSettingsPage')).QuilletSettingsPage,
      theme: 'slate',
    }),
    route(artNetSettings, {
      load: async () => (await import('./artNet/ArtNetSettingsPage')).ArtNetSettingsPage,
      theme: 'slate',
    }),
    route(allScenes, {
      load: async () => (await import('./library/ScenesPage')).ScenesPage,
      theme: 'slate',
    }),
    route(scenePlaylist, {
      load: async () => (await import('./playlist/ScenePlaylistPage')).ScenePlaylistPage,
      theme: 'slate',
    }),
  ],
};
