import { quilletCommandCodes } from '../command/Command';
import { fraction } from '../operations/bytes';
import { ALL_PORTS } from '../operations/CommandTarget';
import { sceneOperations } from '../operations/scenes';
import { blockReport } from '../records/blockReport';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

const operations: FamilyDescription['operations'] = {
  setLightsBrightness(_, value) {
    const brightness = fraction(value);
    return { command: 'setBrightness', args: [Math.round(brightness * 100)], lfx: { brightness } };
  },

  /** They play nothing but scenes of their own, one alone or several in turn. */
  setLfxMode: (context, modeType, modeId) =>
    modeType === 'playlist'
      ? sceneOperations.playPlaylist(context, modeId)
      : { command: 'setLfxMode', args: [modeId], lfx: { modeType, modeId } },
};

/** Art-Net nodes. All their ports show the same scene. */
export const quillet: FamilyDescription = {
  ...commonFamily,
  name: 'quillet',
  models: [157],
  packets: { longData: 'onePacket' },
  codes: quilletCommandCodes,
  operations,
  namesPort: new Set(['setLedColorChannelOrder', 'detectLedColorChannel']),
  whole: { ports: ALL_PORTS },
  report: blockReport,
  modes: ['artNet'],
  drawings: 'frames',
  picture: 'node',
  firmware: { canBeForced: true, mcuType: () => 12 },
};
