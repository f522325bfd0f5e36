/*
 * Drives virtual strips through the light's page and checks which commands reach them. Each test
 * opens one strip by radio, then alternates between an action on the page and the command it must
 * cause. The order matters, since later steps build on the effect, scene or mode that earlier ones
 * left.
 */
import { expect, test } from 'vitest';
import { pcStrip, sceneStrip } from '../virtual/controllers/models';
import { openLight, press, slider } from './openLight';
import { touchable } from './touchable';

test('a scene strip is set on the page that all lights share, in its own words', async () => {
  const { page, gets } = await openLight(sceneStrip({ name: 'Bedroom' }), 'radio');
  await press(page, 'Color');
  await page.getByRole('button', { name: /^2, / }).click();
  await press(page, 'Edit');
  await page.keyboard.press('Escape');
  // Four stops of four numbers, a position and then red, green and blue: cyan at 0, blue at 85,
  // magenta at 170, red at 255. The 4 before them in the command is their count.
  const cyanToRed = [0, 0, 255, 255, 85, 0, 0, 255, 170, 255, 0, 255, 255, 255, 0, 0];
  await gets(['setLfxGradient', 1, 0, 0, 255, 4, ...cyanToRed]);
  await press(page, 'Next effect');
  await gets(['setLfxMode', 1, 3, 2]);
  // These are other colors, which nobody has begun to change.
  await press(page, 'Color');
  await page.getByRole('button', { name: 'Edit', exact: true, pressed: false }).waitFor();
  await page.keyboard.press('Escape');
  await press(page, 'All effects');
  await press(page, 'Meteor');
  await gets(['setLfxMode', 1, 3, 11]);
  await page.keyboard.press('Escape');
  await slider(page, 'Speed').press('ArrowDown');
  await gets(['setLfxSpeed', 1, 9]);
  await press(page, 'Direction: Forward');
  await page.getByRole('menuitem', { name: 'Outward' }).click();
  await gets(['setLfxDir', 1, 2]);
  await press(page, 'Turn off');
  // This strip's command has a 1 before the 0 for off, so a switch without it would not match.
  await gets(['turnOnOff', 1, 0]);
});

test('a strip lights a place that people choose', async () => {
  const { page, gets } = await openLight(sceneStrip({ name: 'Bedroom' }), 'radio');
  // Matches a part of the image's address, so what stands around the name may vary.
  const picture = (name: string) =>
    page.locator(`img[src*="${name}"]`).and(touchable(page)).first();
  await press(page, 'Settings');
  await picture('livingRoom').waitFor();
  await page.getByText(/^Device code: 514D/).waitFor();
  await page.getByRole('button', { name: 'More settings' }).click();
  // Awaited first because the count below doesn't wait: taken too early, it would miss a second
  // code on the page that is just opening.
  await page.getByRole('button', { name: /^Power on state/ }).waitFor();
  // Who looks for it finds it in one place.
  expect(await page.getByText(/^Device code/).count()).toBe(1);
  await press(page, 'Back');
  await press(page, 'Change Scene');
  await press(page, 'Use: Christmas');
  await gets(['toggleSceneImage', 0, 2]);
  await picture('christmas').waitFor();
  await press(page, 'Back');
  // The choice has to show on the page behind, too, not just where it was made.
  await picture('christmas').waitFor();
  // This family lets people go without a question.
  await press(page, 'Back');
  await page.getByRole('button', { name: 'Bedroom: power' }).waitFor();
});

test('a computer can drive the light until the app takes it back', async () => {
  const { page, light, gets } = await openLight(pcStrip({ name: 'Desk edge' }), 'radio');
  await press(page, 'Windows Dynamic Lighting Mode');
  await gets(['switchOperatingMode', 3]);
  await press(page, 'Switch to app control mode');
  await gets(['switchOperatingMode', 0]);
  await press(page, 'Previous effect');
  await gets(['setLfxMode', 1, 1, 1]);
  // The effect chosen in between must not have brought the computer's mode back.
  expect(light.config.operationMode).toBe('regular');
});
