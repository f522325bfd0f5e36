/*
 * Takes the operations shared by lights with channels and replaces how sensitivity is set and how
 * one channel is copied to another.
 */
import { musicOperations } from '../operations/music';
import { copyStep } from '../operations/severalChannels';
import { portBits } from '../protocol';
import type { EffectNumbers } from '../records/effectNumbers';
import { FIRST_MUSIC } from './channelEffects';
import { channelOperations, runningState } from './channelOperations';
import type { OwnOperations } from './FamilyDescription';

export const numbers: EffectNumbers = { solidColor: 25, firstMusic: FIRST_MUSIC };

export const melkarOperations: OwnOperations = {
  ...channelOperations({ numbers, stateBytes: (lfx, effect) => runningState(lfx, effect) }),
  /** Elsewhere, one stands for all channels. */
  setSensitivity(context, sensitivity) {
    const step = musicOperations.setSensitivity(context, sensitivity);
    // Changes a copy of the step; where there is none, there is still none.
    return step && { ...step, everyPort: false };
  },
  // The target goes out as its place in portBits, counted from 0.
  copyChannelSettings: (context, to) => copyStep(context, to, portBits.indexOf(to)),
};
