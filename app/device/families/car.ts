import { ALL_PORTS, ALL_SUB_DEVICES } from '../operations/CommandTarget';
import { resetLfxWithPower } from '../operations/lights';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

/** Sets of lamps of a car, each a controller of its own, led by a host. */
export const car: FamilyDescription = {
  ...commonFamily,
  operations: { resetLfx: resetLfxWithPower },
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
  whole: { ports: ALL_PORTS, subDevice: ALL_SUB_DEVICES },
  effects: 'car',
  picture: 'car',
  // The microphone of a set has no light of its own.
  variants: { 44033: { effects: 'none' } },
};
