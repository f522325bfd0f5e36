import { usualSlots } from '../operations/favorites';
import { resetLfxWith } from '../operations/lights';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { sceneEffects } from './sceneEffects';

export const scene: FamilyDescription = {
  ...commonFamily,
  operations: { resetLfx: resetLfxWith(() => false) },
  name: 'scene',
  models: [121],
  namesPort: new Set([
    'turnOnOff',
    'setLightsBrightness',
    'setWhiteLightBrightness',
    'setSolidColor',
    'setLfxMode',
    'setLfxColor',
    'setLfxSpeed',
    'setLfxPixelCount',
    'setLfxDir',
    'playPauseLfx',
    'resetLfx',
    'applyLightsConfig',
    'setLfxGradient',
    'saveDiyLfx',
    'favoriteLfx',
    'updateFavoriteLfxList',
    'detectLedColorChannel',
    'setLedColorChannelOrder',
  ]),
  effects: (drivers) => sceneEffects(drivers),
  favorites: [{ holds: 'all', canLoop: true, ...usualSlots }],
  variants: {
    134: { effects: (drivers) => sceneEffects(drivers, true), modes: ['pc'] },
  },
};
