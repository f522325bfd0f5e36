import type { Page } from 'playwright-core';
import { pause } from '../../app/base/waiting';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { listenTo } from '../listenTo';
import type { OpenedApp } from '../startApp';
import { disturb } from './disturb';
import type { Made } from './flaws';
import { chance, oneOf, type Walk } from './plan';
import { BACK, type Control, HOME, look, type Sight, type Touch, touch, touchesOf } from './sight';

/** Begins what the second phone's user touches. */
export const OTHER = '(2) ';

/** Leads to another page or tab, which changes nothing. */
const leads = ({ role, name }: Control, { path, isCovered }: Sight) =>
  !isCovered &&
  (role === 'tab' || (role === 'button' && (name === 'Settings' || path.endsWith('/settings'))));

/** Neither ends the walk, nor needs something else, nor sends sounds for ever. */
export const LEFT_ALONE =
  /^dismiss$|^cancel$|^back|tutorial|restore|restart|firmware|update|password|wi-?fi|network|hotspot|feedback|manual|(remove|delete) device|unbind|remove from the car|transfer|phone microphone|music player|computer|image|gif|video|photo|camera|rec$|record|export|share|install/i;

/** Where a light keeps what it does later. */
const KEEPS = /^(Settings|Triggers|Scenes|Groups|Playlist|Favorites)$/;

/** Until then, a light knows nothing of what has been set. */
const CONFIRMS = /^(Save|OK|Done)$/;

const STEPS = 25;

/**
 * The choice hangs on the words of the controls, not on their places, so that a page which shows a
 * little more or less than the last time doesn't lead elsewhere.
 */
function choose(
  { seed, errand, event }: Walk,
  step: number,
  home: string,
  sight: Sight,
): Touch | undefined {
  const comesToSet = errand === 'set';
  const isAside = sight.isCovered || sight.path !== home;
  const ways = sight.controls.filter(({ name }) => KEEPS.test(name));
  if (comesToSet && !isAside && ways.length > 0 && chance(seed, step, 'way') < 0.6) {
    return touchesOf(oneOf(ways, chance(seed, step, 'to')))[0];
  }
  const free = sight.controls
    .filter(({ role, name, isFree }) => isFree && name && role !== 'text' && !LEFT_ALONE.test(name))
    .filter((each) => event !== 'looking' || leads(each, sight));
  // Nobody stays for ever in a list or in the settings.
  if (isAside && (free.length === 0 || chance(seed, step, 'aside') < (comesToSet ? 0.15 : 0.3)))
    return BACK;
  const confirm = free.find(({ name }) => CONFIRMS.test(name));
  if (comesToSet && confirm && chance(seed, step, 'confirms') < 0.25) {
    return touchesOf(confirm)[0];
  }
  // Many colors in a row shall not drown the rest.
  const rowOf = ({ role, name }: Control) => (/#\w{6}$/.test(name) ? 'colors' : `${role} ${name}`);
  if (free.length === 0) return undefined;
  const best = <T>(list: readonly T[], wordOf: (each: T) => string) =>
    list.reduce((one, other) =>
      chance(seed, step, wordOf(other)) > chance(seed, step, wordOf(one)) ? other : one,
    );
  const row = rowOf(best(free, rowOf));
  const touches = free.filter((each) => rowOf(each) === row).flatMap(touchesOf);
  return best(touches, (each) => each);
}

interface Surroundings {
  app: OpenedApp;
  other: Page | undefined;
  home: string;
  open(): Promise<unknown>;
  lights: readonly VirtualController[];
}

export async function touchAll(
  walk: Walk,
  { app, other, home, open, lights }: Surroundings,
  made: Made[],
): Promise<void> {
  const { seed, errand, event, touches } = walk;
  const { page } = app;
  const [light] = lights as [VirtualController];
  const steps = touches?.length ?? (errand === 'set' ? 2 * STEPS : STEPS);
  // Often behind the last touch: then nothing that is sent later covers it up.
  const eventAt = Math.min(steps - 1, Math.floor(2 * chance(seed, 'eventAt') * steps));
  let packets = 0;
  const loses = () => event === 'lossy' && ++packets % 10 === 0;
  for (const light of lights) light.loses = loses;
  for (let step = 0; step < steps; step += 1) {
    const given = touches?.[step];
    const isOther = given ? given.startsWith(OTHER) : chance(seed, step, 'hand') < 0.4;
    const hand = (isOther && other) || page;
    const sight = await look(hand);
    // The page of a light that was away for long may have closed.
    if (sight.path === HOME) break;
    const wanted = given?.replace(OTHER, '') ?? choose(walk, step, home, sight);
    if (!wanted) continue;
    const heard = lights.map((light) => [light.name, listenTo(light)] as const);
    const seen = await touch(hand, wanted);
    await pause(wanted === BACK ? 300 : 300 * chance(seed, step, 'pause'));
    const told = heard.flatMap(([name, news]) =>
      news().map(([command, ...args]) => `${name} ${command} ${args.slice(0, 12)}`),
    );
    if (step === eventAt) await disturb(walk, { app, light, open });
    const { path, tab } = seen ?? sight;
    const isMet = seen !== undefined;
    const { toasts } = sight;
    made.push({ touch: wanted, isMet, isOther: hand === other, path, tab, told, toasts });
  }
  for (const light of lights) light.loses = () => false;
}

/** From wherever a walk has led. */
export async function returnTo(home: string, page: Page): Promise<boolean> {
  let isLeaving = false;
  for (let tries = 0; tries < 10; tries += 1) {
    const sight = await look(page);
    const isHome = sight.path === home && !sight.isCovered;
    // While several are chosen, buttons tell which, not what plays.
    if (isHome && !(await touch(page, 'button Done'))) return true;
    if (isHome) continue;
    if (sight.path === HOME) return false;
    // Whoever leaves a drawing is asked whether to forget it. Any other question is left as it stands.
    const exits = isLeaving ? ['Discard', 'OK'] : ['Discard', 'Cancel'];
    const exit = exits.find((each) => sight.controls.some(({ name }) => name === each));
    isLeaving = !sight.isCovered;
    await touch(page, sight.isCovered && exit ? `button ${exit}` : BACK);
    await pause(400);
  }
  return false;
}
