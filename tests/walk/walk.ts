import type { Page } from 'playwright-core';
import { pause } from '../../app/base/waiting';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { addFirst, lightHeading, openAddPage } from '../addingLights';
import { listenTo } from '../listenTo';
import { makeGroup } from '../makeGroup';
import type { AppOptions, OpenedApp } from '../startApp';
import { touchable } from '../touchable';
import { flawsOf, keptBy, keptWithoutAsking, type Made, sentByLooking } from './flaws';
import { type KindName, kindOf, kinds } from './kinds';
import { BACK, type Control, look, type Sight, type Touch, touch, touchesOf } from './sight';

const companies = ['alone', 'group', 'phone'] as const;
const events = ['nothing', 'nothing', 'looking', 'remote', 'away', 'lossy'] as const;

/** Who walks where. The same seed always gives the same. */
export interface Walk {
  seed: number;
  kind: KindName;
  /** One light, two that differ, or one and a second phone. */
  company: (typeof companies)[number];
  /**
   * What comes in between: a remote control, three seconds without power, every tenth packet lost. Or people
   * only look.
   */
  event: (typeof events)[number];
  /** In place of random ones. */
  touches?: readonly Touch[];
}

export interface Outcome {
  flaws: string[];
  touches: Touch[];
  /** What lights were told about then, for each touch. */
  told: string[];
}

/** From 0 to 1: the same for the same words. */
function chance(...words: readonly (string | number)[]): number {
  let hash = 0x811c9dc5;
  for (const letter of words.join('|')) {
    hash = Math.imul(hash ^ letter.charCodeAt(0), 0x01000193);
  }
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

const oneOf = <T>(list: readonly T[], share: number) => list[Math.floor(share * list.length)] as T;

export function walkOf(seed: number, wanted: Partial<Walk> = {}): Walk {
  const kind = wanted.kind ?? oneOf(Object.keys(kinds) as KindName[], chance(seed, 'kind'));
  const { isLan, canGroup } = kindOf(kind);
  const possible = companies.filter(
    (each) => each === 'alone' || (each === 'group' ? canGroup : isLan),
  );
  const company = wanted.company ?? oneOf(possible, chance(seed, 'company'));
  // Whoever changes one light of a group means it to differ.
  const likely = events.filter((each) => each !== 'remote' || company !== 'group');
  return { seed, kind, company, event: oneOf(likely, chance(seed, 'event')), ...wanted };
}

/** Leads to another page or tab, which changes nothing. */
const leads = ({ role, name }: Control, { path, isCovered }: Sight) =>
  !isCovered &&
  (role === 'tab' || (role === 'button' && (name === 'Settings' || path.endsWith('/settings'))));

/** Neither ends the walk, nor needs something else, nor sends sounds for ever. */
const LEFT_ALONE =
  /^dismiss$|^cancel$|^back|tutorial|reset|restore|restart|firmware|update|password|wi-?fi|network|hotspot|feedback|manual|(remove|delete) device|unbind|remove from|transfer|microphone|music player|computer|image|gif|video|photo|camera|rec$|record|export|share|install|create scene|art-net|operating mode|light type|layout/i;

const HOME = '/home';
const STEPS = 25;
const QUIET_MS = 10_000;
/** A Bluetooth light that was away is looked for again, now and then. */
const COMEBACK_MS = 30_000;
const LOOK_EVERY_MS = 250;

/**
 * The choice hangs on the words of the controls, not on their places, so that a page which shows a
 * little more or less than the last time doesn't lead elsewhere.
 */
function choose(
  { seed, event }: Walk,
  step: number,
  home: string,
  sight: Sight,
): Touch | undefined {
  const isAside = sight.isCovered || sight.path !== home;
  const free = sight.controls
    .filter(({ role, name, isFree }) => isFree && name && role !== 'text' && !LEFT_ALONE.test(name))
    .filter((each) => event !== 'looking' || leads(each, sight));
  // Nobody stays for ever in a list or in the settings.
  if (isAside && (free.length === 0 || chance(seed, step, 'aside') < 0.3)) return BACK;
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

/** Two lights of a group never begin alike, nor keep the same. */
function makeDifferent(light: VirtualController, seed: number): void {
  const changes = { brightness: 0.4, speed: 3, solidColor: 0xff0000ff, modeId: 3 };
  const isStrip = light.config.systemInfo !== undefined && !light.config.ledPanelLayout;
  const modes = ['regular', 'solidColor', 'rhythm', 'diy'] as const;
  const modeType = oneOf(modes, chance(seed, 'begins') / (isStrip ? 1 : 2));
  for (const { lfx } of light.config.ports.values()) {
    Object.assign(lfx, changes, lfx.modeType === 'regular' && { modeType });
    if (modeType !== 'regular') lfx.modeId = 1;
    lfx.diy.segments = [{ pixelCount: 20, position: undefined, color: 0xff00ffff }];
  }
}

/** Waits until nothing is wrong any more, and gives what remains. */
async function remaining(find: () => Promise<string[]>, patienceMs = QUIET_MS): Promise<string[]> {
  const end = performance.now() + patienceMs;
  for (let calm = 0; ; ) {
    const flaws = await find();
    calm = flaws.length === 0 ? calm + 1 : 0;
    if (calm === 3 || performance.now() > end) return flaws;
    await pause(LOOK_EVERY_MS);
  }
}

/** The title of a group names those that aren't there. */
const isComplete = ({ controls, notes }: Sight) =>
  !/connecting/i.test(notes.join()) && !controls.some(({ name }) => /^Both(Left|Right)/.test(name));

/** The app looks now and then what others have changed. */
async function whenRead(lights: readonly VirtualController[]): Promise<void> {
  const count = () => lights.map((light) => light.receivedOf('getCompositionData').length);
  const before = count();
  await remaining(async () => (count().some((now, at) => now === before[at]) ? ['not read'] : []));
}

/** Until the page shows the same for a while. */
async function atRest(page: Page): Promise<Sight> {
  let last = await look(page);
  await remaining(async () => {
    const now = await look(page);
    const changed = differences(inWords(last), inWords(now), 'then', 'now');
    last = now;
    return isComplete(now) ? changed : ['Somebody is missing'];
  }, COMEBACK_MS);
  return last;
}

/** What belongs to the page alone: hints, the pen and the ruler of own effects, and which colors are offered. */
const OWN =
  /^(text (Press and slide|Drag colors|Tap a place)|button (Close|Gradient( \d)?) =|slider (Zoom|Color \d)|button (Red|Yellow|Green|Blue|White|Cyan|Pink|No light) =|radio (Default|Custom) |button [^=]*#\w{6} = )/;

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

const compare = (one: Sight, two: Sight, name: string): string[] =>
  // A page opens on the tab from which the light plays.
  one.tab === two.tab ? differences(inWords(one), inWords(two), 'shown', name) : [];

export type OpenApp = (options: AppOptions) => Promise<OpenedApp>;

/** What it finds stands in `flaws`. */
export async function takeWalk(walk: Walk, openApp: OpenApp): Promise<Outcome> {
  const made: Made[] = [];
  const flaws: string[] = [];
  try {
    await walkAndCompare(walk, openApp, made, (found) => flaws.push(...found));
  } catch (error) {
    flaws.push(`It ended early: ${String(error).split('\n').slice(0, 4).join(' ')}`);
  }
  return {
    flaws,
    touches: made.map(({ touch, isOther }) => (isOther ? OTHER + touch : touch)),
    told: made.map(({ told }) => told.join('; ')),
  };
}

/** Begins what the second phone's user touches. */
const OTHER = '(2) ';

async function walkAndCompare(
  walk: Walk,
  openApp: OpenApp,
  made: Made[],
  note: (flaws: readonly string[]) => void,
): Promise<void> {
  const { company } = walk;
  const isGroup = company === 'group';
  const { app, lights } = await prepare(walk, openApp);
  const { page } = app;
  const shown = lights.slice(0, isGroup ? 2 : 1);
  const open = () => openPageOf(page, isGroup ? 'Both' : 'Left', isGroup);
  const before = lights.map(keptBy);
  const { path: home } = await open();
  const other = company === 'phone' ? await openOnOtherPhone(app) : undefined;

  await touchAll(walk, { page, other, home, lights }, made);

  if (!(await returnTo(home, page))) await open();
  await atRest(page);
  if (walk.event === 'remote') await whenRead(shown);
  note(
    await remaining(async () => {
      const sight = await look(page);
      return shown.flatMap((light) => flawsOf(light, sight));
    }),
  );
  note(keptWithoutAsking(lights, before, made, shown));
  if (walk.event === 'looking') note(sentByLooking(made));
  const last = await look(page);
  if (other && (await returnTo(home, other))) {
    note(await remaining(async () => compare(last, await look(other), 'other phone')));
  }
  const then = lights.map(keptBy);
  await app.reload();
  if (!isGroup) note(await remaining(() => cardFlaws(page, lights)));
  await open();
  note(await remaining(async () => compare(last, await look(page), 'opened anew')));
  note(keptWithoutAsking(lights, then, [], shown).map((flaw) => `${flaw} by opening`));
}

async function prepare(walk: Walk, openApp: OpenApp) {
  const { kind, company, seed } = walk;
  const { make, makeOther = make, isLan } = kindOf(kind);
  if (!make || !makeOther) return prepareMesh(walk, openApp);
  const [left, right] = [make('Left'), makeOther('Right')];
  makeDifferent(right, seed);
  const lights = [left, right, makeOther('Bystander')];
  const app = await openApp({
    lights: async ({ lan, radio }) => {
      for (const light of lights) {
        if (isLan) await lan.plugIn(light);
        else radio.place(light);
      }
      return lights;
    },
    ...(company === 'group' && { groups: { Both: [left, right] } }),
  });
  return { app, lights };
}

async function prepareMesh({ company, seed }: Walk, openApp: OpenApp) {
  const app = await openApp({ lights: () => [] });
  const { page, home } = app;
  const names = ['Left', 'Right'];
  const lights = ['Terrace', 'Hedge'].flatMap(
    (name) => home.radio.controllers.find((each) => each.name === name) ?? [],
  );
  for (const [index, light] of lights.entries()) {
    const name = names[index] as string;
    light.name = name;
    if (index > 0) makeDifferent(light, seed);
    await openAddPage(page);
    await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
    await lightHeading(page, name).waitFor();
    await app.reload();
  }
  if (company === 'group') await makeGroup(page, 'Both', names, 'QM177K');
  return { app, lights };
}

/** The home page tells of each light whether it is lit. */
async function cardFlaws(page: Page, lights: readonly VirtualController[]): Promise<string[]> {
  const { controls } = await look(page);
  return lights.flatMap(({ name, isOn }) => {
    const card = controls.find((control) => control.name === `${name}: power`);
    if (card?.value === String(isOn)) return [];
    return [`${name} is lit: ${isOn}, on the home page: ${card?.value}`];
  });
}

async function openPageOf(page: Page, name: string, isGroup: boolean): Promise<Sight> {
  if (isGroup) await page.getByRole('button', { name: 'Groups', exact: true }).click();
  await page.getByRole('button', { name: new RegExp(`^${name}: power`) }).waitFor();
  const card = page.getByRole('list').getByRole('button', { name: new RegExp(`^${name}(?!:)`) });
  await card.and(touchable(page)).first().click();
  return whenOpened(page, name);
}

async function openOnOtherPhone(app: OpenedApp): Promise<Page> {
  const page = await app.openOtherPhone();
  await addFirst(page, /^Left/);
  await whenOpened(page, 'Left');
  return page;
}

async function whenOpened(page: Page, name: string): Promise<Sight> {
  await lightHeading(page, name).and(touchable(page)).waitFor();
  return atRest(page);
}

interface Surroundings {
  page: Page;
  other: Page | undefined;
  home: string;
  lights: readonly VirtualController[];
}

async function touchAll(
  walk: Walk,
  { page, other, home, lights }: Surroundings,
  made: Made[],
): Promise<void> {
  const { seed, event, touches } = walk;
  const steps = touches?.length ?? STEPS;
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
    const { path, tab } = sight;
    const heard = lights.map((light) => [light.name, listenTo(light)] as const);
    const isMet = await touch(hand, wanted);
    await pause(wanted === BACK ? 300 : 300 * chance(seed, step, 'pause'));
    const told = heard.flatMap(([name, news]) =>
      news().map(([command, ...args]) => `${name} ${command} ${args.slice(0, 12)}`),
    );
    if (step === eventAt) disturb(walk, lights[0] as VirtualController);
    made.push({ touch: wanted, isMet, isOther: hand === other, path, tab, told });
  }
  for (const light of lights) light.loses = () => false;
}

function disturb({ event, seed }: Walk, light: VirtualController): void {
  if (event === 'remote') {
    const isPower = chance(seed, 'remote') < 0.4;
    for (const port of light.config.ports.values()) {
      if (isPower) port.isLightOn = !port.isLightOn;
      else Object.assign(port.lfx, { speed: 4, brightness: 0.5, modeId: 5 });
    }
  }
  if (event === 'away') {
    light.silent = true;
    setTimeout(() => Object.assign(light, { silent: false }), 3000);
  }
}

async function returnTo(home: string, page: Page): Promise<boolean> {
  for (let tries = 0; tries < 10; tries += 1) {
    const sight = await look(page);
    if (sight.path === home && !sight.isCovered) return true;
    if (sight.path === HOME) return false;
    const exit = sight.controls.find(({ name }) => /^(Cancel|Discard|Don.t save)$/.test(name));
    await touch(page, exit ? `${exit.role} ${exit.name}` : BACK);
    await pause(400);
  }
  return false;
}
