import type { CommandCodes } from '../command/Command';
import { ALL_PORTS } from '../operations/LightPlace';
import { blockReport } from '../records/blockReport';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { quilletOperations } from './quilletOperations';

/** These controllers have command codes of their own, some of which mean other things elsewhere. */
const codes: CommandCodes = {
  configNetwork: 2,
  getCompositionData: 16,
  setLedColorChannelOrder: 17,
  detectLedColorChannel: 18,
  setBrightness: 21,
  setLfxSpeed: 22,
  rename: 23,
  turnOnOff: 24,
  switchOperatingMode: 25,
  getStorageInfo: 33,
  setArtNetConfig: 49,
  getArtNetConfig: 50,
  addRecScene: 64,
  getRecSceneList: 65,
  setLfxMode: 66,
  removeRecScene: 67,
  renameRecScene: 68,
  getPlaylistList: 69,
  addPlaylist: 70,
  updatePlaylist: 71,
  playPlaylist: 72,
  removePlaylist: 73,
  updatePriFirmware: 32,
  heartbeat: 34,
  formattingDisk: 35,
};

/** Art-Net nodes. All their ports show the same scene. */
export const quillet: FamilyDescription = {
  ...commonFamily,
  name: 'quillet',
  models: [157],
  packets: { longData: 'onePacket' },
  codes,
  operations: quilletOperations,
  namesPort: new Set(['setLedColorChannelOrder', 'detectLedColorChannel']),
  whole: { ports: ALL_PORTS },
  report: blockReport,
  modes: ['artNet'],
  asksToLeave: 'artNet',
  drawings: 'frames',
  picture: 'node',
  firmware: { canBeForced: true, mcuType: () => 12 },
};
