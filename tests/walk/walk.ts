import type { Page } from 'playwright-core';
import { pause } from '../../app/base/waiting';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { lightHeading } from '../addingLights';
import { signIn } from '../signIn';
import type { OpenedApp } from '../startApp';
import { touchable } from '../touchable';
import { atRest, compare, comparePhones, remaining, whenRead } from './compare';
import { endsLinks, patienceAfter } from './disturb';
import {
  falseAlarms,
  flawsOf,
  keptBy,
  keptWithoutAsking,
  type Made,
  memberFlaws,
  sentByLooking,
} from './flaws';
import { kindOf } from './kinds';
import { chance, hasGroup, type Walk } from './plan';
import { type OpenApp, prepare } from './prepare';
import { followLinks, quietFlaws } from './quiet';
import { compareSettings, lookAtSettings, timerFlaws } from './settings';
import { look, type Sight, type Touch } from './sight';
import { type Hand, inWords, returnTo, touchAll } from './touchAll';

export interface Outcome {
  flaws: string[];
  /** One, or what two people have touched at the same moment. */
  touches: Touch[];
  /** What lights were told about then, for each of these. */
  told: string[];
}

/** Walks, and tells in `flaws` what was wrong on the way. */
export async function takeWalk(walk: Walk, openApp: OpenApp): Promise<Outcome> {
  const made: Made[][] = [];
  const flaws: string[] = [];
  let app: OpenedApp | undefined;
  const open: OpenApp = async (options) => {
    app = await openApp(options);
    return app;
  };
  try {
    await walkAndCompare(walk, open, made, (found) => flaws.push(...found));
  } catch (error) {
    flaws.push(`It ended early: ${String(error).split('\n').slice(0, 4).join(' ')}`);
    const seen = await app?.page.locator('body').innerText();
    flaws.push(`Then there was to be read: ${seen?.replace(/\s+/g, ' ')}`);
  }
  return {
    flaws,
    touches: made.map(inWords),
    told: made.map(([first]) => first?.told.join('; ') ?? ''),
  };
}

async function walkAndCompare(
  walk: Walk,
  openApp: OpenApp,
  moments: Made[][],
  note: (flaws: readonly string[]) => void,
): Promise<void> {
  const { kind, company, errand, event } = walk;
  const isGroup = hasGroup(company);
  const comesToSet = errand === 'set';
  const { app, lights } = await prepare(walk, openApp);
  const { page } = app;
  const shown = lights.slice(0, isGroup ? 2 : 1);
  const before = lights.map(keptBy);
  const otherHand = await takeOtherPhone(app, walk, lights);
  const other = otherHand?.page;
  const open = () => {
    const isAll = company !== 'held' || other?.isClosed() === true;
    return openPageOf(page, isGroup ? 'Both' : 'Left', isAll);
  };
  const { path: home } = await open();
  // Lights of a mesh are brought in line one after the other, and nobody has asked for that by looking.
  if (event === 'looking') await remaining(async () => memberFlaws(shown));
  const hand = { page, home, shown, isOther: false, comesToSet };
  const endedLinks = followLinks(app.home, shown);

  await touchAll(walk, { app, hands: [hand, otherHand], open, lights }, moments);

  const made = moments.flat();

  await pause(patienceAfter[event] ?? 0);
  await atRest(page, company !== 'held');
  if (!endsLinks.has(event)) note(endedLinks().map((name) => `The link of ${name} ended`));
  const hands = otherHand && !other?.isClosed() ? [hand, otherHand] : [hand];
  note(await quietFlaws(walk, app.home, hands, lights));
  if (company === 'held') await other?.close();
  // A light that somebody draws for is only lent.
  if (otherHand && other && !other.isClosed()) await returnTo(otherHand.home, other);
  if (!(await returnTo(home, page))) {
    await app.reload();
    await open();
  }
  await atRest(page);
  // The first sight of a tab may bring a question, a moment after the page.
  await returnTo(home, page);
  if (event === 'remote' || event === 'hidden') await whenRead(shown);
  // One member speaks for a group. A guest changes the other alone, and what one refuses people are told.
  const mayDiffer = company === 'guest' || (isGroup && event === 'refusing');
  note(
    await remaining(async () => {
      const sight = await look(page);
      const isLit = shown.some(({ isOn }) => isOn);
      const [first = [], ...others] = shown.map((light) => flawsOf(light, sight, isLit));
      if (mayDiffer) return others.some(({ length }) => length === 0) ? [] : first;
      const flaws = [...first, ...others.flat()];
      // Each light keeps its own, and the page shows that of one.
      const lengths = flaws.filter((flaw) => flaw.includes('Effect length'));
      const areOwn = lengths.length < shown.length;
      return [...flaws.filter((flaw) => !areOwn || !lengths.includes(flaw)), ...memberFlaws(shown)];
    }),
  );
  note(keptWithoutAsking(lights, before, made, shown));
  if (event === 'looking') note(sentByLooking(made));
  if (event === 'looking' || event === 'nothing') note(falseAlarms(made).slice(0, 1));
  if (otherHand && other && !other.isClosed() && (await returnTo(otherHand.home, other))) {
    note(
      await remaining(async () => {
        // There, too.
        await returnTo(otherHand.home, other);
        const sight = await look(other);
        const isLit = otherHand.shown.some(({ isOn }) => isOn);
        const [first = [], ...others] = otherHand.shown.map((each) => flawsOf(each, sight, isLit));
        const flaws = mayDiffer && others.some(({ length }) => length === 0) ? [] : first;
        if (company === 'guest') return flaws;
        return [...flaws, ...comparePhones(await look(page), sight, kindOf(kind).hidesGradient)];
      }),
    );
  }
  const last = await atRest(page);
  const settings = await lookAtSettings(page, comesToSet);
  note(timerFlaws(lights[0] as VirtualController, settings));
  if (comesToSet && company === 'phone' && other && !other.isClosed()) {
    const told = await lookAtSettings(other, comesToSet);
    note(compareSettings(settings, told, 'other phone'));
  }
  const then = lights.map(keptBy);
  await app.reload();
  if (isGroup) await showGroups(page);
  note(await remaining(() => cardFlaws(page, isGroup ? { Both: shown } : byName(lights))));
  await open();
  await atRest(page);
  note(keptWithoutAsking(lights, then, [], shown).map((flaw) => `${flaw} by opening`));
  note(await remaining(async () => compare(last, await look(page), 'opened anew')));
  note(compareSettings(settings, await lookAtSettings(page, comesToSet), 'after a reload'));
}

const byName = (lights: readonly VirtualController[]) =>
  Object.fromEntries(lights.map((light) => [light.name, [light]]));

/** The home page tells of each light and group whether it is lit. */
async function cardFlaws(
  page: Page,
  cards: Readonly<Record<string, readonly VirtualController[]>>,
): Promise<string[]> {
  const { controls } = await look(page);
  return Object.entries(cards).flatMap(([name, lights]) => {
    const card = controls.find((control) => control.name === `${name}: power`);
    const isLit = lights.some(({ isOn }) => isOn);
    if (card?.value === String(isLit)) return [];
    return [`${name} is lit: ${isLit}, on the home page: ${card?.value}`];
  });
}

const showGroups = (page: Page) =>
  page.getByRole('button', { name: 'Groups', exact: true }).click();

export async function openPageOf(page: Page, name: string, isAll = true): Promise<Sight> {
  if (name === 'Both') await showGroups(page);
  await page.getByRole('button', { name: new RegExp(`^${name}: power`) }).waitFor();
  const card = page.getByRole('list').getByRole('button', { name: new RegExp(`^${name}(?!:)`) });
  await card.and(touchable(page)).first().click();
  await lightHeading(page, name).and(touchable(page)).waitFor();
  return atRest(page, isAll);
}

/** Opens a second phone on the page of the light or group that its user will touch. */
async function takeOtherPhone(
  app: OpenedApp,
  { seed, company, errand, user }: Walk,
  lights: readonly VirtualController[],
): Promise<Hand | undefined> {
  if (company === 'alone' || company === 'group') return undefined;
  const [from, to] = { phone: [0, 1], guest: [0, 1], both: [0, 2], held: [1, 2] }[company];
  const shown = lights.slice(from, to);
  // From their account, they have all else.
  const page = await app.openOtherPhone(user === 'signedIn' ? 'settings' : 'lights');
  if (user === 'signedIn') await signIn(page);
  const { path } = await openPageOf(page, company === 'both' ? 'Both' : (shown[0]?.name ?? ''));
  // A light of somebody else's group has settings of its own.
  const comesToSet = errand === 'set' || (company === 'guest' && chance(seed, 'guest') < 0.5);
  return { page, home: path, shown, isOther: true, comesToSet };
}
