import { madeOnce } from '../../base/madeOnce';
import type { DeviceModel } from '../catalogue/DeviceModel';
import type { LfxDirection } from '../enumerations';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import type { LfxModeKey } from '../records/LightsConfigData';
import { channelEffects } from './channelEffects';
import type { Effect, EffectList, FamilyDescription } from './FamilyDescription';
import { familyOf } from './familyOf';
import { matrixEffects } from './matrixEffects';
import { pirrelEffects } from './pirrelEffects';
import { sceneEffects } from './sceneEffects';
import { sennikEffects } from './sennikEffects';
import { colorEffects, tarnelEffects } from './tarnelEffects';

type Effects = (
  drivers: LightDriverTypeParam,
  model: DeviceModel,
  family: FamilyDescription,
) => readonly EffectList[];

const ofScene: Effects = (drivers, _, { modes }) => sceneEffects(drivers, modes.includes('pc'));

/**
 * What the lights of each family can play. Their pages have tabs for what stands in these lists. Descriptions
 * don't hold them: the home page shows a light before it needs to know any of this.
 */
const effectsOfFamily: Readonly<Record<string, Effects>> = {
  tarnel: (drivers, model, { hasMotor }) =>
    // The outputs for white drive the motor.
    tarnelEffects(hasMotor ? { ...drivers, cw: 'none', ww: 'none' } : drivers, model),
  scene: ofScene,
  mesh: ofScene,
  vosker: () => matrixEffects,
  // The lamps of a car are dimmed on every tab, and none of them pauses by itself.
  car: (drivers, model, { isAccessory }) =>
    (isAccessory ? [] : colorEffects(drivers, model, true)).map((list) => ({
      ...list,
      canLoop: list.page === 'effects',
      effects: list.effects.map((effect) => ({ ...effect, canPause: false })),
    })),
  melkar: () => channelEffects,
  qmsck: () => channelEffects,
  pirrel: () => pirrelEffects,
  sennik: (_, { features }) =>
    sennikEffects.filter(({ side }) => side === 'color' || features.includes('supportWhiteLight')),
};

/**
 * Kept, since previews ask with every frame; by the id of the drivers, since each light has a
 * record of its own for them.
 */
const listsOf = madeOnce((_: DeviceModel) => new Map<number, readonly EffectList[]>());

function listsFor(model: DeviceModel, drivers: LightDriverTypeParam): readonly EffectList[] {
  const family = familyOf(model);
  return effectsOfFamily[family.name]?.(drivers, model, family) ?? [];
}

/** All effects of a light, in the lists that its pages offer. */
export function effectsOf(
  model: DeviceModel,
  drivers: LightDriverTypeParam,
): readonly EffectList[] {
  const ofModel = listsOf(model);
  const lists = ofModel.get(drivers.lightDriverType) ?? listsFor(model, drivers);
  ofModel.set(drivers.lightDriverType, lists);
  return lists;
}

/** How a light names an effect. */
export const keyOf = ({ mode, number }: Effect): LfxModeKey => ({
  modeType: mode,
  modeId: number,
});

/** Finds the effect that a light plays. A still color is the same effect under whatever number. */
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
