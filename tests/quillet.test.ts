/*
 * Takes the virtual light called Balcony through its scenes, playlists, Art-Net settings, memory
 * card and wiring. What is done on the page is compared with the commands that the light got and
 * with what its memory holds afterwards. Some commands are refused on purpose through
 * light.refuses, to see that the page admits the failure and keeps what was entered or shows the
 * old value. Each refusal has to be cleared before the next step that needs the command.
 */
import { expect, test } from 'vitest';
import { homeLights } from '../virtual/controllers/homeLights';
import { addFirst } from './addingLights';
import { listenTo } from './listenTo';
import { choose, openLight, openTab, press, slider } from './openLight';
import { says } from './says';
import { touchable } from './touchable';

const balcony = () =>
  homeLights().find(({ light }) => light.name === 'Balcony')?.light ?? expect.fail();

test('a node plays its scenes and playlists, which people name and arrange', async () => {
  const { page, light } = await openLight(balcony(), 'lan', 'Scenes');
  const { memory } = light;
  const told = listenTo(light);
  // Finds the command anywhere among those heard since the start, while gets() of an opened light
  // wants the exact list. A command that came earlier would satisfy it too, so each one looked for
  // here differs from those before.
  const gets = (...command: [string, ...number[]]) => expect.poll(told).toContainEqual(command);
  const row = (name: RegExp) => page.getByRole('button', { name }).and(touchable(page));
  await row(/^03 Candles/).click();
  await gets('setLfxMode', 3);
  // This second click on the same scene sends no setLfxMode: the count at the end of the test
  // allows just one.
  await row(/^03 Candles/).click();
  await slider(page, 'Brightness').press('ArrowDown');
  await gets('setBrightness', 99);
  await slider(page, 'Speed').press('ArrowDown');
  await gets('setLfxSpeed', 9);
  expect(await page.getByRole('button', { name: 'Candles: options' }).count()).toBe(0);

  await press(page, 'Harbour evening: options');
  await press(page, 'Rename');
  await page.getByRole('textbox').fill('Harbor');
  await press(page, 'OK');
  // The name goes as bytes with a zero at the end: after the scene's number 1 come 72, 97, 114,
  // 98, 111, 114 and 0.
  await gets('renameRecScene', 1, ...Buffer.from('Harbor\0'));
  await row(/^01 Harbor /).waitFor();

  await openTab(page, 'Playlist');
  await press(page, 'Create a scene playlist');
  await page.getByText('Named scene playlist.').waitFor();
  await page.getByRole('textbox').fill('Rain');
  await press(page, 'OK');
  await press(page, 'Add scene');
  await page.getByRole('checkbox', { name: 'Candles' }).press('Space');
  await page.getByRole('checkbox', { name: 'Harbor' }).press('Space');
  await press(page, 'OK');
  await press(page, 'Play Candles more often');
  // What was put together stays until the node has it.
  light.refuses.set('addPlaylist', 64);
  await says(page, 'didn’t work', () => press(page, 'Done'));
  light.refuses.clear();
  // Pressing Done again is enough. Name and scenes are not entered a second time, so the refusal
  // must have left them in place.
  await press(page, 'Done');
  await expect.poll(() => memory.playlists.map(({ name }) => name)).toContain('Rain');
  // Harbor is scene 1 and Candles scene 3, which is there twice because it is to play more often.
  expect(memory.playlists.at(-1)).toMatchObject({ id: 2, sceneIds: [1, 3, 3] });
  const order = () =>
    page
      .getByRole('button', { name: /scenes$/ })
      .and(touchable(page))
      .allInnerTexts();
  // The rows show more than the name, so only their beginnings are compared.
  const [rain, summer] = [/^Rain/, /^Summer night/].map((name) => expect.stringMatching(name));
  // The new one comes first, until somebody moves it.
  await expect.poll(order).toEqual([rain, summer]);
  await row(/^Rain \d/).press('Shift+ArrowDown');
  await expect.poll(order).toEqual([summer, rain]);
  // The key is read as a signed 32-bit number, so 4294967295 counts as -1 and comes before 0. A
  // playlist that isn't found counts as 0.
  const keyOf = (id: number) =>
    (memory.playlists.find((each) => each.id === id)?.createdAt ?? 0) | 0;
  // Rain has id 2 and Summer night id 1. The later row needs the greater key, so the new order is
  // kept in the node and not just on the page.
  await expect.poll(() => keyOf(2) - keyOf(1)).toBeGreaterThan(0);
  await row(/^Summer night \d/).click();
  await gets('playPlaylist', 0, 1);

  await press(page, 'Summer night: options');
  await says(page, 'Cannot edit the playing playlist', () => press(page, 'Edit'));
  await press(page, 'Rain: options');
  await press(page, 'Delete');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect.poll(() => memory.playlists.map(({ id }) => id)).toEqual([1]);
  // The one is from the first click on Candles. Playing a playlist goes by playPlaylist alone.
  expect(told().filter(([command]) => command === 'setLfxMode')).toHaveLength(1);
  expect(light.misunderstood).toEqual([]);
});

test('what is told of a lighting desk is what the node has', async () => {
  const { page, light } = await openLight(balcony(), 'lan', 'Scenes');
  const { memory } = light;
  // It has more outputs than it reports.
  memory.artNet.portUniverseCounts = [1, 1, 1, 1, 2, 3];
  await press(page, 'Settings');
  const row = (name: RegExp) => page.getByRole('button', { name }).and(touchable(page));
  await row(/^Art-Net/).click();
  await row(/^Start universe/).click();
  // An address is made of net, sub-net and universe, and the last goes from 0 to 15. So 16 is
  // turned down, while net 1 with universe 15 gives 1 * 256 + 0 * 16 + 15 = 271.
  await page.getByLabel('Net', { exact: true }).fill('1');
  await page.getByLabel('Universe', { exact: true }).fill('16');
  await page.getByText('0 - 15').waitFor();
  expect(await page.getByRole('button', { name: 'OK', exact: true }).isDisabled()).toBe(true);
  await page.getByLabel('Universe', { exact: true }).fill('15');
  await page.getByText('Universe 271 on desks').waitFor();
  await press(page, 'OK');
  // Port 1 takes one universe, 271, so port 2 begins at 272 = 1 * 256 + 1 * 16 + 0, shown as 1 : 1
  // : 0.
  await row(/^Port 2.*272 \(1 : 1 : 0\)/).waitFor();
  // A new start must leave the counts alone, also those of outputs that the node doesn't report.
  expect(memory.artNet).toMatchObject({
    startUniverse: 271,
    portUniverseCounts: [1, 1, 1, 1, 2, 3],
  });

  // It takes nothing, and the page doesn't say that it has.
  light.refuses.set('setArtNetConfig', 64);
  await row(/^Channels per universe/).click();
  await page.getByRole('textbox').fill('510');
  await says(page, 'didn’t work', () => press(page, 'OK'));
  // The row still has the old 512 and not the 510 that was refused.
  await row(/^Channels per universe.*512/).waitFor();
  light.refuses.clear();

  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, 'Switch operating mode');
  await choose(page, 'Art-Net');
  await press(page, 'OK');
  await page.getByText('271 (1 : 0 : 15)').and(touchable(page)).first().waitFor();
  await expect
    .poll(() => light.receivedOf('switchOperatingMode').map(({ args }) => args))
    .toEqual([[2]]);
  // Switched off at the light itself and not by the page, which has to notice before it offers
  // 'Turn on'.
  await light.execute('turnOnOff', [0]);
  await press(page, 'Turn on');
  await expect.poll(() => light.isOn).toBe(true);
  // "Exit" is what hands the node back to the app.
  await press(page, 'Back');
  // Back only asks about the link. After Cancel the light is still in its mode, and Exit can be
  // tried.
  await page.getByText('Do you want to disconnect?').waitFor();
  await press(page, 'Cancel');
  await press(page, 'Exit');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Exit' }).click();
  await row(/^01 Harbour evening/).waitFor();
  await expect.poll(() => light.config.operationMode).toBe('regular');
});

test('a formatted memory card is empty on the page, too', async () => {
  const { page, light } = await openLight(balcony(), 'lan', 'Scenes');
  await press(page, 'Settings');
  await page.getByRole('button', { name: /^Storage.*7,579\.10MB of 7,580\.00MB/ }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Format' }).click();
  // The light is waited for first. Then the page must show the empty list without being loaded
  // again.
  await expect.poll(() => light.memory.scenes).toEqual([]);
  await press(page, 'Back');
  await page.getByText('No scene').waitFor();
});

test('each output is wired in its own way, and the playlist goes on after it was tried', async () => {
  const light = balcony();
  // Set before the app opens, so it finds the playlist already playing and has something to go
  // back to after the calibration.
  for (const { lfx } of light.config.ports.values()) {
    Object.assign(lfx, { modeType: 'playlist', modeId: 1 });
  }
  const { page } = await openLight(light, 'lan', 'Scenes');
  const told = listenTo(light);
  await page
    .getByRole('button', { name: /^Summer night \d/ })
    .and(touchable(page))
    .waitFor();
  await press(page, 'Settings');
  await page.getByRole('button', { name: /^Color channel order/ }).click();
  await page
    .getByRole('button', { name: /^Port 3/ })
    .and(touchable(page))
    .click();
  await press(page, 'calibrate it manually');
  await choose(page, 'Green');
  // What the page calls Port 3 is 4 in the commands. Only the first channel is lit, and the answer
  // Green says what color is seen then.
  await expect.poll(told).toContainEqual(['detectLedColorChannel', 4, 255, 0, 0, 0, 0]);
  await press(page, 'Next');
  await expect.poll(told).toContainEqual(['detectLedColorChannel', 4, 0, 255, 0, 0, 0]);
  await choose(page, 'Red');
  await press(page, 'Done');
  // The first channel was seen as green and the second as red, which leaves blue for the third.
  // That order is sent as 2.
  await expect.poll(told).toContainEqual(['setLedColorChannelOrder', 4, 2]);
  // The playlist that was interrupted is started again as such, and not as a single scene.
  await expect.poll(told).toContainEqual(['playPlaylist', 0, 1]);
  expect(told().some(([command]) => command === 'setLfxMode')).toBe(false);
  expect(light.misunderstood).toEqual([]);
});

test('who patches a desk by the page sees what another phone has changed', async () => {
  const { page: anna, light, openOtherPhone } = await openLight(balcony(), 'lan', 'Scenes');
  await press(anna, 'Settings');
  await anna.getByRole('button', { name: /^Art-Net/ }).click();
  const start = (page: typeof anna) =>
    page.getByRole('button', { name: /^Start universe/ }).and(touchable(page));
  // Anna's page must have read the old start before Ben changes it; otherwise she would simply
  // load the new one.
  await start(anna).waitFor();

  const ben = await openOtherPhone();
  await addFirst(ben, /^Balcony/);
  await press(ben, 'Settings');
  await ben.getByRole('button', { name: /^Art-Net/ }).click();
  await start(ben).click();
  await ben.getByLabel('Universe', { exact: true }).fill('7');
  await press(ben, 'OK');
  await anna.getByText('7 (0 : 0 : 7)').first().waitFor();

  // Her change of something else leaves his as it is.
  await anna.getByRole('button', { name: /^Channels per universe/ }).click();
  await anna.getByRole('textbox').fill('510');
  await press(anna, 'OK');
  // Both values are checked together: if Anna's page sent the start it had read at first, Ben's 7
  // would be lost when her 510 arrives.
  await expect
    .poll(() => light.memory.artNet)
    .toMatchObject({ startUniverse: 7, channelsPerUniverse: 510 });
});
