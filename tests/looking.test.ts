/*
 * Shows that opening pages and staying on them changes nothing that a light keeps. Each test
 * copies the state of its lights, lets the app show the pages, waits for anything that might be
 * sent unasked, and compares. For a group, what `keptBy` picks out is compared; for a single
 * light, it is the whole first port.
 */
import { expect, test } from 'vitest';
import { firstPort } from '../virtual/controllers/commands/ports';
import { pirrelLight, tarnelStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { makeGroup, row } from './makeGroup';
import { openApp } from './openApp';
import { openTab } from './openLight';
import { touchable } from './touchable';

/** By then, a page would have sent what it sends by itself. */
const SETTLED_MS = 1000;

/** What its owner has made up or chosen. */
const keptBy = (light: VirtualController) => {
  const { lfx, favLfxModeIds } = firstPort(light);
  // A copy is needed, because the light goes on using the same objects, and these would equal
  // themselves whatever had happened to them.
  return structuredClone([lfx.diy.segments, lfx.diyGradientLfx.gradientColors, favLfxModeIds]);
};

test('whoever looks round in a group leaves each light its own effects and favorites', async () => {
  const strips = ['Left', 'Right'].map((name) => tarnelStrip({ name }));
  for (const [index, strip] of strips.entries()) {
    const { lfx, favLfxModeIds } = firstPort(strip);
    // The two strips differ in color (the second adds 99) and in favorite (mode 5 and mode 6), so
    // it shows if one is given what the other has.
    lfx.diy.segments = [{ pixelCount: 12, position: 0, color: 0xffff0000 + 99 * index }];
    favLfxModeIds.push({ favId: 0, lfxMode: { modeType: 'regular', modeId: 5 + index } });
  }
  const before = strips.map(keptBy);
  const { page } = await openApp({
    lights: async ({ lan }) => {
      for (const strip of strips) await lan.plugIn(strip);
      return strips;
    },
  });
  await makeGroup(page, 'Room', ['Left', 'Right']);
  await row(page, 'Room').click();
  for (const tab of ['DIY', 'Music', 'Solid', 'Dynamic']) {
    await openTab(page, tab);
    await page.waitForTimeout(SETTLED_MS);
  }
  expect(strips.map(keptBy)).toEqual(before);
});

test.each([
  ['a motor', () => tarnelStrip({ model: 144, lightDriverType: 10 }), 'Motor'],
  ['a lamp without white that was set to it', () => pirrelLight({ model: 9 }), 'Solid'],
] as const)(
  'the page of %s opens where it plays from, and leaves it as it is',
  async (_, make, tab) => {
    const light = make();
    const white = {
      modeType: 'solidColorW',
      whiteLightBrightness: 0.2,
      solidWhiteBri: 255,
    } as const;
    // Set before the light is placed in radio reach, so that the app finds it in this state from
    // the first reading on.
    Object.assign(firstPort(light).lfx, white);
    const { page } = await openApp({
      lights: ({ radio }) => {
        radio.place(light);
        return [light];
      },
    });
    await page.getByRole('button', { name: `${light.name}: power` }).waitFor();
    // Copied once the light is connected, so that what connecting may change isn't blamed on the
    // page.
    const shown = structuredClone(firstPort(light));
    await page.getByRole('list').getByRole('button', { name: light.name }).first().click();
    await page.locator('[aria-current=page]', { hasText: tab }).and(touchable(page)).waitFor();
    await page.waitForTimeout(SETTLED_MS);
    expect(firstPort(light)).toEqual(shown);
  },
);
