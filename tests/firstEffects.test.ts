/*
 * Checks how quickly a first effect gets onto a virtual light, and that it is kept just once. The
 * table gives each case its way as a list of steps, which `take` turns into taps on the
 * touchscreen. The results are read from the light itself: its scenes, the effect on its port and
 * the commands it has received. The last test makes a matrix slow, to see what hasty taps and a
 * cancelled change leave behind.
 */
import { expect, test } from 'vitest';
import { quilletNode, voskerMatrix } from '../virtual/controllers/models';
import { openApp } from './openApp';
import { openLight, press, slider } from './openLight';
import { says } from './says';
import { touchable } from './touchable';

/** Of a finger; what is typed comes besides. */
const MOST_TAPS = 8;

/**
 * The pattern wants a space after the name, so the button "Wall: power" doesn't match.
 */
const onMatrix = [/^Wall \w/, 'Creative'];
const onNode = [/^Wall \w/, 'Create Scene'];
const keptByNode = ['REC', 'Record'];
/**
 * This and the next one are no names of buttons: `take` compares steps with them to know when to
 * type or to draw.
 */
const write = 'the text';
const draw = 'the board';

/** Both are as they come out of their box: only a matrix knows its panel. */
test.each([
  ['text', 'a matrix', voskerMatrix, [...onMatrix, 'Text', write, 'Add to favorites']],
  ['drawing', 'a matrix', voskerMatrix, [...onMatrix, 'Graffiti', draw, 'Add to favorites']],
  ['text', 'a node', quilletNode, [...onNode, /^Text/, 'OK', write, ...keptByNode]],
  [
    'drawing',
    'a node',
    quilletNode,
    [...onNode, /^Graffiti/, 'OK', 'Graffiti Animation', draw, ...keptByNode],
  ],
] as const)(
  'a first %s is on the panel of %s, and kept, after a few taps',
  async (...[kind, , make, way]) => {
    // The second entry of a row is only for the title of the test, so it is skipped when the row
    // is taken apart.
    const light = make({ name: 'Wall' });
    const { page, home } = await openApp({ lights: () => [light] });
    await home.lan.plugIn(light);
    await page.getByRole('button', { name: 'Wall: power' }).waitFor();

    // The longest way is the drawing on a node: two steps to begin with, four to draw and two to
    // keep it, which makes 8 and just fits.
    expect(way.length).toBeLessThanOrEqual(MOST_TAPS);
    async function take(step: string | RegExp): Promise<void> {
      if (step === write) {
        await page.getByRole('textbox').and(touchable(page)).tap();
        await page.keyboard.type('Hi');
      } else if (step === draw) {
        await page.getByRole('application').and(touchable(page)).tap();
      } else {
        const button = page.getByRole('button', { name: step, exact: true }).and(touchable(page));
        await button.first().tap();
      }
    }
    for (const step of way) await take(step);
    // Exactly one: a scene that was stored twice would fail here.
    await expect.poll(() => light.memory.scenes.length).toBe(1);
    const [scene] = light.memory.scenes;
    const playing = () => light.config.ports.get(1)?.lfx;
    await expect.poll(playing).toMatchObject({ modeType: 'recScene', modeId: scene?.id });

    // Whoever goes on with it sees that on the panel, too.
    const isShownLive = () =>
      light.config.operationMode === 'tavNet' ||
      light.received.findLastIndex(({ command }) => command === 'previewRecScene') >
        light.received.findLastIndex(({ command }) => command === 'addRecScene');
    // While a dialog lies over the page, the next tap wouldn't reach the board or the text.
    await page.getByRole('dialog').first().waitFor({ state: 'detached' });
    // Keeping the scene has to come after the last preview. A command that was never received has
    // the index -1, so a light without previews counts as not live.
    expect(isShownLive()).toBe(false);
    if (kind === 'text') await take(write);
    else {
      // `take` taps the middle of the board, so this goes to another point of it.
      const place = { position: { x: 60, y: 60 } };
      await page.getByRole('application').and(touchable(page)).tap(place);
    }
    await expect.poll(isShownLive).toBe(true);
  },
);

test('quick taps on a busy matrix keep an effect once, and who cancels changes nothing', async () => {
  const light = voskerMatrix({ name: 'Wall' });
  const { page } = await openLight(light, 'lan', 'Creative');
  const button = (name: string) =>
    page.getByRole('button', { name, exact: true }).and(touchable(page));
  for (const step of ['Creative', 'All effects']) await press(page, step);
  await page.getByRole('button', { name: /^Animation\b.*\d/ }).click();
  await press(page, 'Plasma');
  await button('Add to favorites').waitFor();

  // For each kilobyte of what it is still shown.
  light.delayMs = 5;
  const { x = 0, y = 0 } = (await button('Add to favorites').boundingBox()) ?? {};
  await says(page, 'Successfully added', async () => {
    // Taps by coordinates don't wait for the button to be ready, as those of a locator do. So all
    // four arrive while the light is still busy.
    for (let times = 0; times < 4; times += 1) await page.touchscreen.tap(x + 50, y + 20);
  });
  await says(page, 'Successfully added', () => press(page, 'Add to favorites'));
  // Four quick taps and a later press have left one favorite.
  expect(light.config.ports.get(1)?.favLfxModeIds.length).toBe(1);

  await press(page, 'Save');
  await page.getByRole('textbox').fill('Lava');
  await press(page, 'OK');
  for (const step of ['Plasma', 'Speed']) await press(page, step);
  // Home takes the slider to its lowest value, a change that can be saved or undone.
  await slider(page, 'Speed').press('Home');
  const canBePressed = () => Promise.all(['Save', 'Undo'].map((name) => button(name).isEnabled()));
  await expect.poll(canBePressed).toEqual([true, true]);
  await press(page, 'Cancel');
  await expect.poll(canBePressed).toEqual([false, false]);
});
