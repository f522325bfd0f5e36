import { usualSlots } from '../operations/favorites';
import { resetLfxWith } from '../operations/lights';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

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
  favorites: [{ holds: 'all', ...usualSlots }],
};
