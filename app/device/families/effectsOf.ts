import { madeOnce } from '../../base/madeOnce';
import type { DeviceModel } from '../catalogue/DeviceModel';
import type { LfxDirection } from '../enumerations';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import type { LfxModeKey } from '../records/LightsConfigData';
import type { Effect, EffectList } from './FamilyDescription';
import { familyOf } from './familyOf';

/**
 * Kept, since previews ask with every frame; by the id of the drivers, since each light has a
 * record of its own for them.
 */
const listsOf = madeOnce((_: DeviceModel) => new Map<number, readonly EffectList[]>());

/** All effects of a light, in the lists that its pages offer. */
export function effectsOf(
  model: DeviceModel,
  drivers: LightDriverTypeParam,
): readonly EffectList[] {
  const ofModel = listsOf(model);
  const lists = ofModel.get(drivers.lightDriverType) ?? familyOf(model).effects(drivers, model);
  ofModel.set(drivers.lightDriverType, lists);
  return lists;
}

/** How a light names an effect. */
export const keyOf = ({ mode, number }: Effect): LfxModeKey => ({
  modeType: mode,
  modeId: number,
});

/** A color that stands still is one and the same, whatever number a light gives it. */
export function findEffect(
  lists: readonly EffectList[],
  { modeType, modeId }: LfxModeKey,
): Effect | undefined {
  for (const { effects } of lists) {
    const found = effects.find(
      ({ mode, number }) => mode === modeType && (number === modeId || mode === 'solidColor'),
    );
    if (found) return found;
  }
  return undefined;
}

/** An effect that can't run where another one did takes the way that comes nearest. */
const nearest: Readonly<Record<LfxDirection, LfxDirection>> = {
  backward: 'mirrorOutward',
  forward: 'mirrorInward',
  mirrorOutward: 'backward',
  mirrorInward: 'forward',
};

/** Where an effect runs on a light with this direction; nothing for effects that know only one. */
export function directionOf(
  { directions }: Effect,
  direction: LfxDirection,
): LfxDirection | undefined {
  return [direction, nearest[direction]].find((each) => directions.includes(each)) ?? directions[0];
}
