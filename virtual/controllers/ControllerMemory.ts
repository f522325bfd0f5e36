import type { DeviceRole } from '../../app/device/enumerations';
import type { DeviceConfigData } from '../../app/device/records/DeviceConfigData';
import type { Lfx } from '../../app/device/records/Lfx';
import type { MeshMembership } from '../mesh/MeshMembership';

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

/** The light is kept as it comes: effect, speed, length, direction, color and brightness. */
export interface KeptSignal {
  isOn: boolean;
  channels: number;
  seconds: number;
  light: readonly number[];
}

/** What a controller keeps and doesn't tell in its report. */
export class ControllerMemory {
  password = '';
  /** Given out after a press of the button, in place of a forgotten password. */
  verificationCode: string | undefined;
  wifiPassword = '';
  /** The controller has been told a network, and joins it whenever it has power. */
  isInWifi = false;
  scenes: KeptScene[] = [];
  playlists: KeptPlaylist[] = [];
  /** An effect that somebody was still drawing. */
  previewed: Uint8Array | undefined;
  artNet = { startUniverse: 1, channelsPerUniverse: 512, portUniverseCounts: [1, 1, 1, 1] };
  /** What it was last sent to show, by output, counted from 0: red, green and blue of each LED. */
  readonly outputs = new Map<number, Uint8Array>();
  /** Kilobytes of its memory card, without what its scenes take. */
  storage = { total: 7_761_920, available: 7_761_000 };
  /** What the lights do when the car is opened, and for how many seconds. */
  welcomeLights = { mode: 0, duration: 5 };
  /** The set that it belongs to. */
  group: GroupMembership | undefined;
  /** Addresses that it hears together with other members of the set. */
  subgroups: GroupMembership[] = [];
  firmware: Uint8Array | undefined;
  /** Its place in a mesh network. */
  mesh: MeshMembership | undefined;
  /** The address of the light by whose clock its effects run, and of the group that does so. */
  clockOf: { group: number; master: number } | undefined;
  /** Of a remote control: the number of each zone and the address that it switches. */
  zones: (readonly [zone: number, address: number])[] = [];
  /** The addresses that a remote control may give to lights. */
  allotment: { seconds: number; low: number; high: number; left: number } | undefined;
  /** The controller flashes, so that people can tell which one it is. */
  isIdentifying = false;
  /** Where in a car its maker meant it to be; 0 if anywhere. */
  place = 0;
  /** The levels of the channels that are lit one by one to find their order. */
  litChannels: number[] = [];
  spectrum: readonly number[] = [];
  /** What a strip showed when the user made a favorite of it, by the favorite's number. */
  readonly favorites = new Map<number, Partial<Lfx>>();
  /** Looks of all channels that were stored under a number. */
  readonly looks = new Map<number, DeviceConfigData['ports']>();
  /** The controller goes through its stored looks. */
  isLooping = false;
  /** What a light of a car does at each signal of the car. */
  readonly signals: KeptSignal[] = [0, 1, 2, 3].map(() => ({
    isOn: false,
    channels: 0,
    seconds: 5,
    light: [1, 10, 0, 150, 1, 255, 0, 0, 255],
  }));
  /** The signal's light that it shows as long as somebody edits it. */
  preview: readonly number[] | undefined;
}
