/*
 * Checks what sound reaches a light while its music page is used: from the phone's microphone,
 * from its music player and from files that the user adds. Most checks count the spectrum commands
 * that the virtual light has received, so a source works when the count grows and has stopped when
 * it stays the same for a while. The last two tests are about setting up the light's own music
 * modes and about a microphone that can't be used.
 */
import { expect, test } from 'vitest';
import { pause } from '../app/base/waiting';
import { sceneStrip, tarnelStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { choose, openLight, press } from './openLight';
import { openPageOf } from './openPageOf';
import { says } from './says';
import { touchable } from './touchable';

/**
 * Each sound is the list of arguments of one command, with one level per band: sound[12] is the
 * level of band 12, counted from 0.
 */
const soundsOf = ({ received }: VirtualController) =>
  received.filter(({ command }) => command === 'sendSpectrum').map(({ args }) => args);

/** Waits for a while in which the light has got no sound. */
async function isQuiet(light: VirtualController): Promise<void> {
  // Each try compares the counts before and after the pause. If 4 sounds came in between, it gives
  // 4 and the next try begins; the first pause without any ends the wait. So sounds that were
  // still on their way don't fail the test.
  await expect
    .poll(async () => {
      const before = soundsOf(light).length;
      await pause(300);
      return soundsOf(light).length - before;
    })
    .toBe(0);
}

/** Where each of the two tones of the test's microphone is heard. */
const LOW_BAND = 2;
const HIGH_BAND = 12;

test('a light follows the microphone, always alike, for as long as its music page is shown', async () => {
  const { page, light, gets } = await openLight(tarnelStrip({ name: 'Shelf' }));
  await page.context().grantPermissions(['microphone']);
  await press(page, 'Music');
  await gets(['setLfxMode', 5, 1]);
  await press(page, 'Phone Microphone');
  // Only the low band is looked at here, whatever the others hold, while the high tone below must
  // be alone in its sound.
  const low = () => soundsOf(light).filter((sound) => sound[LOW_BAND] === 249);
  // Where the tones meet, and when a busy machine leaves a gap, others are heard for a moment.
  const pureHigh = () =>
    soundsOf(light).filter((sound) =>
      sound.every((level, band) => level === (band === HIGH_BAND ? 253 : 0)),
    );
  await expect.poll(() => pureHigh().length).toBeGreaterThan(5);
  await expect.poll(() => low().length).toBeGreaterThan(5);

  await press(page, 'Dynamic');
  await isQuiet(light);
  const before = soundsOf(light).length;
  // No source is chosen again: coming back to the page must be enough for the sounds to go on.
  await press(page, 'Music');
  await expect.poll(() => soundsOf(light).length).toBeGreaterThan(before);
  await press(page, 'Turn off');
  await isQuiet(light);
});

test('a light follows the music that the phone plays', async () => {
  const { page, light } = await openLight(sceneStrip({ name: 'Bedroom' }), 'radio');
  await press(page, 'Music');
  await press(page, 'Music player');
  await press(page, 'Play');
  await expect.poll(() => soundsOf(light).length).toBeGreaterThan(5);
  await press(page, 'Pause');
  await isQuiet(light);
  await press(page, 'Next track');
  await page.getByText('The Celebrated Minuet').waitFor();
  // Counted only after the pause has taken effect and the new title is shown, so the sounds that
  // follow belong to the next track, which has to play without another tap.
  const before = soundsOf(light).length;
  await expect.poll(() => soundsOf(light).length).toBeGreaterThan(before + 5);
  await press(page, 'In-built microphone');
  // The whole history is compared, so a source that is sent twice fails the test just like one
  // that isn't sent.
  await expect
    .poll(() => light.receivedOf('setSoundSource').map(({ args }) => args))
    .toEqual([[1], [0]]);
  await isQuiet(light);
});

test('music of the phone joins the playlist, and is still there the next time', async () => {
  const light = tarnelStrip({ name: 'Shelf' });
  const { page, reload } = await openLight(light);
  const openPlaylist = async () => {
    await press(page, 'Music');
    await press(page, 'Music player');
    await press(page, 'My playlist');
  };
  // The attribute only has to be there, whatever its value, so songs that aren't playing are
  // counted too.
  const titles = () => page.getByRole('listitem').locator('[aria-current]').allInnerTexts();
  await openPlaylist();
  await press(page, 'Add');
  const files = page.locator('input[type=file]');
  // Both files are chosen at once: the one that is refused must not keep the other from the
  // playlist, where it is called “microphone” after its file.
  await says(page, '“package.json” can’t be played', () =>
    files.setInputFiles(['.cache/microphone.wav', 'package.json']),
  );
  // A single byte is no song, yet the file gets onto the playlist. What is wrong with it shows
  // only when it is played.
  await files.setInputFiles({ name: 'Cut.mp3', mimeType: 'audio/mpeg', buffer: Buffer.of(1) });
  await page.getByText('Cut').waitFor();
  // These taps take the two songs off the playlist. Once “Cut” is deleted too, “microphone” and
  // “Hold on a Sec” are the 2 that remain.
  for (const name of ['The Celebrated Minuet', 'Wakka Wakka']) {
    await page.getByRole('button', { name }).and(touchable(page)).click();
  }
  await press(page, 'OK');
  await page.getByRole('listitem').getByText('Cut').click();
  await page.getByRole('listitem').getByText('“Cut” can’t be played').waitFor();
  await press(page, 'Delete: Cut');
  await expect.poll(async () => (await titles()).length).toBe(2);

  await reload();
  await openPageOf(page, light);
  await openPlaylist();
  // Its high tone lasts a second, in which a busy machine may leave gaps.
  await press(page, 'List Loop');
  await page.getByRole('listitem').getByText('microphone').click();
  await expect.poll(() => soundsOf(light).some((sound) => sound[HIGH_BAND] === 253)).toBe(true);
  await press(page, 'Delete: Hold on a Sec');
  await says(page, 'At least one song must stay on the playlist', () =>
    press(page, 'Delete: microphone'),
  );
  expect(await titles()).toHaveLength(1);

  // The row that slid to show its button is seen whole again when the focus goes on.
  const row = page.getByRole('listitem').and(touchable(page));
  const slid = () => row.evaluate(({ scrollLeft }) => scrollLeft);
  expect(await slid()).toBeGreaterThan(0);
  await page.keyboard.press('Tab');
  await expect.poll(slid).toBe(0);
});

test('people make up what a light does with music, once it knows how its pixels lie', async () => {
  const { page, light, gets } = await openLight(tarnelStrip({ name: 'Shelf', model: 79 }));
  await press(page, 'Music');
  await choose(page, 'Matrix');
  await press(page, 'OK');
  // The first argument of setMusicType follows the chosen layout: 1 for the matrix here, 0 for the
  // strip further down.
  await gets(['setLfxMode', 5, 1], ['setMusicType', 1, 16, 16, 0], ['setLfxMode', 5, 1]);
  await press(page, 'Next effect');
  await press(page, 'Edit the music mode');
  await choose(page, 'Pattern 5');
  await gets(['setLfxMode', 5, 2], ['setMatrixMusicMode', 2, 5]);
  // Effects count from 1 in the command but from 0 in this list: setMatrixMusicMode with 2 and 5
  // changes the entry at index 1 to 5 and leaves the other four at 1.
  expect(light.config.behavior?.musicConfig.matrixModes.map(({ mode }) => mode)).toEqual([
    1, 5, 1, 1, 1,
  ]);

  await press(page, 'Back');
  // Leaves the music page, so that the settings are opened from another tab.
  await press(page, 'Solid');
  await press(page, 'Settings');
  const layout = page.getByRole('button', { name: 'Music layout' }).and(touchable(page));
  await layout.click();
  await choose(page, 'Strip');
  await press(page, 'Save');
  await gets(['setMusicType', 0, 16, 16, 0], ['setLfxMode', 5, 1]);
  // The settings are there again: the page above them closes a moment after the light has all.
  await layout.waitFor();
  await press(page, 'Back');
  // What was just set up is in sight, whichever tab was.
  await press(page, 'Edit the music mode');
  await choose(page, 'Pixel count');
  await press(page, 'More pixels');
  await gets(['updateStripMusicSegment', 1, 0, 0, 61, 1, 1, 3, 255, 0, 0]);
});

test('whoever keeps the microphone from the app is told what helps', async () => {
  const { page } = await openLight(tarnelStrip({ name: 'Shelf' }));
  // The page isn't loaded again after this, so the refusal also holds for the first “Retry”.
  await page.evaluate(() => {
    MediaDevices.prototype.getUserMedia = async () => {
      throw new DOMException('', 'NotAllowedError');
    };
  });
  await press(page, 'Music');
  await press(page, 'Phone Microphone');
  await press(page, 'OK');
  await page.getByText('Allow the microphone for this page').waitFor();
  await press(page, 'Retry');
  await press(page, 'Got it');
  // Browsers leave mediaDevices undefined on pages that weren't loaded securely, which calls for
  // other advice than a refusal.
  await page.evaluate(() => Object.defineProperty(navigator, 'mediaDevices', { value: undefined }));
  await press(page, 'Retry');
  await page.getByRole('button', { name: 'Open securely' }).waitFor();
});
