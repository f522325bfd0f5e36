import { lightOperations, resetLfxWithPower } from '../operations/lights';
import type { OwnOperations } from './FamilyDescription';

/** For each effect of a loop, as long as nobody has said another time. */
const USUAL_SECONDS = 10;

export const voskerOperations: OwnOperations = {
  resetLfx: resetLfxWithPower,

  /** A matrix always has to be told how long each effect lasts. */
  setLfxLoopMode: (context, mode, seconds = context.lights.lfxDurationInLoop || USUAL_SECONDS) =>
    lightOperations.setLfxLoopMode(context, mode, seconds),
};
