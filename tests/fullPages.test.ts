/*
 * Fills pages with more than a screen can hold and checks that what matters stays in sight. Each
 * test first writes its many lights, favorites, colors or scenes into the virtual controllers or
 * the app's own store, then opens the app and measures where rows and cards are. Positions are
 * polled where the page still scrolls. They are compared at once where nothing may move. New
 * orders and colors are read from the controller's port, which shows that they have reached the
 * light.
 */
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { singlePanelLayout } from '../app/panel/layouts/LayoutDiagram';
import { LayoutLibrary } from '../app/panel/library/LayoutLibrary';
import { LocalStore } from '../app/store/LocalStore';
import { DatabaseFolder } from '../host/DatabaseFolder';
import { FileStore } from '../host/FileStore';
import { firstPort } from '../virtual/controllers/commands/ports';
import { sceneStrip, tarnelStrip } from '../virtual/controllers/models';
import { leaveLight } from './addingLights';
import { goBack } from './goBack';
import { makeGroup, row } from './makeGroup';
import { openApp } from './openApp';
import { openLight, openTab, press } from './openLight';
import { touchable } from './touchable';
import { goTo, layOutPanel } from './ways';

/**
 * In pixels of the page, from its upper edge.
 */
const SCREEN = { top: 0, bottom: 667 };

/** Some names take two lines. */
const nameOf = (index: number) =>
  `Strip ${index}${index > 9 && index % 4 === 1 ? ' behind the shelf' : ''}`;

async function openFullHome() {
  // The longer name goes to 13, 17, 21 and so on up to 37. The strips that the tests drag or put
  // into a group have short ones.
  const strips = Array.from({ length: 40 }, (_, index) => tarnelStrip({ name: nameOf(index) }));
  const app = await openApp({
    lights: async ({ lan }) => {
      // One after the other, so the strips are plugged in by their numbers.
      for (const strip of strips) await lan.plugIn(strip);
      return strips;
    },
    groups: Object.fromEntries(strips.slice(20).map((strip) => [`With ${strip.name}`, [strip]])),
  });
  await row(app.page, 'Strip 0').waitFor();
  return app;
}

/**
 * Undefined as long as the row isn't drawn. Comparing that with a number fails, so a poll goes on
 * until it is there.
 */
const topOf = async (page: Page, name: string) => (await row(page, name).boundingBox())?.y;

test('among many others, a new group is in sight, and so are its members', async () => {
  const { page } = await openFullHome();
  await makeGroup(page, 'Room', ['Strip 38', 'Strip 39']);
  await expect.poll(() => topOf(page, 'Room')).toBeGreaterThan(SCREEN.top);
  expect(await topOf(page, 'Room')).toBeLessThan(SCREEN.bottom);

  await press(page, 'Edit');
  await row(page, 'Room').click();
  await press(page, 'Edit');
  const lights = page.getByRole('dialog').getByRole('listitem');
  // The second member is looked for, as the first one alone wouldn't show that the list has both.
  await lights.nth(1).filter({ hasText: 'Strip 39' }).waitFor();
});

test('a card that was dragged far stays where it was dropped, and the page with it', async () => {
  const { page } = await openFullHome();
  const start = (await row(page, 'Strip 0').boundingBox()) ?? expect.fail();
  // A point on the card that is used twice: the card is taken up here, and dropped at the same
  // spot of the screen after the page has moved.
  const finger = [start.x + 40, start.y + 80] as const;
  await page.mouse.move(...finger);
  await page.mouse.down();
  // The card follows only after it was held for a while. Moving earlier would not drag it.
  await page.locator('[data-dragged]').waitFor();
  // Near the lower edge the page scrolls on by itself while the finger rests there.
  await page.mouse.move(finger[0], SCREEN.bottom - 20);
  // More than three screens, 2001 pixels, have gone by.
  await expect.poll(() => topOf(page, 'Strip 1')).toBeLessThan(-3 * SCREEN.bottom);
  await page.mouse.move(...finger);
  const cards = page.getByRole('listitem');
  // Gives text and place of the cards that begin on the screen, without the dragged one. The
  // function runs in the page and can't reach `SCREEN`, so the limit is handed in.
  const seen = () =>
    cards.filter({ hasNotText: /^Strip 0/ }).evaluateAll((all, bottom) => {
      const tops = all.map((card) => [card.textContent, card.getBoundingClientRect().top] as const);
      return tops.filter(([, top]) => top > 0 && top < bottom);
    }, SCREEN.bottom);
  const before = await seen();
  await page.mouse.up();
  await page.locator('[data-dragged]').waitFor({ state: 'detached' });
  // Browsers would scroll with the next frame.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  // Dropping the card must neither scroll the page nor shift its neighbours.
  expect(await seen()).toEqual(before);
  const dropped = (await row(page, 'Strip 0').boundingBox()) ?? expect.fail();
  // The card settles in the nearest gap, not exactly under the finger, so it may be off by a
  // little more than half its height.
  expect(Math.abs(dropped.y - start.y)).toBeLessThan(0.6 * start.height);
  // On a busy machine the page gets further, and cards that are far away aren't drawn.
  await cards.first().scrollIntoViewIfNeeded();
  await expect.poll(() => cards.first().innerText()).toContain('Strip 1');
});

test('many favorites stay where they are when one is held, and in their new order however people leave', async () => {
  const strip = sceneStrip({ name: 'Nook' });
  const port = firstPort(strip);
  // Twenty favorites share eight effects: the ninth has effect 1 again, but a `favId` of its own.
  // That makes it possible to tell them apart when they change places.
  port.favLfxModeIds = Array.from({ length: 20 }, (_, index) => ({
    favId: index + 1,
    lfxMode: { modeType: 'diy', modeId: (index % 8) + 1 },
  }));
  const { page } = await openLight(strip, 'radio');
  await openTab(page, 'Favorites');
  const rows = page.getByRole('listitem').and(touchable(page));
  const done = page.getByRole('button', { name: 'Done' }).and(touchable(page));
  // Holds a row until the bar with "Done" appears and lets go. It checks that the row ends above
  // the bar, and gives how far the row has moved, negative for upwards.
  const hold = async (place: number) => {
    const before = (await rows.nth(place).boundingBox()) ?? expect.fail();
    await page.mouse.move(before.x + 150, before.y + 10);
    await page.mouse.down();
    await done.waitFor();
    await page.mouse.up();
    const after = (await rows.nth(place).boundingBox()) ?? expect.fail();
    const bar = (await done.boundingBox()) ?? expect.fail();
    expect(after.y + after.height).toBeLessThan(bar.y);
    return after.y - before.y;
  };
  const moveDown = () => rows.first().getByRole('button').press('Shift+ArrowDown');
  const ids = () => port.favLfxModeIds.slice(0, 3).map(({ favId }) => favId);

  // The second row is far from the bar, so there is no reason for it to move.
  expect(await hold(1)).toBe(0);
  await moveDown();
  // Leaves without "Done", which must keep the new order all the same.
  await goBack(page);
  await expect.poll(ids).toEqual([2, 1, 3]);
  // The last one in sight makes way for the bar.
  expect(await hold(5)).toBeLessThan(0);
  // The first two change places again, which brings back the order of the beginning. This time
  // people leave by another tab and then out of the light.
  await moveDown();
  await openTab(page, 'Dynamic');
  await leaveLight(page, 'Nook');
  await expect.poll(ids).toEqual([1, 2, 3]);
});

test('of many favorites, the one that plays is in sight, and then the one that was just added', async () => {
  const strip = sceneStrip({ name: 'Nook' });
  const port = firstPort(strip);
  port.favLfxModeIds = Array.from({ length: 18 }, (_, index) => ({
    favId: index + 1,
    lfxMode: { modeType: 'diy', modeId: (index % 8) + 1 },
  }));
  // The light plays its twelfth favorite, which would lie below the first screen.
  Object.assign(port.lfx, { modeType: 'favorite', modeId: 12 });
  const { page } = await openLight(strip, 'radio');
  const rows = page.getByRole('listitem').and(touchable(page));
  // Places are counted from 1 like `favId`, those of the locator from 0.
  const topOfRow = async (place: number) => (await rows.nth(place - 1).boundingBox())?.y;
  await openTab(page, 'Favorites');
  await expect.poll(() => topOfRow(12)).toBeLessThan(SCREEN.bottom);
  await openTab(page, 'Dynamic');
  await press(page, 'Mark as a favorite effect');
  // Waits until the light has the new favorite; only then is there a nineteenth row to look for.
  await expect.poll(() => port.favLfxModeIds.length).toBe(19);
  await openTab(page, 'Favorites');
  await expect.poll(() => topOfRow(19)).toBeLessThan(SCREEN.bottom);
});

test('each of 14 colors of a gradient can be chosen where it is edited', async () => {
  const strip = sceneStrip({ name: 'Nook' });
  const { lfx } = firstPort(strip);
  lfx.modeType = 'diyGradient';
  // Spread evenly from 0 to 255: the second lies at 20, as 255 / 13 is 19.6, and the last one at
  // 255. The colors differ only in their lowest digit.
  lfx.diy.segments = Array.from({ length: 14 }, (_, index) => ({
    pixelCount: 10,
    position: Math.round((255 * index) / 13),
    color: 0xff000000 + index,
  }));
  const { page } = await openLight(strip, 'radio');
  await openTab(page, 'DIY');
  await press(page, 'Edit color');
  const colors = page.getByRole('dialog').getByRole('group').getByRole('button');
  const last = (await colors.last().boundingBox()) ?? expect.fail();
  // The right edge of the screen: the last color must not be cut off by it.
  expect(last.x + last.width).toBeLessThanOrEqual(375);
  await colors.first().click();
  await page.getByRole('textbox').and(touchable(page)).fill('FFAAAA');
  // Six digits are typed, and the light gets the color with a full `ff` put before them.
  await expect.poll(() => lfx.diy.segments[0]?.color).toBe(0xffffaaaa);
});

test('among many layouts and scenes, those that were just made are in sight', async () => {
  const app = await openApp({
    lights: async ({ lan }, dataFolder) => {
      // The layouts are written straight into the app's data folder, through the same store that
      // the app uses. This happens before the app opens, which then finds them there.
      const databases = new DatabaseFolder(join(dataFolder, 'databases'));
      const files = new FileStore(join(dataFolder, 'files'));
      const library = new LayoutLibrary(new LocalStore(databases), files);
      const layout = singlePanelLayout({ width: 8, height: 8 }, 'ltHorizBow');
      for (let place = 0; place < 8; place++) await library.save({ ...layout, name: `P${place}` });
      // The test's own connection is given up before the app works with these files.
      databases.close();
      const node = lan.controllers.find(({ name }) => name === 'Balcony') ?? expect.fail();
      const [scene] = node.memory.scenes;
      // Twelve copies of the scene the node already has, each with its own id and time, so that
      // they have a clear order.
      node.memory.scenes = Array.from({ length: 12 }, (_, id) => {
        return { ...(scene ?? expect.fail()), id, createdAt: id };
      });
      return [node];
    },
  });
  const { page } = app;
  const seesRow = async (name: RegExp) => {
    const made = page.getByRole('button', { name }).and(touchable(page));
    await expect.poll(async () => (await made.boundingBox())?.y).toBeLessThan(SCREEN.bottom);
  };
  const toLayouts = ['All scenes', 'Create Scene', /^P0/, 'Change Layout', 'Layouts'];
  await goTo(['/layout_diagrams', /^Balcony/, ...toLayouts, 'New layout', layOutPanel], app);
  await seesRow(/^Wall/);
  await goTo(['/scene_template', 'Back', 'Back', /^Text/, 'REC', 'Record'], app);
  await page.getByText('Recorded').waitFor();
  await goTo(['/quillet/scenes', 'Back', 'Back'], app);
  // Twelve scenes were there before, so the one just recorded is the thirteenth.
  await seesRow(/^13 Text/);
});
