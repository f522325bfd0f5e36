import { itemReport, settleVersion } from '../records/itemReport';
import { carOperations } from './carOperations';
import { assumedZones, carLightZones, nameOfLamp } from './carZones';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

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
  picture: 'car',
  firmware: { canBeForced: true, mcuType: () => 1 },
  // The microphone of a set.
  variants: { 44033: { isAccessory: true } },
};
