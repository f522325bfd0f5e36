import type { Page } from 'playwright-core';
import { pause } from '../../app/base/waiting';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { look, type Sight } from './sight';

const QUIET_MS = 10_000;
/** A Bluetooth light that was away is looked for again, now and then. */
const COMEBACK_MS = 30_000;
const LOOK_EVERY_MS = 250;

/** Waits until nothing is wrong any more, so many looks in a row, and gives what remains. */
export async function remaining(
  find: () => Promise<string[]>,
  patienceMs = QUIET_MS,
  looks = 3,
): Promise<string[]> {
  const end = performance.now() + patienceMs;
  for (let calm = 0; ; ) {
    const flaws = await find();
    calm = flaws.length === 0 ? calm + 1 : 0;
    if (calm === looks || performance.now() > end) return flaws;
    await pause(LOOK_EVERY_MS);
  }
}

/** The title of a group names those that aren't there. */
const isComplete = ({ controls, notes, toasts }: Sight) =>
  !/connecting/i.test([...notes, ...toasts].join()) &&
  !controls.some(({ name }) => /^Both(Left|Right)/.test(name));

/** The app looks now and then what others have changed. */
export async function whenRead(lights: readonly VirtualController[]): Promise<void> {
  const count = () => lights.map((light) => light.receivedOf('getCompositionData').length);
  const before = count();
  await remaining(async () => (count().some((now, at) => now === before[at]) ? ['not read'] : []));
}

/** Until the page shows the same for a while. Without `isAll`, members of its group may be missing. */
export async function atRest(page: Page, isAll = true, looks?: number): Promise<Sight> {
  let last = await look(page);
  await remaining(
    async () => {
      const now = await look(page);
      const changed = differences(inWords(last), inWords(now), 'then', 'now');
      last = now;
      return !isAll || isComplete(now) ? changed : ['Somebody is missing'];
    },
    COMEBACK_MS,
    looks,
  );
  return last;
}

/** What belongs to the page alone: hints, the pen and the ruler of own effects, and which colors are offered. */
const OWN =
  /^(text (Press and slide|Drag colors|Tap a place)|button (Close|Gradient( \d)?) =|slider Zoom|button (Red|Yellow|Green|Blue|White|Cyan|Pink|No light) =|radio (Default|Custom) |button (?!Edit color|\d)[^=]*#\w{6} = |button \d+% = )/;

const inWords = ({ controls, notes }: Sight): string[] =>
  [
    ...controls.map(
      ({ role, name, value, isFree }) => `${role} ${name} = ${value}${isFree ? '' : ' (disabled)'}`,
    ),
    ...notes.map((text) => `text ${text}`),
  ].filter((line) => !OWN.test(line));

const differences = (one: string[], two: string[], first: string, second: string): string[] => [
  ...one.filter((line) => !two.includes(line)).map((line) => `${first}: ${line}`),
  ...two.filter((line) => !one.includes(line)).map((line) => `${second}: ${line}`),
];

export const compare = (one: Sight, two: Sight, name: string): string[] =>
  // A page opens on the tab from which the light plays.
  one.tab === two.tab ? differences(inWords(one), inWords(two), 'shown', name) : [];

/**
 * Two phones may be at different lists of the same tab. Where `hidesGradient`, only one of them knows that the colors
 * are those of a gradient.
 */
export function comparePhones(one: Sight, other: Sight, hidesGradient = false): string[] {
  const isOn = ({ controls }: Sight, wanted: string) =>
    controls.some(({ name, value }) => name === wanted && value === 'true');
  if (isOn(one, 'Favorites') !== isOn(other, 'Favorites')) return [];
  const isGradient = hidesGradient && (isOn(one, 'Gradient') || isOn(other, 'Gradient'));
  const told = (sight: Sight) => ({
    ...sight,
    controls: sight.controls.filter(({ name }) => !isGradient || !/^Color \d/.test(name)),
  });
  return compare(told(one), told(other), 'other phone');
}
