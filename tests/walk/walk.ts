import type { Page } from 'playwright-core';
import { pause } from '../../app/base/waiting';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { addFirst, lightHeading } from '../addingLights';
import type { OpenedApp } from '../startApp';
import { touchable } from '../touchable';
import { atRest, compare, remaining, whenRead } from './compare';
import { flawsOf, keptBy, keptWithoutAsking, type Made, memberFlaws, sentByLooking } from './flaws';
import type { Walk } from './plan';
import { type OpenApp, prepare } from './prepare';
import { look, type Sight, type Touch } from './sight';
import { AWAY_MS, OTHER, returnTo, touchAll } from './touchAll';

export interface Outcome {
  flaws: string[];
  touches: Touch[];
  /** What lights were told about then, for each touch. */
  told: string[];
}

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

  // It may have gone with the last touch, which nobody has noticed yet.
  if (walk.event === 'away') await pause(2 * AWAY_MS);
  if (!(await returnTo(home, page))) {
    await app.reload();
    await open();
  }
  await atRest(page);
  if (walk.event === 'remote') await whenRead(shown);
  note(
    await remaining(async () => {
      const sight = await look(page);
      const flaws = shown.flatMap((light) => flawsOf(light, sight));
      // Those that can show different things come as near to each other as they can.
      return walk.kind === 'mixed' ? flaws : [...flaws, ...memberFlaws(shown)];
    }),
  );
  note(keptWithoutAsking(lights, before, made, shown));
  if (walk.event === 'looking') note(sentByLooking(made));
  const last = await atRest(page);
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
