/*
 * Follows effects from the page to a virtual node. The first test compares the live picture, then
 * checks each recorded frame against one drawn here by the app's own renderer, and goes on to
 * saving, layers and a reload. The second plays an effect for music and checks that the light gets
 * back its mode and settings afterwards. Both start from a new scene with a laid out panel, and
 * wait for the mode of the light to tell when playing begins or ends.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { effectsOfCategory } from '../app/panel/documents/EffectDocument';
import { rendererOf } from '../app/panel/engines/rendererOf';
import { homeLights } from '../virtual/controllers/homeLights';
import { readRecording } from '../virtual/controllers/recordings';
import { choose, openLight, press, slider } from './openLight';
import { asDots, fromWire, panel, shownByNode, shownOn } from './panelLights';
import { touchable } from './touchable';
import { goTo, layOutPanel } from './ways';

/**
 * Fails the test at once if the light is missing, which also spares the callers a check for
 * undefined.
 */
const balcony = () =>
  homeLights().find(({ light }) => light.name === 'Balcony')?.light ?? expect.fail();

async function openNewEffect() {
  const opened = await openLight(balcony(), 'lan', 'Scenes');
  const layout = ['Add a layout', 'Regular', layOutPanel] as const;
  await goTo(['/scene_pre_creation', 'Create Scene', ...layout], opened);
  return opened;
}

const pressFirst = (page: Page, name: RegExp) =>
  page.getByRole('button', { name }).and(touchable(page)).first().click();

test('an effect is seen on the panel as on the page, recorded, kept, and there again', async () => {
  const { page, light, reload } = await openNewEffect();
  await pressFirst(page, /^Animation/);
  await press(page, 'Scrolling Fade');
  await expect.poll(() => light.config.operationMode).toBe('tavNet');

  // So slow that it stands still.
  await press(page, 'Scrolling Fade');
  await press(page, 'Speed');
  await slider(page, 'Speed').press('Home');
  await press(page, 'Done');
  await press(page, 'Close');
  // Either may still show a frame from before.
  await expect
    .poll(async () => {
      const shown = await shownOn(page, 'Scrolling Fade');
      return String(asDots(shownByNode(light))) === String(shown);
    })
    .toBe(true);
  // Two dark or plain pictures would be equal as well, so the panel must also show more than ten
  // colors.
  expect(new Set(shownByNode(light).map(String)).size).toBeGreaterThan(10);

  // Takes back the slow speed. The recording is compared below with the effect as it comes with
  // the app, which has its own speed.
  await press(page, 'Undo');
  await press(page, 'REC');
  await page.getByRole('textbox').fill('Evening');
  await press(page, 'Record');
  await expect.poll(() => light.memory.scenes.map(({ name }) => name)).toContain('Evening');
  await expect.poll(() => light.config.operationMode).toBe('regular');
  const scene = light.memory.scenes.find(({ name }) => name === 'Evening');
  const recorded = readRecording(scene?.data ?? new Uint8Array())?.frames ?? [];
  const document = effectsOfCategory('basic').find(({ name }) => name === 'Scrolling Fade');
  const renderer = rendererOf(document ?? expect.fail(), panel);
  const pixels = new Uint8Array(panel.width * panel.height * 3);
  // Recorded frames 0 to 6 belong to page frames 0, 0, 1, 2, 3, 4 and 5: every sixth step repeats
  // one. The same buffer is drawn into each time.
  for (const [frame, wire] of recorded.entries()) {
    // The node plays 30 frames while the page shows 25.
    renderer.draw(Math.floor((frame * 25) / 30), pixels);
    expect(fromWire(wire).flat(), `frame ${frame}`).toEqual([...pixels]);
  }
  // Without any frames, the loop above would have checked nothing and passed.
  expect(recorded.length).toBeGreaterThan(100);

  await press(page, 'Save');
  await page.getByRole('textbox').fill('Slow rainbow');
  await press(page, 'OK');
  await press(page, 'Back');
  await pressFirst(page, /^Slow rainbow/);
  await page.getByRole('heading', { name: 'Slow rainbow' }).waitFor();

  // Nothing is lost when the page goes in the middle.
  await press(page, 'Add Layer');
  await choose(page, 'Knight Rider');
  await press(page, 'Done');
  await reload();
  await page.getByRole('button', { name: 'Knight Rider' }).and(touchable(page)).waitFor();
  await press(page, 'REC');
  await page.getByRole('textbox').fill('Night');
  await press(page, 'Record');
  await expect.poll(() => light.memory.scenes.map(({ name }) => name)).toContain('Night');
  await press(page, 'Back');
  // Where it was opened, as without a reload.
  await pressFirst(page, /^Slow rainbow/);
  // The second layer was recorded but not saved, so the saved effect still has one.
  await page.getByText('Layers(1/3)').waitFor();
  await press(page, 'Back');
  await press(page, 'Back');
  await page.getByRole('button', { name: /Night/ }).and(touchable(page)).waitFor();
});

test('an effect for music is played on the panel by the phone, which gives it back', async () => {
  const { page, light } = await openNewEffect();
  // A copy, because the light's own object could change while the effect plays.
  const before = structuredClone(light.memory.artNet);
  await pressFirst(page, /^Music/);
  await press(page, 'Centered Spectrum Histogram');
  await choose(page, 'Audio');
  await choose(page, 'Phone Microphone');
  await press(page, 'OK');
  const isLit = () => shownByNode(light).some((color) => color.some((level) => level > 0));
  await expect.poll(isLit).toBe(true);
  await choose(page, 'Music player');
  await page.getByRole('button', { name: 'Pause' }).and(touchable(page)).waitFor();
  // Counting doesn't wait, so the test first waits for the player to be there.
  expect(await page.getByRole('button', { name: 'REC' }).count()).toBe(0);
  await press(page, 'Back');
  await expect.poll(() => light.config.operationMode).toBe('regular');
  await expect.poll(() => light.memory.artNet).toEqual(before);
});
