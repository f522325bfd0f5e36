import type { ScenePlaylist } from '../../device/operations/DeviceOperations';
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

export const quilletSettings = page<{ light: Light }>('/quillet/settings');

/** Which universes of a lighting desk light which output. */
export const artNetSettings = page<{ light: Light }>('/quillet/settings/artNet');

/** For a node with many of them. */
export const allScenes = page<{ light: Light }>('/quillet/scenes');

/** Which scenes follow each other. Stays open with what was put together until `save` gives true. */
export const scenePlaylist = page<{
  light: Light;
  playlist: ScenePlaylist;
  save: (sceneIds: readonly number[]) => Promise<boolean>;
}>('/quillet/playlist');
