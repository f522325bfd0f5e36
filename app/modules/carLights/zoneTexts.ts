import type { CarLightZone, CarPlace } from '../../device/families/carZones';
import { messages, type TextKey } from '../../l10n/messages';

const zoneKeys: Readonly<Record<Exclude<CarLightZone, 'colorful' | 'sevenColored'>, TextKey>> = {
  console: 'console',
  footsocket: 'footwell',
  door: 'doors',
  storage: 'storageArea',
  chassis: 'chassis',
  wheel: 'wheels',
  all: 'whole',
};

/** What kinds of lights are called on their boxes, in every language. */
const kinds: Readonly<Partial<Record<CarLightZone, string>>> = {
  colorful: 'ARGB',
  sevenColored: 'RGB',
};

export const zoneText = (zone: CarLightZone): string =>
  kinds[zone] ?? messages[zoneKeys[zone as keyof typeof zoneKeys]];

const placeKeys: Readonly<Record<CarPlace, TextKey>> = {
  doorLF: 'leftFrontDoor',
  doorRF: 'rightFrontDoor',
  doorLR: 'leftRearDoor',
  doorRR: 'rightRearDoor',
  console: 'centralConsole',
  chassis: 'chassis',
  wirelessMic: 'wirelessMic',
};

export const placeText = (place: CarPlace): string => messages[placeKeys[place]];
