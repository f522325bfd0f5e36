import type { DeviceModel } from '../catalogue/DeviceModel';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import { channelEffects } from './channelEffects';
import type { EffectList, EffectsName } from './FamilyDescription';
import { matrixEffects } from './matrixEffects';
import { pirrelEffects } from './pirrelEffects';
import { sceneEffects } from './sceneEffects';
import { sennikEffects } from './sennikEffects';
import { colorEffects, tarnelEffects } from './tarnelEffects';

/**
 * What lights can play. Their families only name it, since the home page shows a light before it needs
 * to know any of this.
 */
export const effectLists: Readonly<
  Record<EffectsName, (drivers: LightDriverTypeParam, model: DeviceModel) => readonly EffectList[]>
> = {
  none: () => [],
  tarnel: tarnelEffects,
  // The outputs for white drive the motor.
  tarnelMotor: (drivers, model) => tarnelEffects({ ...drivers, cw: 'none', ww: 'none' }, model),
  scene: (drivers) => sceneEffects(drivers),
  sceneFew: (drivers) => sceneEffects(drivers, true),
  // Its lamps are dimmed on every tab, and none of them pauses by itself.
  car: (drivers, model) =>
    colorEffects(drivers, model, true).map((list) => ({
      ...list,
      canLoop: list.page === 'effects',
      effects: list.effects.map((effect) => ({ ...effect, canPause: false })),
    })),
  matrix: () => matrixEffects,
  channels: () => channelEffects,
  pirrel: () => pirrelEffects,
  sennik: (_, { features }) =>
    sennikEffects.filter(({ side }) => side === 'color' || features.includes('supportWhiteLight')),
};
