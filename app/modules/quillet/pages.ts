import type { ScenePlaylist } from '../../device/operations/DeviceOperations';
import type { DevicePageProps } from '../../light/DevicePageProps';
import type { Light } from '../../light/Light';
import { page } from '../../shell/pages/page';

/** Nodes that play their own scenes, or what a lighting desk tells them. */
export const quilletHome = page<DevicePageProps>('/quillet');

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
