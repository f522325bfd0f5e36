import type { FamilyDescription } from './FamilyDescription';
import { scene } from './scene';

/** The first model of each row listens at this address, and each further one at the next lower. */
const modelAddresses = [
  { first: 161, last: 172, address: 65_279 },
  { first: 177, last: 188, address: 65_267 },
];

function addressOfModel(model: number): number | undefined {
  const row = modelAddresses.find(({ first, last }) => model >= first && model <= last);
  return row && row.address - (model - row.first);
}

/** Scene lights of the Bluetooth mesh. */
export const mesh: FamilyDescription = {
  ...scene,
  name: 'mesh',
  models: [160, 176],
  addressOfModel,
  variants: {},
};
