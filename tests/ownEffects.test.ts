/*
 * Draws effects by hand on a virtual light and compares the segments on its port 1 with what was
 * done on the page. The first test follows one drawing all the way, for a strip in the network and
 * one by radio: it is made, kept as a favorite, wiped from the light, and brought back after a
 * reload. The second changes colors in the sheet that holding a mark leads to. Both act on the
 * page and then poll the light, since commands arrive some time after a press.
 */
import { expect, test } from 'vitest';
import { sceneStrip, tarnelStrip } from '../virtual/controllers/models';
import { choose, drag, openLight, press } from './openLight';
import { openPageOf } from './openPageOf';
import { touchable } from './touchable';

test.each([
  ['a tarnel strip', tarnelStrip, 'lan'],
  ['a scene strip', sceneStrip, 'radio'],
] as const)(
  'red, a short gap and a gradient to blue are drawn on %s, kept, and there the next day',
  async (_, make, way) => {
    const { page, light, reload } = await openLight(make({ name: 'Shelf' }), way);
    // Looked up anew at each call, so a poll sees what the light has now. A light without port 1
    // fails the test here.
    const port = () => light.config.ports.get(1) ?? expect.fail();
    const lengths = () => port().lfx.diy.segments.map(({ pixelCount }) => pixelCount);
    await press(page, 'DIY');
    await expect.poll(() => port().lfx.modeType).toBe('diy');

    // The second color becomes a gap, whose end the finger pulls towards its beginning.
    const marks = page.getByRole('slider', { name: /^Color \d/ }).and(touchable(page));
    await marks.nth(1).focus();
    await press(page, 'No light');
    const [before, after] = [await marks.nth(0).boundingBox(), await marks.nth(1).boundingBox()];
    if (!before || !after) throw new Error('No marks');
    // The way leads right back to the first mark, and the gap still keeps one pixel: its length
    // ends at 1, not at 0.
    await drag(page, marks.nth(1), before.x - after.x, before.y - after.y);
    await expect.poll(() => lengths()[1]).toBe(1);
    await marks.nth(1).press('ArrowRight');
    await expect.poll(() => lengths()[1]).toBe(2);
    // Its pin, above the finger, is what people take hold of as well.
    const pin = page.getByText('2', { exact: true }).and(touchable(page));
    // Both boxes are measured again because the gap's mark has moved since. Half of the way to the
    // third mark leaves room on either side.
    const [gap, blue] = [await marks.nth(1).boundingBox(), await marks.nth(2).boundingBox()];
    if (!gap || !blue) throw new Error('No marks');
    await drag(page, pin, (blue.x - gap.x) / 2, (blue.y - gap.y) / 2);
    await expect.poll(() => lengths()[1]).toBeGreaterThan(2);

    await marks.nth(2).focus();
    await press(page, 'Gradient');
    const lit = () => port().lfx.diy.segments.filter(({ pixelCount }) => pixelCount);
    // Red, the gap, and what lies between red and blue.
    await expect.poll(() => new Set(lit().map(({ color }) => color)).size).toBeGreaterThan(3);
    expect(lit().at(-1)?.color).toBe(0xff0000ff);
    // A deep copy, so that nothing done to the light's own segments later changes what the end is
    // compared with.
    const drawn = structuredClone(port().lfx.diy.segments);
    expect(drawn.map(({ color }) => color).slice(0, 2)).toEqual([0xffff0000, 0xff000000]);

    await press(page, 'Mark as a favorite effect');
    // The light keeps what it has when it is told so, and the app reads it before.
    await expect.poll(() => light.receivedOf('favoriteLfx')).toHaveLength(1);
    await press(page, 'Dynamic');
    await expect.poll(() => port().lfx.modeType).toBe('regular');
    // Without this the comparison with the drawing further down would hold even if choosing the
    // favorite sent nothing.
    port().lfx.diy.segments = [];

    await reload();
    await openPageOf(page, light);
    if (way === 'lan') {
      await press(page, 'DIY');
      await choose(page, 'Favorites');
    } else await press(page, 'Favorites');
    await press(page, 'Edit');
    await page.getByRole('listitem').getByRole('button').and(touchable(page)).first().click();
    await press(page, 'Rename');
    await page.getByRole('textbox', { name: 'Favorite name' }).fill('Evening');
    await press(page, 'Save');
    await page.getByRole('button', { name: 'Evening', pressed: true }).waitFor();
    await expect.poll(() => port().lfx.diy.segments).toEqual(drawn);

    // Whoever goes elsewhere while they edit gets back from there, and then out.
    await press(page, 'Edit');
    await press(page, 'Settings');
    await press(page, 'Back');
    await press(page, 'Dynamic');
    await press(page, 'Back');
    const home = page.locator('[data-path="/home"]:not([inert])');
    await home.or(page.getByText('Do you want to disconnect?')).waitFor();
  },
);

test('a color that is held can be edited, and the others beside it in the same sheet', async () => {
  const { page, light } = await openLight(tarnelStrip({ name: 'Shelf' }));
  const pieces = () => light.config.ports.get(1)?.lfx.diy.segments ?? [];
  // Segments without pixels are left out, so only colors that can be seen are compared.
  const colors = () => pieces().flatMap(({ color, pixelCount }) => (pixelCount ? [color] : []));
  await press(page, 'DIY');
  const mark = await page
    .getByRole('slider', { name: /^Color 2/ })
    .and(touchable(page))
    .boundingBox();
  if (!mark) throw new Error('No mark');
  await page.mouse.move(mark.x + mark.width / 2, mark.y + mark.height / 2);
  await page.mouse.down();
  // The button stays down until the heading is there, so this counts as a hold however slow the
  // page is.
  await page.getByRole('heading', { name: 'Color 2/3' }).waitFor();
  await page.mouse.up();
  await press(page, 'Edit color');
  const code = page.getByRole('textbox').and(touchable(page));
  await code.fill('FFAAAA');
  await expect.poll(colors).toEqual([0xffff0000, 0xffffaaaa, 0xff0000ff]);
  // The text field is looked up at each use, so the same locator now writes the third color.
  await page.getByRole('button', { name: /^3, / }).and(touchable(page)).click();
  await code.fill('AAAAFF');
  await expect.poll(colors).toEqual([0xffff0000, 0xffffaaaa, 0xffaaaaff]);
});
