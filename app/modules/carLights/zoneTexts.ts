/*
 * Turns the zones and places of a car into words for the screen. A zone is looked up in the fixed
 * names first, then among the messages by the name of its lamp, and falls back to 'whole' if it
 * has no lamp name. The short form tries its own table first and otherwise gives the full text.
 */
import { type CarLightZone, carLightZones, nameOfLamp } from '../../device/families/carZones';
import { messages, type TextKey } from '../../l10n/messages';
import type { CarPlace } from './set/places';

/** What kinds of lights are called on their boxes, in every language. */
const kinds: Readonly<Partial<Record<CarLightZone, string>>> = {
  colorful: 'ARGB',
  sevenColored: 'RGB',
};

/** In a row of lamps, they stand beside an icon. */
const shortKeys: Readonly<Partial<Record<CarLightZone, TextKey>>> = {
  console: 'consoleAreaShort',
  footsocket: 'footwellAreaShort',
  door: 'doorAreaShort',
  storage: 'storageAreaShort',
  chassis: 'chassisAreaShort',
  wheel: 'wheelAreaShort',
};

export function zoneText(zone: CarLightZone): string {
  // The cast lets any lamp name pass as a message key, so a newly added lamp needs a message of
  // the same name.
  const lamp = nameOfLamp(carLightZones[zone]);
  return kinds[zone] ?? messages[(lamp as TextKey | undefined) ?? 'whole'];
}

export function shortZoneText(zone: CarLightZone): string {
  const key = shortKeys[zone];
  return key ? messages[key] : zoneText(zone);
}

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
