/*
 * Tests lights with several channels: naming, colouring, copying and grouping them, two vans
 * worked as one, triggers with a preview, and scenes. The page is operated by its visible names,
 * and the commands that reach the simulated light are compared number by number. Channels travel
 * as a sum of bits, with channel 1 as 1, channel 2 as 2, channel 3 as 4 and channel 4 as 8.
 * Triggers and scenes are counted from zero in commands, so 'Trigger 3' is 2 and 'Scene 4' is 3.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { carChannels, melkarPair } from '../virtual/controllers/models';
import { openApp } from './openApp';
import { openLight, openTab, press } from './openLight';
import { says } from './says';
import { touchable } from './touchable';

/**
 * Flips the switch from whatever state it is in, so a caller has to know whether that turns it on
 * or off.
 */
const turn = (page: Page, name: string) =>
  page.getByRole('switch', { name, exact: true }).and(touchable(page)).press('Space');
/**
 * The name may be just a part of the button's name, so the first match counts: 'Awning' fits the
 * options button of that channel as well.
 */
const card = (page: Page, name: string) =>
  page.getByRole('button', { name }).and(touchable(page)).first().click();

async function answer(page: Page, text: string): Promise<void> {
  await page.getByRole('textbox').fill(text);
  await press(page, 'OK');
}

test('the channels of a van are named, set and put into groups', async () => {
  const { page, gets } = await openLight(carChannels({ name: 'Van' }), 'radio', 'Channels');
  await turn(page, 'Channel 3');
  // Channel 3 is bit 4, and 0 turns it off. With one channel off, the card for all of them gives a
  // message instead of opening.
  await gets(['turnOnOff', 4, 0]);
  await says(page, 'Please turn on all channels first!', () => card(page, 'All Channels'));
  await press(page, 'Channel 1: options');
  await answer(page, 'Awning');
  await card(page, 'Awning');
  await press(page, 'All effects');
  await press(page, 'Twinkle Stars');
  await gets(['setLfxMode', 1, 3]);
  await page.keyboard.press('Escape');
  await page.getByRole('group', { name: 'Color', exact: true }).and(touchable(page)).click();
  await press(page, 'Orange, #FF8800');
  // #FF8800 in decimal is 255, 136, 0; a fourth value of 255 follows the colour.
  await gets(['setSolidColor', 1, 255, 136, 0, 255]);
  await page.keyboard.press('Escape');
  await openTab(page, 'Solid');
  await gets(['setLfxMode', 1, 25]);
  await press(page, 'Green, #00FF00');
  await gets(['setSolidColor', 1, 0, 255, 0, 255]);
  await press(page, 'Settings');
  await press(page, 'Apply to channel...');
  await page.getByRole('checkbox', { name: 'Channel 4' }).press('Space');
  await press(page, 'OK');
  // Copies from channel 1 to the channels in the sum, here 8 for channel 4 alone.
  await gets(['copyChannel', 1, 8]);
  await press(page, 'Back');
  await press(page, 'Back');

  await openTab(page, 'Groups');
  await press(page, 'Add group');
  for (const name of ['Awning', 'Channel 3']) {
    await page.getByRole('checkbox', { name }).press('Space');
  }
  await press(page, 'OK');
  await answer(page, 'Outside');
  await page.getByRole('group', { name: 'Outside' }).getByRole('button', { name: 'Off' }).click();
  // Channels 1 and 3 make 1 + 4 = 5, so one command turns off the whole group.
  await gets(['turnOnOff', 5, 0]);
  await says(page, 'Please turn on all channels in the group first!', () => card(page, 'Outside'));
  // One of them is enough.
  await openTab(page, 'Channels');
  await turn(page, 'Awning');
  await gets(['turnOnOff', 1, 1]);
  await openTab(page, 'Groups');
  await card(page, 'Outside');
  await press(page, 'Settings');
  await press(page, 'Apply to channel...');
  // The count below does not wait, so the list has to be there first.
  await page.getByRole('checkbox').first().waitFor();
  expect(await page.getByRole('checkbox').count()).toBe(2);
});

test('the channels of two vans are named, put into groups and set together', async () => {
  const vans = ['Van', 'Trailer'].map((name) => carChannels({ name }));
  const { page, reload } = await openApp({
    lights: ({ radio }) => {
      for (const van of vans) radio.place(van);
      return vans;
    },
    groups: { Both: vans },
  });
  // Waits until both vans have received the command with exactly these arguments. Other commands
  // may stand before or after it, so the order is not checked.
  const all = (...command: (string | number)[]) =>
    expect
      .poll(() =>
        vans.map(({ received }) => received.map(({ command: name, args }) => [name, ...args])),
      )
      .toEqual([expect.arrayContaining([command]), expect.arrayContaining([command])]);
  const openBoth = async () => {
    await page.getByRole('button', { name: 'Groups', exact: true }).click();
    // The pattern asks for '2 of 2', so the tap waits until the group counts both vans.
    await page.getByRole('button', { name: /^Both .*2 of 2/ }).click();
    await page.getByRole('navigation').getByRole('button', { name: 'Channels' }).waitFor();
  };
  await openBoth();
  // Who comes later is brought in line, which takes no copying where channels are alike.
  await all('getCompositionData');
  await press(page, 'Channel 1: options');
  await answer(page, 'Awning');
  await card(page, 'Awning');
  await press(page, 'Settings');
  await press(page, 'Apply to channel...');
  await page.getByRole('checkbox', { name: 'Channel 4' }).press('Space');
  await press(page, 'OK');
  await all('copyChannel', 1, 8);
  await press(page, 'Back');
  await press(page, 'Back');
  await openTab(page, 'Groups');
  await press(page, 'Add group');
  await page.getByRole('checkbox', { name: 'Awning' }).press('Space');
  await press(page, 'OK');
  await answer(page, 'Outside');
  await page.getByRole('group', { name: 'Outside' }).getByRole('button', { name: 'Off' }).click();
  // Outside holds just channel 1 here, so the sum is 1.
  await all('turnOnOff', 1, 0);

  // Each of them keeps its own names.
  await reload();
  await openBoth();
  await page.getByRole('switch', { name: 'Awning' }).waitFor();
  // Leaving the page of the two vans brings up a question, which OK answers.
  await press(page, 'Back');
  await press(page, 'OK');
  await page.getByRole('button', { name: 'Devices', exact: true }).click();
  await page.getByRole('list').getByRole('button', { name: 'Van' }).first().click();
  // The group keeps 'Awning' over the reload, while the van opened by itself still says 'Channel
  // 1'.
  await page.getByRole('switch', { name: 'Channel 1' }).waitFor();
});

test('a trigger shows its light while it is set, and keeps it when told so', async () => {
  const { page, light, gets } = await openLight(carChannels({ name: 'Van' }), 'radio', 'Channels');
  await openTab(page, 'Triggers');
  await turn(page, 'Trigger 3');
  await gets(['configTrigger', 2, 1, 0, 5]);
  await press(page, 'Trigger 3: options');
  await press(page, 'Channels');
  await page.getByRole('checkbox', { name: 'Channel 2' }).press('Space');
  await press(page, 'OK');
  // Choosing channel 2 changes the third number from 0 to its bit, 2, and leaves the others alone.
  await gets(['configTrigger', 2, 1, 2, 5]);
  await page.getByRole('checkbox').first().waitFor({ state: 'detached' });
  // The menu has the focus again, also after what was asked by a question.
  await press(page, 'Rename trigger');
  await answer(page, 'Brake');
  await page.getByRole('heading', { name: 'Brake' }).waitFor();
  await page.getByRole('dialog').nth(1).waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  // The light of the trigger as the controller keeps it. The first number is the effect: 'Next
  // effect' turns 1 into 2, and the other eight are sent along unchanged.
  const stored = [1, 10, 0, 150, 1, 255, 0, 0, 255];
  await card(page, 'Brake');
  await gets(['previewTrigger', 255, ...stored]);
  await press(page, 'Next effect');
  await gets(['previewTrigger', 255, 2, ...stored.slice(1)]);
  await press(page, 'Close');
  await gets(['endTriggerPreview']);
  // Closing ends the preview without saving, so the memory still holds effect 1 although 2 was
  // shown.
  expect(light.memory.signals[2]?.light).toEqual(stored);

  await card(page, 'Brake');
  await press(page, 'Next effect');
  await press(page, 'Save');
  await expect.poll(() => light.memory.signals[2]?.light[0]).toBe(2);
  // The second preview starts from the stored effect again, not from the one tried before; Save
  // then writes effect 2 to trigger index 2.
  await gets(
    ['previewTrigger', 255, ...stored],
    ['previewTrigger', 255, 2, ...stored.slice(1)],
    ['saveTrigger', 2, 2, ...stored.slice(1)],
  );
});

test('what a pair of lights shows is kept as a scene, comes back at a tap, and loops', async () => {
  const pair = melkarPair({ name: 'Porch' });
  const { page, light, gets } = await openLight(pair, 'radio', 'Channels');
  await openTab(page, 'Scenes');
  await press(page, 'Scene 4: options');
  await press(page, 'Save effects to scene');
  await press(page, 'OK');
  await gets(['storeScene', 3]);
  // Turned off at the light itself, behind the app's back, so that channel 2 can be on at the end
  // only if the scene has brought it back.
  for (const port of light.config.ports.values()) port.isLightOn = false;
  await card(page, 'Scene 4');
  await gets(['recallScene', 3]);
  await turn(page, 'Scenes Loop');
  await gets(['loopScenes', 1]);
  await openTab(page, 'Channels');
  await page.getByRole('switch', { name: 'Channel 2', checked: true }).waitFor();
});
