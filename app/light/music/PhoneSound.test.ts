/*
 * Checks that PhoneSound works without a light, from three observable values and a callback.
 * Changing the values is all the test does to start and stop the sound; what follows is
 * asynchronous and therefore polled.
 */
import { observable, runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { MemoryDatabases, MemoryFiles } from '../../../tests/testPlatform';
import type { SoundSourceType } from '../../device/enumerations';
import { Lifetime } from '../../shell/Lifetime';
import type { Navigator } from '../../shell/Navigator';
import { LocalStore } from '../../store/LocalStore';
import { PhoneSound } from './PhoneSound';
import { SilentSound } from './soundFixture';
import { TrackFiles } from './tracks/TrackFiles';
import { TrackLibrary } from './tracks/TrackLibrary';

test('frames that are drawn to the music get its sound without a light that plays music', async () => {
  const sound = new SilentSound();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const editor = observable({
    source: 'phoneMicrophone' as SoundSourceType,
    isShown: true,
    isDrawing: false,
  });
  const drawFrame = vi.fn();
  const phone = new PhoneSound({
    sound,
    library: new TrackLibrary(
      new LocalStore(new MemoryDatabases()),
      new TrackFiles(new MemoryFiles()),
    ),
    navigator: { open: async () => undefined } as unknown as Navigator,
    // Functions rather than values, since PhoneSound's reactions must read the observable anew to
    // notice a change.
    source: () => editor.source,
    isShown: () => editor.isShown,
    isFollowed: () => editor.isDrawing,
    onSpectrum: drawFrame,
    lifetime,
  });
  // The page is shown, but nothing moves with the sound yet, so the microphone stays closed.
  expect(phone.isActive).toBe(false);
  runInAction(() => {
    editor.isDrawing = true;
  });
  await expect.poll(() => sound.microphones.size).toBe(1);
  for (const { onSpectrum } of sound.microphones) onSpectrum([40, 90, 0]);
  expect(drawFrame).toHaveBeenCalledExactlyOnceWith([40, 90, 0]);

  runInAction(() => {
    // A change of source ends the use of the microphone before the player's begins, so both must
    // not be open together.
    editor.source = 'audioPlayer';
  });
  await expect.poll(() => phone.player).toBeDefined();
  expect(sound.microphones.size).toBe(0);
});
