import { itemReport, settleVersion } from '../records/itemReport';
import { carOperations } from './carOperations';
import { assumedZones, carLightZones, nameOfLamp } from './carZones';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { colorEffects } from './tarnelEffects';

/** Sets of lamps of a car, each a controller of its own, led by one of them. */
export const car: FamilyDescription = {
  ...commonFamily,
  operations: carOperations,
  name: 'car',
  models: [65537],
  namesPort: new Set([
    'turnOnOff',
    'setLightsBrightness',
    'setSolidColor',
    'setLfxMode',
    'setLfxColor',
    'setLfxSpeed',
    'setLfxPixelCount',
    'setLfxDir',
    'setLfxLoopMode',
    'resetLfx',
    'applyLightsConfig',
    'detectLedColorChannel',
    'setLedColorChannelOrder',
  ]),
  whole: carLightZones.all,
  nameOfPart: nameOfLamp,
  report: itemReport({
    settle(config) {
      settleVersion(config);
      // A controller that says nothing of a set leads none, whatever it has led before.
      if (!config.hasGaps) config.compoundDevice ??= undefined;
      config.assumedPorts = assumedZones(config);
    },
  }),
  // Its lamps are dimmed on every tab, and none of them pauses by itself.
  effects: (drivers, model) =>
    colorEffects(drivers, model, true).map((list) => ({
      ...list,
      canLoop: list.page === 'effects',
      hasEnds: true,
      effects: list.effects.map((effect) => ({ ...effect, canPause: false })),
    })),
  picture: 'car',
  firmware: { canBeForced: true, mcuType: () => 1 },
  // The microphone of a set.
  variants: { 44033: { isAccessory: true, effects: () => [] } },
};
