import { fraction } from '../operations/bytes';
import { recordingOperations } from '../operations/recordings';
import type { OwnOperations } from './FamilyDescription';

export const quilletOperations: OwnOperations = {
  setLightsBrightness(_, value) {
    const brightness = fraction(value);
    return { command: 'setBrightness', args: [Math.round(brightness * 100)], lfx: { brightness } };
  },

  /** These controllers play only the scenes that they keep: a single one, or several in turn. */
  setLfxMode: (context, modeType, modeId) =>
    modeType === 'playlist'
      ? recordingOperations.playPlaylist(context, modeId)
      : { command: 'setLfxMode', args: [modeId], lfx: { modeType, modeId } },
};
