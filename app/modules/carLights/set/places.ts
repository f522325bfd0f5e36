/**
 * Where in a car its controllers are: the address of each in the set, and those at which several hear
 * of something together.
 */
export const carPlaces = {
  doorLF: { address: 1, subgroups: [224] },
  doorRF: { address: 2, subgroups: [224] },
  doorLR: { address: 3, subgroups: [224] },
  doorRR: { address: 4, subgroups: [224] },
  console: { address: 5, subgroups: [] },
  chassis: { address: 17, subgroups: [225] },
  wirelessMic: { address: 18, subgroups: [225] },
} as const satisfies Record<string, { address: number; subgroups: readonly number[] }>;

export type CarPlace = keyof typeof carPlaces;

export const allCarPlaces = Object.keys(carPlaces) as CarPlace[];

/** The models that belong into a set, as far as they differ in where they can be. */
const chassisModel = 258;
const microphones = { first: 44_033, last: 44_287 };

export const isMicrophone = (model: number) =>
  model >= microphones.first && model <= microphones.last;
export const isForChassis = (model: number) => model === chassisModel;

/** Where in a car a controller can be. */
export function carPlacesFor(model: number): readonly CarPlace[] {
  if (isMicrophone(model)) return ['wirelessMic'];
  return isForChassis(model) ? ['chassis'] : ['doorLF', 'doorRF', 'doorLR', 'doorRR', 'console'];
}

export const carPlaceAt = (address: number): CarPlace | undefined =>
  allCarPlaces.find((place) => carPlaces[place].address === address);
