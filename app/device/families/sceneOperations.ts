import { lightOperations, resetLfxWithPower } from '../operations/lights';
import { colorChannelOrderCode } from '../records/ColorChannelOrder';
import { reconcileDriverVariant } from '../records/LightDriverTypeParam';
import type { OwnOperations } from './FamilyDescription';

export const sceneOperations: OwnOperations = {
  resetLfx: resetLfxWithPower,
  /** These lights have one brightness for white, whether it stands still or not. */
  setSolidWhiteBrightness: lightOperations.setWhiteLightBrightness,
  // The order tells how many channels a pixel has.
  setLedColorChannelOrder: ({ lights }, colorChannelOrder) => ({
    command: 'setLedColorChannelOrder',
    args: [colorChannelOrderCode(colorChannelOrder)],
    lights: {
      colorChannelOrder,
      lightsDriverType: reconcileDriverVariant(lights.lightsDriverType, colorChannelOrder),
    },
  }),
};
