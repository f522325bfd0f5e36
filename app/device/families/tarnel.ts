import { hasFeature } from '../catalogue/DeviceModel';
import { profileChannelType } from '../records/LightDriverTypeParam';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { outputOperations, ownSlots, tarnelOperations } from './tarnelOperations';
import { tarnelReport } from './tarnelReport';

/** Takes its firmware over the network. All others take it by radio, unless they report another processor. */
const NETWORK_MODEL = 78;

/** Most strips, and lamps: people say what they have connected to the controller. */
export const tarnel: FamilyDescription = {
  ...commonFamily,
  name: 'tarnel',
  models: [31, 78, 91],
  operations: tarnelOperations,
  namesPort: new Set(['updateFavoriteLfxList']),
  report: tarnelReport,
  firmware: {
    promptKey: 'tarnel',
    mcuType: ({ identifier }) => (identifier === NETWORK_MODEL ? 0 : 1),
  },
  channelTypeOf: profileChannelType,
  isDriverChosen: true,
  asksToLeave: true,
  favorites: [
    { holds: 'builtIn', first: 0, last: 9 },
    { holds: 'own', isArrangedAtOnce: true, ...ownSlots },
  ],
  ownEffects: {
    mostColors: (model) => (hasFeature(model, 'customFeature') ? 14 : 7),
    wantsAll: true,
    isNumbered: true,
    wholeCount: 150,
    gradient: 'apart',
  },
  variants: {
    144: { hasMotor: true },
    149: {
      namesPort: new Set(['updateFavoriteLfxList', 'setLedColorChannelOrder', 'setOnOffLfx']),
      operations: outputOperations,
      outputs: [1, 2],
    },
  },
};
