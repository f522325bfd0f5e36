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
/** Joins what both touch at the same moment. */
const AT_ONCE = ' & ';

export const inWords = (moment: readonly Made[]): string =>
  moment.map(({ touch, isOther }) => (isOther ? OTHER : '') + touch).join(AT_ONCE);

/** Leads to another page or tab, which changes nothing. */
const leads = ({ role, name }: Control, { path, isCovered }: Sight) =>
  !isCovered &&
  !CONFIRMS.test(name) &&
  (role === 'tab' || (role === 'button' && (name === 'Settings' || path.endsWith('/settings'))));

/** Neither ends the walk, nor needs something else, nor sends sounds for ever. */
export const LEFT_ALONE =
  /^dismiss$|^cancel$|^back|tutorial|restore|restart|firmware|update|password|wi-?fi|network|hotspot|feedback|manual|(remove|delete) device|unbind|remove from the car|transfer|phone microphone|music player|computer|image|gif|video|photo|camera|rec$|record|export|share|install|^rename device/i;

/** Where a light keeps what it does later. */
const KEEPS = /^(Settings|Triggers|Scenes|Groups|Playlist|Favorites)$/;

/** Leads to where people draw, and stay. */
const DRAWS = /^(Create Scene|Creative)$/;

/** Until then, a light knows nothing of what has been set. */
const CONFIRMS = /^(Save|OK|Done)$/;

const STEPS = 25;

/**
 * The choice hangs on the words of the controls, not on their places, so that a page which shows a
 * little more or less than the last time doesn't lead elsewhere.
 */
function choose(
  { seed, event }: Walk,
  step: number,
  { home, isOther, comesToSet }: Hand,
  sight: Sight,
): Touch | undefined {
  // Two who see the same choose the same at every second step.
  const dice = isOther ? step + (step % 2) / 2 : step;
  const isAside = sight.isCovered || sight.path !== home;
  const ways = sight.controls.filter(({ role, name }) => role !== 'radio' && KEEPS.test(name));
  if (comesToSet && !isAside && ways.length > 0 && chance(seed, step, 'way') < 0.6) {
    return touchesOf(oneOf(ways, chance(seed, step, 'to')))[0];
  }
  const free = sight.controls
    .filter(({ name, isFree }) => isFree && name && !LEFT_ALONE.test(name))
    .filter(({ role, name }) => (comesToSet ? !DRAWS.test(name) : role !== 'text'))
    .filter((each) => event !== 'looking' || leads(each, sight));
  // Nobody stays for ever in a list or in the settings.
  if (isAside && (free.length === 0 || chance(seed, step, 'aside') < (comesToSet ? 0.15 : 0.3)))
    return BACK;
  const confirm = free.find(({ name }) => CONFIRMS.test(name));
  if (comesToSet && event !== 'looking' && confirm && chance(seed, step, 'confirms') < 0.25) {
    return touchesOf(confirm)[0];
  }
  // Many colors in a row shall not drown the rest.
  const rowOf = ({ role, name }: Control) => (/#\w{6}$/.test(name) ? 'colors' : `${role} ${name}`);
  if (free.length === 0) return undefined;
  const best = <T>(list: readonly T[], wordOf: (each: T) => string) =>
    list.reduce((one, other) =>
      chance(seed, dice, wordOf(other)) > chance(seed, dice, wordOf(one)) ? other : one,
    );
  const row = rowOf(best(free, rowOf));
  const touches = free.filter((each) => rowOf(each) === row).flatMap(touchesOf);
  return best(touches, (each) => each);
}

/** Somebody's, with the phone in the other one. */
export interface Hand {
  page: Page;
  /** The page where it begins. */
  home: string;
  /** The lights that it is for. */
  shown: readonly VirtualController[];
  isOther: boolean;
  /** In place of playing with it. */
  comesToSet: boolean;
}

interface Surroundings {
  app: OpenedApp;
  hands: readonly [Hand, Hand | undefined];
  open(): Promise<unknown>;
  lights: readonly VirtualController[];
}

/** Who touches next, and what, if that is known. Now and then, both reach out at the same moment. */
function nextTouches(
  { seed, kind, touches }: Walk,
  step: number,
  [one, other]: Surroundings['hands'],
): { hand: Hand; given?: Touch }[] {
  const given = touches?.[step]?.split(AT_ONCE);
  if (given) {
    return given.map((each) => ({
      hand: (each.startsWith(OTHER) && other) || one,
      given: each.replace(OTHER, ''),
    }));
  }
  const share = chance(seed, step, 'hand');
  if (!other || share > 0.5) return [{ hand: one }];
  // In a mixed group, a light may keep what it showed in place of another for a moment.
  const isAtOnce = share < 0.2 && kind !== 'mixed';
  return isAtOnce ? [{ hand: one }, { hand: other }] : [{ hand: other }];
}

export async function touchAll(
  walk: Walk,
  { app, hands, open, lights }: Surroundings,
  made: Made[][],
): Promise<void> {
  const { seed, errand, event, touches } = walk;
  const [light] = lights as [VirtualController];
  const steps = touches?.length ?? (errand === 'set' ? 2 * STEPS : STEPS);
  // Often behind the last touch: then nothing that is sent later covers it up.
  const eventAt = Math.min(steps - 1, Math.floor(2 * chance(seed, 'eventAt') * steps));
  let packets = 0;
  const loses = () => event === 'lossy' && ++packets % 10 === 0;
  for (const light of lights) light.loses = loses;
  for (let step = 0; step < steps; step += 1) {
    const reaching = await Promise.all(
      nextTouches(walk, step, hands).map(async ({ hand, given }) => {
        const sight = await look(hand.page);
        return { hand, sight, wanted: given ?? choose(walk, step, hand, sight) };
      }),
    );
    // The page of a light that was away for long may have closed.
    if (reaching.some(({ sight }) => sight.path === HOME)) break;
    const heard = lights.map((light) => [light.name, listenTo(light)] as const);
    const touched = await Promise.all(
      reaching.flatMap(({ hand, sight, wanted }) =>
        wanted
          ? [touch(hand.page, wanted).then((seen) => ({ touch: wanted, hand, sight, seen }))]
          : [],
      ),
    );
    if (touched.length === 0) continue;
    const isBack = touched.some(({ touch }) => touch === BACK);
    await pause(isBack ? 300 : 300 * chance(seed, step, 'pause'));
    const told = heard.flatMap(([name, news]) =>
      news().map(([command, ...args]) => `${name} ${command} ${args.slice(0, 12)}`),
    );
    if (step === eventAt) await disturb(walk, { app, light, open });
    made.push(
      touched.map(({ touch, hand: { isOther, shown }, sight, seen }) => {
        const { path, tab } = seen ?? sight;
        const { toasts } = sight;
        return { touch, isMet: seen !== undefined, isOther, shown, path, tab, told, toasts };
      }),
    );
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
