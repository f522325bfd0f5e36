/*
 * Works out which effect a light plays. If it goes through a list, the effect it reports is looked
 * up there, and the rounds counted by `loopRound` lead on from that place. With no list to go
 * through, the effect comes straight from its state.
 */
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { effectsOf } from '../../device/families/effectsOf';
import { effectIn, type LfxModeKey } from '../../device/records/LightsConfigData';
import type { LightState } from '../Light';
import { loopRound } from './loopRound';

/** Between two effects, where a light doesn't tell. */
export const USUAL_SECONDS = 10;

/** The effect that a light shows now: also while it goes through a list, or plays a favorite. */
export function playedEffect(lights: LightState, model: DeviceModel): LfxModeKey {
  const { lfx, lfxLoopMode, lfxDurationInLoop } = lights;
  const { modeType, modeId } = lfx;
  const looped = loopedEffects(lights, model);
  if (looped.length > 0) {
    const first = looped.findIndex((one) => one.modeType === modeType && one.modeId === modeId);
    const start = `${lfxLoopMode} ${modeType} ${modeId}`;
    const round = loopRound(lights, start, lfxDurationInLoop || USUAL_SECONDS);
    // An effect that isn't in the list counts as its first. Of three effects, from the second, two
    // rounds lead to (1 + 2) % 3 = 0, the first again.
    return looped[(Math.max(first, 0) + round) % looped.length] as LfxModeKey;
  }
  return effectIn(lights);
}

function loopedEffects(lights: LightState, model: DeviceModel): readonly LfxModeKey[] {
  const { lfxLoopMode, favLfxModeIds, lightsDriverType } = lights;
  // Empty means no loop; so do favorites when there are none.
  if (lfxLoopMode === 'single') return [];
  if (lfxLoopMode === 'favorite') return favLfxModeIds.map(({ lfxMode }) => lfxMode);
  return effectsOf(model, lightsDriverType)
    .flatMap(({ effects }) => effects)
    .filter(({ mode }) => mode === lfxLoopMode)
    .map(({ mode, number }) => ({ modeType: mode, modeId: number }));
}
