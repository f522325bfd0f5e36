import type { DeviceRole } from '../../app/device/enumerations';

/** A scene that was recorded into a controller. */
export interface KeptScene {
  id: number;
  name: string;
  createdAt: number;
  data: Uint8Array;
}

export interface KeptPlaylist {
  id: number;
  name: string;
  createdAt: number;
  sceneIds: number[];
}

/** A controller's place in a set of several. */
export interface GroupMembership {
  groupId: number;
  address: number;
  role: DeviceRole;
}

/** What a controller keeps and doesn't tell in its report. */
export class ControllerMemory {
  password = '';
  /** Given out after a press of the button, in place of a forgotten password. */
  verificationCode: string | undefined;
  wifiPassword = '';
  scenes: KeptScene[] = [];
  playlists: KeptPlaylist[] = [];
  artNet = { startUniverse: 1, channelsPerUniverse: 512, portUniverseCounts: [1, 1, 1, 1] };
  storage = { total: 4096, available: 4096 };
  /** What the lights do when the car is opened, and for how many seconds. */
  welcomeLights = { mode: 0, duration: 5 };
  groups: GroupMembership[] = [];
  firmware: Uint8Array | undefined;
  /** It shows itself, so that people can tell which one it is. */
  isIdentifying = false;
  /** The levels of the channels that are lit one by one to find their order. */
  litChannels: number[] = [];
  spectrum: readonly number[] = [];
}
