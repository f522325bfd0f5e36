/*
 * Works the page of a light as a user does and compares what the virtual controller receives with
 * the expected commands. Most steps go through the same loop: press or drag something, then let
 * gets look for the commands, or poll the controller's own state where a drag sends many values on
 * its way. Five tests cover a strip with colors, one with colors and white, a lamp with white
 * only, and a broken connection. Within a test the steps depend on each other, since each starts
 * from the effect, color and brightness that the last one left.
 */
import { expect, test } from 'vitest';
import { tarnelStrip, whiteLamp, whiteStrip } from '../virtual/controllers/models';
import { choose, drag, openLight, press, slider } from './openLight';
import { openPageOf } from './openPageOf';
import { says } from './says';

test('effects and their parameters', async () => {
  const { page, light, gets } = await openLight(tarnelStrip({ name: 'Shelf' }));
  await press(page, 'Next effect');
  // The last number is the effect: the light began with 1, so the next one is 2. End and Home
  // below lead to 146 and 1, the two ends of the ring.
  await gets(['setLfxMode', 3, 2]);
  await slider(page, 'Effect').press('End');
  await gets(['setLfxMode', 3, 146]);
  await page.getByRole('status').getByText('Gradient', { exact: true }).waitFor();
  await slider(page, 'Effect').press('Home');
  await gets(['setLfxMode', 3, 1]);

  await slider(page, 'Speed').press('ArrowDown');
  await gets(['setLfxSpeed', 9]);
  await slider(page, 'Effect length').press('Home');
  await gets(['setLfxPixelCount', 1]);
  await slider(page, 'Brightness').press('ArrowDown');
  // One arrow step takes the brightness from 255 to 252; PageDown, in the tests below, takes it to
  // 230.
  await gets(['setBrightness', 0, 252]);
  await press(page, 'Reversal');
  await gets(['setLfxDir', 0]);
  await press(page, 'Reversal');
  await gets(['setLfxDir', 1]);

  // Once round the ring and on across its gap: the last effect stays.
  const ring = await slider(page, 'Effect').boundingBox();
  if (!ring) throw new Error('No ring');
  const radius = ring.width / 2;
  // Degrees count clockwise from the top. The path begins at the lower left, and 220 is the same
  // point as -140, a full turn later; the part from 140 on is the gap.
  for (let degrees = -140; degrees <= 220; degrees += 10) {
    const angle = (degrees * Math.PI) / 180;
    // Nine tenths of the radius keeps the pointer just inside the edge. At 90 degrees it is level
    // with the centre, 0.9 of a radius to its right.
    const x = ring.x + radius + Math.sin(angle) * radius * 0.9;
    await page.mouse.move(x, ring.y + radius - Math.cos(angle) * radius * 0.9);
    // The button goes down only when the pointer is at the start, so the way there is no part of
    // the drag.
    if (degrees === -140) await page.mouse.down();
  }
  await page.mouse.up();
  // The finger ends where it began, so a ring that wrapped round would have gone back to effect 1.
  await expect.poll(() => light.config.ports.get(1)?.lfx.modeId).toBe(146);

  // The small face grows under the finger, and the newest value is what the light ends with.
  await drag(page, slider(page, 'Speed'), 0, -400);
  await expect.poll(() => light.config.ports.get(1)?.lfx.speed).toBe(10);
  await drag(page, slider(page, 'Brightness'), 0, 400);
  // The controller holds brightness as a fraction. Two digits mean less than 0.005 away, so 0
  // would fail here: the lowest step still gives light.
  await expect.poll(() => light.config.ports.get(1)?.lfx.brightness).toBeCloseTo(0.01, 2);
});

test('loops, pauses and favorites', async () => {
  const { page, light, gets, isConfirmed } = await openLight(tarnelStrip({ name: 'Shelf' }));
  await says(page, 'Looping all color effects', () => press(page, 'Loop all effects'));
  await gets(['setLfxLoopMode', 1]);
  await press(page, 'Pause effect');
  // A pause ends the loop first and then stops the effect. Going on, below, has the opposite
  // order: the effect plays again before the loop starts.
  await gets(['setLfxLoopMode', 0], ['playPauseLfx', 0]);
  await page.getByRole('button', { name: 'Pause effect', pressed: true }).waitFor();
  await press(page, 'Loop all effects');
  await gets(['playPauseLfx', 1], ['setLfxLoopMode', 1]);
  // Nobody can say which one it has come to.
  await page.getByText('AUTO', { exact: true }).waitFor();
  // Another effect ends the loop, and the second one never stands still.
  await press(page, 'Next effect');
  await gets(['setLfxMode', 3, 2]);
  await page.getByRole('status').getByText('Rainbow Meteor').waitFor();
  await page.getByRole('button', { name: 'Pause effect', disabled: true }).waitFor();

  await says(page, "You don't have any favorite effects yet", () => press(page, 'My Favorite'));
  await press(page, 'Mark as a favorite effect');
  // The whole list is sent each time, as pairs of type and effect: 3, 2 alone, then 3, 2, 3, 3,
  // and after the removal 3, 3.
  await gets(['saveFavoriteEffectList', 3, 2]);
  await says(page, 'Must have at least one favorite effect.', () =>
    press(page, 'Remove from favorites'),
  );
  await press(page, 'Next effect');
  await press(page, 'Mark as a favorite effect');
  await gets(['setLfxMode', 3, 3], ['saveFavoriteEffectList', 3, 2, 3, 3]);

  await press(page, 'My Favorite');
  await press(page, 'Loop all favorite effects');
  await gets(['setLfxLoopMode', 3]);
  await press(page, 'Rainbow Meteor');
  await gets(['setLfxMode', 3, 2]);
  await press(page, 'My Favorite');
  await press(page, 'Edit');
  await press(page, 'Remove: Rainbow Meteor');
  await press(page, 'Save');
  await gets(['saveFavoriteEffectList', 3, 3]);
  // expect.fail throws, so from here on the port is known to exist.
  const port = light.config.ports.get(1) ?? expect.fail();
  expect(port.favLfxModeIds).toHaveLength(1);
  // The app's own save has to be through before the test puts another list in its place.
  await isConfirmed('saveFavoriteEffectList');

  // Another phone has filled the list up.
  port.favLfxModeIds = Array.from({ length: 10 }, (_, favId) => ({
    favId,
    lfxMode: { modeType: 'regular', modeId: 11 + favId },
  }));
  // The list now holds effects 11 to 20 and is full. The light is still at 2, so this leads to 3.
  // Purple Comet is 20, the last in the list, and the step after it gives 21, which is no favorite
  // yet and would be the eleventh.
  await press(page, 'Next effect');
  await press(page, 'My Favorite');
  await press(page, 'Purple Comet');
  await press(page, 'Next effect');
  await says(page, 'You can only add up to 10 favorite effects.', () =>
    press(page, 'Mark as a favorite effect'),
  );
  await gets(['setLfxMode', 3, 3], ['setLfxMode', 3, 20], ['setLfxMode', 3, 21]);
});

test('colors, the own ones among them', async () => {
  const { page, light, gets, reload } = await openLight(tarnelStrip({ name: 'Shelf' }));
  // This is the controller's own object, not a copy, so later reads see new values as long as the
  // controller changes it in place.
  const { lfx } = light.config.ports.get(1) as { lfx: { brightness: number; solidColor: number } };
  // A look at the colors leaves the effect alone until one is picked.
  await press(page, 'Solid');
  await press(page, 'Green, #00FF00');
  // The color goes out before the mode, so the light has the new color when it leaves the effect.
  // The fourth number is the brightness: 255 here, 230 after the PageDown below.
  await gets(['setSolidColor', 0, 255, 0, 255], ['setLfxMode', 1, 1]);
  await slider(page, 'Brightness').press('PageDown');
  await gets(['setBrightness', 0, 230]);
  await slider(page, 'Hue').press('Home');
  await gets(['setSolidColor', 255, 0, 0, 230]);
  await drag(page, page.getByRole('group', { name: 'Color', exact: true }).first(), -400, 0);
  // The controller keeps a color as one number with ff in front: 00ffff is cyan, opposite the red
  // that Home has set.
  await expect.poll(() => lfx.solidColor).toBe(0xff00ffff);

  // The name tells the color as dimmed: cyan at brightness 230, which is E6 in hex.
  await press(page, 'Edit color, #00E6E6');
  await page.getByRole('textbox', { name: 'Color code' }).fill('#800080');
  await press(page, 'OK');
  // A dark color is split in two: 800080 becomes full pink, ff00ff, and a brightness of 128 / 255,
  // about 0.5.
  await expect.poll(() => lfx.solidColor).toBe(0xffff00ff);
  expect(lfx.brightness).toBeCloseTo(0.5, 2);

  await choose(page, 'Custom');
  // A free place takes what the light shows.
  await press(page, 'Blue, #0000FF');
  await page.getByRole('button', { name: 'Pink, #FF00FF', pressed: true }).waitFor();
  // The light has kept its pink: pressing the place stored a color and didn't send the blue.
  expect(lfx.solidColor).toBe(0xffff00ff);
  await slider(page, 'Hue').press('Home');
  await page.getByRole('button', { name: 'Red, #FF0000', pressed: true }).waitFor();
  await page.getByRole('button', { name: 'Red, #FF0000', pressed: true }).press('Enter');
  await reload();
  // The app begins with its home page after a reload, so the light has to be opened again.
  await openPageOf(page, light);
  await choose(page, 'Custom');
  const reds = page.getByRole('button', { name: 'Red, #FF0000', exact: true });
  // The place that was changed to red must come back from storage, next to another red.
  await expect.poll(() => reds.count()).toBe(2);
});

test('a light with colors and white', async () => {
  const { page, gets } = await openLight(whiteStrip({ name: 'Counter' }));
  await choose(page, 'White');
  await gets(['setLfxMode', 4, 1]);
  await press(page, 'Next effect');
  await gets(['setLfxMode', 4, 2]);
  await slider(page, 'Brightness').press('PageDown');
  // The first number is 1 for the white of this strip, where the colors of the other strip had 0.
  await gets(['setBrightness', 1, 230]);
  await slider(page, 'Color temperature').press('Home');
  await gets(['setLfxColorTemp', 255, 0]);
  await press(page, 'Loop all effects');
  await gets(['setLfxLoopMode', 4]);

  // The white is lit, so the white is shown: its brightness goes on being that of the light.
  await press(page, 'Solid');
  await slider(page, 'Brightness').press('End');
  await gets(['setBrightness', 1, 255]);
  await choose(page, 'Color');
  // Solid color is 1, 1 and solid white is 2, 1, while the white effects above have type 4.
  await gets(['setLfxMode', 1, 1]);
  await choose(page, 'White');
  await gets(['setLfxMode', 2, 1]);
  await slider(page, 'Color temperature').press('Home');
  // Home gave 255, 0 for an effect; for solid white the two numbers are expected the other way
  // round.
  await gets(['setSolidColorTemp', 0, 255]);

  await press(page, 'Music');
  const loop = () => press(page, 'Loop all effects');
  // One and the same button loops other effects, depending on whether white or color is chosen.
  await says(page, 'Looping all white music effects', loop);
  await choose(page, 'Color');
  await says(page, 'Looping all music effects', loop);
});

test('a lamp with white only', async () => {
  const { page, light, gets } = await openLight(whiteLamp({ name: 'Desk' }));
  expect(await page.getByRole('radio', { name: 'White' }).count()).toBe(0);
  await press(page, 'Next effect');
  await gets(['setLfxMode', 4, 2]);
  await press(page, 'Solid');
  await press(page, '25%');
  // A quarter of 255 is 63.75, rounded to 64. The brightness goes out before the mode, as the
  // color does.
  await gets(['setBrightness', 2, 64], ['setLfxMode', 2, 1]);
  await press(page, 'Dynamic');
  // Back from solid white comes the effect that was left, 2, not the first one.
  await gets(['setLfxMode', 4, 2]);
  await drag(page, slider(page, 'Brightness'), 0, -400);
  await expect.poll(() => light.config.ports.get(1)?.lfx.whiteLightBrightness).toBe(1);
  // It has a single effect for music, which is told by its name all the same.
  await press(page, 'Music');
  const text = () => slider(page, 'Effect').getAttribute('aria-valuetext');
  await expect.poll(text).toMatch(/^1, \w/);
});

test('power, a failure, and a plug that is pulled', async () => {
  const { page, home, light, gets, isConfirmed } = await openLight(tarnelStrip({ name: 'Shelf' }));
  await press(page, 'Turn off');
  await gets(['turnOnOff', 0]);
  await press(page, 'Turn on');
  await gets(['turnOnOff', 1]);
  // Otherwise the page shows it as off, since it may not have heard of that either.
  await isConfirmed('turnOnOff');

  await home.lan.unplug(light);
  // Nobody knows yet; the page must not go on showing what the light never got.
  await says(page, 'Shelf didn’t get your last change', async () => {
    // The page shows the new effect at once, before it can know that the light is out of reach.
    await press(page, 'Next effect');
    await page.getByText('Rainbow Meteor').waitFor();
  });
  await page.getByText('Reconnecting…').waitFor();
  await home.lan.plugIn(light);
  await page.getByText('Reconnecting…').waitFor({ state: 'hidden' });
  // Exact, because Rainbow Meteor contains this word too. The page has gone back to effect 1,
  // which the light really has.
  await page.getByText('Rainbow', { exact: true }).waitFor();
  await press(page, 'Next effect');
  // Counted from the light's own effect 1; from the lost change it would have been 3.
  await expect.poll(() => light.config.ports.get(1)?.lfx.modeId).toBe(2);

  await press(page, 'Back');
  // Cancel stays on the page, so Back can be pressed a second time; OK then leaves for the list.
  await press(page, 'Cancel');
  await press(page, 'Back');
  await press(page, 'OK');
  await page.getByRole('button', { name: 'Shelf: power' }).waitFor();
});
