/*
 * Exercises setting up new strips, the settings of known ones and the test page, each against
 * virtual controllers. A test acts on the page, then reads what the controller received, remembers
 * or has in its configuration. Strips with unknown wiring light one channel at a time, and the
 * helpers answer as a person would, from the channel that is lit. Controller state follows the
 * page with a delay, so most checks of it poll; plain ones come after something that was awaited.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { doubleStrip, sceneStrip, unpackedStrip, whiteStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import type { VirtualHome } from '../virtual/VirtualHome';
import { REPLY_STATUS } from '../virtual/wire/numbers';
import { goBack } from './goBack';
import { openApp } from './openApp';
import { choose, openLight, press, slider } from './openLight';
import { says } from './says';
import { turnTo } from './turnTo';

const colorNames: Readonly<Record<string, string>> = { r: 'Red', g: 'Green', b: 'Blue' };

/** What somebody sees who looks at a strip whose channels are wired in this order. */
function seen({ memory }: VirtualController, wiring: string): string {
  // With wiring `grb` and 255 in the first place, the index is 0 and the answer Green. Without a
  // lit channel the index is -1, `charAt` gives an empty string, and the answer is "nothing", as
  // it is for letters that have no name above.
  const lit = memory.litChannels?.indexOf(255) ?? -1;
  return colorNames[wiring.charAt(lit)] ?? 'nothing';
}

async function sayWhatIsSeen(page: Page, light: VirtualController, wiring: string) {
  // Reads the light at the moment of the call. Callers first poll until the expected channel is
  // lit, or this would answer the question before.
  await page.getByRole('radio', { name: seen(light, wiring) }).press('Space');
}

/** Just out of its box, with the first question on its page. */
async function openNewStrip(
  place: (home: VirtualHome, strip: VirtualController) => unknown = ({ lan }, strip) =>
    lan.plugIn(strip),
  light = unpackedStrip({ name: 'Shelf' }),
) {
  const { page, home } = await openApp({ lights: () => [light] });
  // Comes after the app has opened, so the strip turns up while somebody is already looking at the
  // list.
  await place(home, light);
  await page.getByRole('button', { name: 'Shelf: power' }).waitFor();
  await page.getByRole('list').getByRole('button', { name: 'Shelf' }).first().click();
  await press(page, 'Start');
  return { light, page };
}

test('a strip is brought from its box to the right colors by what its user sees', async () => {
  const { light, page } = await openNewStrip();
  await press(page, 'Next');
  await expect.poll(() => seen(light, 'grb')).toBe('Green');
  await expect.poll(() => light.config.ports.get(1)?.lightsDriverType.lightDriverType).toBe(6);
  await sayWhatIsSeen(page, light, 'grb');
  await press(page, 'Next');
  // The second channel is lit now, which `grb` wires to red. Two answers are enough for three
  // channels: blue is what remains.
  await expect.poll(() => seen(light, 'grb')).toBe('Red');
  await sayWhatIsSeen(page, light, 'grb');
  await press(page, 'Done');
  await slider(page, 'Effect').waitFor();
  await expect.poll(() => light.config.ports.get(1)?.colorChannelOrder).toBe('grb');
  // The strip must not be left showing a single test color.
  expect(light.received.at(-1)?.command).not.toBe('detectLedColorChannel');
});

test('what hangs on both outputs of a new controller gets the order that its user found', async () => {
  const light = unpackedStrip({ name: 'Shelf' }, doubleStrip);
  const { page } = await openNewStrip(({ radio }, strip) => radio.place(strip), light);
  await press(page, 'Next');
  // The button's label tells the questions apart: in `brg` the first channel is blue, and the
  // second, answered with "Done", is red.
  for (const next of ['Next', 'Done']) {
    await expect.poll(() => seen(light, 'brg')).toBe(next === 'Next' ? 'Blue' : 'Red');
    await sayWhatIsSeen(page, light, 'brg');
    await press(page, next);
  }
  await slider(page, 'Effect').waitFor();
  const orders = light.receivedOf('setLedColorChannelOrder').map(({ args }) => args);
  // Only the last two commands count, as others may come before them. Both outputs get 4, the
  // number for `brg`, though the user answered only once.
  expect(orders.slice(-2)).toEqual([
    [1, 4],
    [2, 4],
  ]);
});

test('white pixels are wired in some order, too, which a new strip is asked for', async () => {
  const { light, page } = await openNewStrip();
  const output = (name: string) => page.getByRole('radiogroup', { name, exact: true });
  // With no colors and only cold white pixels, the question is about places such as "First"
  // instead of colors, and the driver type becomes 2 where the untouched choices above gave 6.
  await output('Colors').getByRole('radio', { name: 'None' }).press('Space');
  await output('Cold white').getByRole('radio', { name: 'Pixels' }).press('Space');
  await press(page, 'Next');
  await page.getByRole('radio', { name: 'First' }).waitFor();
  await expect.poll(() => light.config.ports.get(1)?.lightsDriverType.lightDriverType).toBe(2);
});

test('a new strip that is left while it shows single colors shows its effect again', async () => {
  const { light, page } = await openNewStrip((home, strip) => home.radio.place(strip));
  await press(page, 'Next');
  const gets = (wanted: string) => {
    // Reading the composition changes nothing and may come last, so it would hide the command that
    // decides what the strip shows. The list is filtered anew at each poll.
    const changes = () => light.received.filter(({ command }) => command !== 'getCompositionData');
    return expect.poll(() => changes().at(-1)?.command).toBe(wanted);
  };
  await gets('detectLedColorChannel');
  // A hidden page counts as leaving: the effect returns, and the test color comes back only when
  // the page is visible again.
  await turnTo(page, 'hidden');
  await gets('setLfxMode');
  await turnTo(page, 'visible');
  await gets('detectLedColorChannel');
  await press(page, 'Back');
  await press(page, 'OK');
  await gets('setLfxMode');
});

/**
 * The name may be just a part of the row's, in any case. That lets a test open "Name" and later
 * wait for "Name Desk", which includes the new value.
 */
const row = (page: Page, name: string) => page.getByRole('button', { name });
const set = (page: Page, name: string) => page.getByRole('switch', { name }).press('Space');

test('what is set reaches the light', async () => {
  const { page, gets } = await openLight(whiteStrip({ name: 'Shelf' }));
  await press(page, 'Settings');
  await row(page, 'Name').click();
  await page.getByRole('textbox').fill(' Desk ');
  await press(page, 'OK');
  await row(page, 'Name Desk').waitFor();
  // The spaces typed around the name are gone: the light gets the four bytes of "Desk" and no
  // more.
  await gets(['rename', ...new TextEncoder().encode('Desk')]);

  await row(page, 'On/Off Mode').click();
  await choose(page, 'Stars');
  await slider(page, 'Speed').press('End');
  await slider(page, 'Pixels').press('End');
  await press(page, 'Save');
  // The 4 is the mode Stars, which a later test finds in the light's configuration as well.
  await gets(['setOnOffLfx', 0, 4, 3, 2, 208]);

  await row(page, 'More settings').click();
  await set(page, 'Coexistence of colored and white');
  await set(page, 'Reset by the power switch');
  await gets(['setWhiteLightCoexistWithRGB', 1], ['configResetDeviceArgs', 1, 14, 10]);
  await page.getByText('Switch the power off and on 5 times to reset').waitFor();
  await row(page, 'Experiments').click();
  await row(page, 'Fun switch').click();
  await choose(page, 'Toggle lights with a whistle');
  await press(page, 'OK');
  await row(page, 'Fun switch Whistle').waitFor();
  await gets(['setFunToggleSwitch', 1]);
});

test('scene strips have settings of their own', async () => {
  const { page, gets } = await openLight(sceneStrip({ name: 'Bed' }), 'radio');
  await press(page, 'Settings');
  await row(page, 'Pixel count 60').click();
  await press(page, 'More pixels');
  await press(page, 'OK');
  await row(page, 'Pixel count 61').waitFor();
  // It was allowed before, so one press turns it off and sends 0.
  await set(page, 'Allow remote control');
  await gets(['setLfxPixelCount', 1, 61], ['toggleRemoteControl', 0]);
});

test('strips that may have a spare channel tell by a mixture that they have none', async () => {
  const strip = sceneStrip({ name: 'Bed', lightDriverType: 11, colorChannelOrder: 'rgbcwx' });
  const { page, light } = await openLight(strip, 'radio');
  await press(page, 'Settings');
  await row(page, 'Color channel order RGBCWX').click();
  // Six channels are tested at first, as the order has six letters. After "None of the above" the
  // list has five, so the spare one is no longer counted.
  await expect.poll(() => light.memory.litChannels).toEqual([255, 0, 0, 0, 0, 0]);
  await choose(page, 'None of the above');
  await press(page, 'Next');
  await expect.poll(() => light.memory.litChannels).toEqual([255, 0, 0, 0, 0]);
  // Four answers settle five channels: green, red, blue and cold white give `grbc`, and the `w`
  // that remains goes last.
  for (const color of ['Green', 'Red', 'Blue', 'Cold White']) {
    await choose(page, color);
    await press(page, color === 'Cold White' ? 'Done' : 'Next');
  }
  await row(page, 'Color channel order GRBCW').waitFor();
  await expect.poll(() => light.config.ports.get(1)?.colorChannelOrder).toBe('grbcw');
});

test('two outputs are set each by itself', async () => {
  const strip = doubleStrip({ name: 'Stairs' });
  // Set before the app reads the strip, so that it has a run through its effects to return to
  // after each change of the order.
  for (const port of strip.config.ports.values()) port.lfxLoopMode = 'regular';
  const { page, light } = await openLight(strip, 'radio');
  const lit = () => light.memory.litChannels;
  // Gives the arguments of one command from the whole test, without its name. Comparing the full
  // list also proves that the other output got nothing.
  const got = (command: 'setLedColorChannelOrder' | 'setOnOffLfx') =>
    light.receivedOf(command).map(({ args }) => args);
  await press(page, 'Settings');
  await row(page, 'Color channel order RGB | GRB').click();
  await row(page, 'Port 2 GRB').click();
  await press(page, 'calibrate it manually');
  await expect.poll(lit).toEqual([255, 0, 0, 0, 0]);
  // Blue for the first channel and red for the second leave green for the third: BRG, sent to
  // output 2 as 4.
  await choose(page, 'Blue');
  await press(page, 'Next');
  await expect.poll(lit).toEqual([0, 255, 0, 0, 0]);
  await choose(page, 'Red');
  await press(page, 'Done');
  await row(page, 'Port 2 BRG').waitFor();
  expect(got('setLedColorChannelOrder')).toEqual([[2, 4]]);
  // Whoever knows the order chooses it, and the strip goes on through its effects.
  await row(page, 'Port 2 BRG').click();
  await slider(page, 'Color channel order').press('ArrowDown');
  await press(page, 'OK');
  await row(page, 'Port 2 BGR').waitFor();
  // Counted from the start of the test, so it covers both the calibration by hand and the choice
  // from the list.
  await expect.poll(() => light.receivedOf('setLfxLoopMode')).toHaveLength(2);
  await goBack(page);
  await row(page, 'Color channel order RGB | BGR').waitFor();

  await row(page, 'On/Off Mode').click();
  await choose(page, 'Port 2');
  await press(page, 'OK');
  await slider(page, 'Pixels').press('End');
  await press(page, 'Save');
  // The leading 2 is the output; a command for output 1 would make the list longer and fail.
  await expect.poll(() => got('setOnOffLfx')).toEqual([[2, 1, 2, 0, 200]]);
});

test('a row shows what the light has, and what it missed can be set again', async () => {
  const { page, light } = await openLight(whiteStrip({ name: 'Shelf' }));
  await press(page, 'Settings');
  await row(page, 'More settings').click();
  // The light answers but refuses this one command. Further down it doesn't answer at all, and the
  // app has to say the same in both cases.
  light.refuses.set('setStartupState', REPLY_STATUS.internalError);
  const switchOn = async () => {
    await row(page, 'Power on state').click();
    await choose(page, 'Light on');
    await press(page, 'OK');
  };
  const missed = 'Shelf didn’t get your last change';
  await says(page, missed, switchOn);
  // The row must go back to what the light really has, not keep what was chosen.
  await row(page, 'Power on state Same as before power off').waitFor();
  light.refuses.clear();
  await switchOn();
  await row(page, 'Power on state Light on').waitFor();
  await expect.poll(() => light.config.systemInfo?.powerOnState).toBe('lightOn');

  await goBack(page);
  await row(page, 'On/Off Mode').click();
  await choose(page, 'Stars');
  // The first message has to be gone, or the next wait for the same words would be met by it at
  // once.
  await page.getByText(missed).waitFor({ state: 'hidden' });
  light.silent = true;
  await says(page, missed, () => press(page, 'Save'));
  light.silent = false;
  // Saved again without choosing anew: the page has to stay open and keep "Stars" after the
  // failure.
  await press(page, 'Save');
  await row(page, 'On/Off Mode').waitFor();
  await expect.poll(() => light.config.systemInfo?.onOffLfxMode).toBe(4);
});

test('who knows the address of the test page drives a group there, and each of its lights', async () => {
  const strips = [whiteStrip({ name: 'Left' }), whiteStrip({ name: 'Right' })];
  const { page } = await openApp({
    lights: async ({ lan }) => {
      for (const strip of strips) await lan.plugIn(strip);
      return strips;
    },
    groups: { Room: strips },
  });
  // Reads the strips at each call, so that polling sees changes; the order is Left, Right.
  const areOn = () => strips.map(({ isOn }) => isOn);
  // The path replaces that of the current page and keeps its host and port.
  await page.goto(new URL('/device/debugger', page.url()).href);
  await page.getByRole('radio', { name: 'Room' }).press('Space');
  await press(page, 'OK');
  // White strips have no colors to be tested.
  await page.getByRole('button', { name: '速度' }).waitFor();
  expect(await page.getByRole('button', { name: '颜色' }).count()).toBe(0);
  await page.getByRole('switch', { name: '开关' }).press('Space');
  await expect.poll(areOn).toEqual([false, false]);
  await page.getByRole('radio', { name: '群组控制' }).press('Space');
  // Both are off by now, so a change of Right alone shows that this switch no longer drives the
  // whole group.
  await page.getByRole('switch', { name: 'Right' }).press('Space');
  await expect.poll(areOn).toEqual([false, true]);
  // Strips don't know what that is.
  await page.getByRole('radio', { name: '场景(录制效果)' }).press('Space');
  await page.getByText('No scene').waitFor();
});
