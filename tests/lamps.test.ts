/*
 * Opens virtual lights, works their pages as a user would, and waits for the commands that arrive
 * at the light. Tests of a single light go through `openLight`, whose `gets` takes a command with
 * its arguments; where the outcome matters more than the way there, the light's own `config` is
 * read instead. The steps of a test build on one another, since a button is often named after the
 * state that the step before has left.
 */
import { expect, test } from 'vitest';
import { pirrelLight, sennikLight } from '../virtual/controllers/models';
import { openApp } from './openApp';
import { choose, openLight, openTab, press, slider } from './openLight';
import { touchable } from './touchable';

test('a wall light is told what hangs on it, and keeps its favorites', async () => {
  const wall = sennikLight({ name: 'Hall', model: 25 });
  const { page, light, gets } = await openLight(wall, 'radio');
  await press(page, 'Mark as a favorite effect');
  await gets(['saveFavoriteEffectList', 1]);
  await press(page, 'Remove from favorites');
  // The same command without arguments: the list is sent anew, and it is empty now.
  await gets(['saveFavoriteEffectList']);
  await press(page, 'More: Strip');
  // Both numbers are sent whichever of them changes: one strip more gives 2 and 1, one adapter
  // fewer then gives 2 and 0.
  await gets(['configWallLight', 2, 1]);
  await press(page, 'Fewer: Adapter');
  await gets(['configWallLight', 2, 0]);
  await expect.poll(() => light.config.extra).toEqual([2, 0]);
});

test('two wall lights are told together what hangs on each', async () => {
  const walls = ['Left', 'Right'].map((name) => sennikLight({ name, model: 25 }));
  const { page } = await openApp({
    lights: ({ radio }) => {
      for (const wall of walls) radio.place(wall);
      return walls;
    },
    groups: { Hall: walls },
  });
  await page.getByRole('button', { name: 'Groups', exact: true }).click();
  await page.getByRole('button', { name: /^Hall .*2 of 2/ }).click();
  // One is connected after the other.
  await expect.poll(() => walls.every(({ received }) => received.length > 0)).toBe(true);
  // One press is meant for the whole group, so both lights have to end up with the same pair.
  await press(page, 'More: Strip');
  await expect
    .poll(() => walls.map(({ config }) => config.extra))
    .toEqual([
      [2, 1],
      [2, 1],
    ]);
});

test.each([12, 24])(
  'a light bar with a length in between gets %i by one tap on it',
  async (length) => {
    const bar = sennikLight({ name: 'Bar', model: 26 });
    // 18 lies between the two choices, 12 and 24, so neither of them is set at the start.
    for (const { lfx } of bar.config.ports.values()) lfx.pixelCount = 18;
    const { page, gets } = await openLight(bar, 'radio');
    const lengths = page.getByRole('button', { name: /^Effect length/ }).and(touchable(page));
    await lengths.getByText(`${length}`).click();
    await gets(['setLfxPixelCount', length]);
    await press(page, `Effect length: ${length}`);
    // The other of the two lengths: 36 - 12 = 24, and 36 - 24 = 12. Once a length is set, a press
    // on the same button changes over to it.
    await gets(['setLfxPixelCount', 36 - length]);
  },
);

test('a lamp that lights by itself has no controls meanwhile, and any tab takes it back', async () => {
  const { page, gets } = await openLight(sennikLight({ name: 'Screen', model: 11 }), 'radio');
  const current = page.getByRole('navigation').locator('[aria-current]');
  await slider(page, 'Speed').waitFor();
  await press(page, 'Auto backlight');
  await gets(['setLfxMode', 240]);
  await press(page, 'Switch to app control mode');
  await gets(['setLfxMode', 1]);
  // The marked tab has to be seen here first, or its absence further down would prove nothing.
  await current.waitFor();
  await press(page, 'Auto backlight');
  await gets(['setLfxMode', 240]);
  // `count` doesn't wait, so the lamp must have got its command before the slider and the marked
  // tab are counted.
  expect([await slider(page, 'Speed').count(), await current.count()]).toEqual([0, 0]);
  await openTab(page, 'Dynamic');
  await gets(['setLfxMode', 1]);
  await slider(page, 'Speed').waitFor();
});

test('a lamp lights white, in turns of the user’s own colors, and follows music', async () => {
  const lamp = pirrelLight({ name: 'Reading lamp', model: 10 });
  const { page, light } = await openLight(lamp, 'radio');
  // Anything received since the start counts, wherever it stands, so a command that was sent
  // earlier as well would be found at once.
  const gets = (...command: (string | number)[]) =>
    expect
      .poll(() => light.received.map(({ command: name, args }) => [name, ...args]))
      .toContainEqual(command);
  const port = light.config.ports.get(1) ?? expect.fail();
  // The last effect has a color of its own, which can be pale.
  await press(page, 'Previous effect');
  // Home takes the slider to its lowest end. Without saturation the color is white, with 255 in
  // each place.
  await slider(page, 'Saturation').press('Home');
  await gets('setSolidColor', 255, 255, 255, 255);
  await openTab(page, 'Solid');
  await choose(page, 'White');
  await press(page, '75%');
  // 75% of 255 is 191.25, which is sent as 191.
  await gets('setSolidColorTemp', 191, 0);
  await openTab(page, 'DIY');
  await gets('playOwnEffect', 1);
  await press(page, 'Yellow');
  await slider(page, 'Color 3/3, Yellow, #FFFF00').press('ArrowLeft');
  // The yellow was added as the third color and moves one place to the left, which makes the order
  // red, yellow, green.
  await expect
    .poll(() => port.lfx.diy.segments.map(({ color }) => color))
    .toEqual([0xffff0000, 0xffffff00, 0xff00ff00]);
  await openTab(page, 'Music');
  await expect.poll(() => port.lfx.modeType).toBe('rhythm');
  await press(page, 'All effects');
  await press(page, 'Music Jump');
  await gets('setLfxMode', 102);
  await page.keyboard.press('Escape');

  await press(page, 'Back');
  await press(page, 'OK');
  await page.getByRole('heading', { name: 'Devices' }).waitFor();
});
