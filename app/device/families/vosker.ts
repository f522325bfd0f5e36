import { usualSlots } from '../operations/favorites';
import { lightOperations, resetLfxWithPower } from '../operations/lights';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

/** For each effect of a loop, as long as nobody has said another time. */
const USUAL_SECONDS = 10;

const operations: FamilyDescription['operations'] = {
  resetLfx: resetLfxWithPower,

  /** It always wants to hear how long each effect lasts. */
  setLfxLoopMode: (context, mode, seconds = context.lights.lfxDurationInLoop || USUAL_SECONDS) =>
    lightOperations.setLfxLoopMode(context, mode, seconds),
};

/** LED matrices. */
export const vosker: FamilyDescription = {
  ...commonFamily,
  operations,
  name: 'vosker',
  models: [158],
  effects: 'vosker',
  pixelChannels: 3600,
  favorites: [{ holds: 'all', ...usualSlots }],
  colorPresets: 'matrix',
  drawings: 'whole',
  picture: 'matrix',
  firmware: { canBeForced: true, mcuType: () => 12 },
};
