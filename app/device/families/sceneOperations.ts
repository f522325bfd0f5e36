import { resetLfxWithPower } from '../operations/lights';
import { colorChannelOrderCode } from '../records/ColorChannelOrder';
import { reconcileDriverVariant } from '../records/LightDriverTypeParam';
import type { OwnOperations } from './FamilyDescription';

export const sceneOperations: OwnOperations = {
  resetLfx: resetLfxWithPower,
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
