/*
 * Adds the commands for triggers to the shared channel operations. Trying out a trigger and
 * storing it send the same state of the light, and only the first byte tells them apart: `PREVIEW`
 * or the trigger's number.
 */
import { twoBytes } from '../operations/bytes';
import { type EffectNumbers, effectNumber } from '../records/effectNumbers';
import type { Lfx } from '../records/Lfx';
import { FIRST_MUSIC } from './channelEffects';
import { channelOperations, runningState } from './channelOperations';
import type { OwnOperations } from './FamilyDescription';

export const numbers: EffectNumbers = { solidColor: 25, firstMusic: FIRST_MUSIC };

/** Takes the place of a trigger's number while its light is only tried out. */
const PREVIEW = 255;

/**
 * Without an `effect` from the caller, the number follows from the mode that `lfx` holds.
 */
const stateBytes = (lfx: Lfx, effect = effectNumber(lfx, numbers)) =>
  runningState(lfx, effect, twoBytes(lfx.pixelCount));

export const qmsckOperations: OwnOperations = {
  ...channelOperations({ numbers, hasLongRuns: true, stateBytes }),
  previewTriggerEffect: ({ lights }) => ({
    command: 'previewTrigger',
    args: [PREVIEW, ...stateBytes(lights.lfx)],
  }),
  storeTriggerEffect: ({ lights, trigger = 0 }) => ({
    command: 'saveTrigger',
    args: [trigger, ...stateBytes(lights.lfx)],
  }),
};
