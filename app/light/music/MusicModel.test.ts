/*
 * Tests how music reaches a light: from the phone's microphone, from its audio player or from the
 * light's own microphone. Each simulated phone gets its own sound, track library and page
 * visibility around one music model, while the light is a virtual strip that records the commands
 * it receives. Tests choose a source, hide or show the page, feed spectra into the open
 * microphones, and compare the strip's record with what the model says. For several phones, the
 * locks live at one shared host, which decides whom the light follows. Time is real here, so
 * results are polled, and short pauses are used where nothing may happen.
 */
import { observable, runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { SharedLocks } from '../../../host/SharedLocks';
import {
  MemoryDatabases,
  MemoryFiles,
  MemoryPreferences,
  phoneWithLocks,
} from '../../../tests/testPlatform';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { pause } from '../../base/waiting';
import { confirmPermissionRationale } from '../../common/dialog/microphonePrompts';
import type { OperationMode } from '../../device/enumerations';
import { home } from '../../device/session/sessionFixture';
import { MicrophoneException } from '../../platform/Sound';
import { Lifetime } from '../../shell/Lifetime';
import type { Navigator } from '../../shell/Navigator';
import { LocalStore } from '../../store/LocalStore';
import { openGroup } from '../groupFixture';
import type { Light } from '../Light';
import { lightOf } from '../lightOf';
import { MusicModel } from './MusicModel';
import { SilentSound } from './soundFixture';
import { TrackFiles } from './tracks/TrackFiles';
import { TrackLibrary } from './tracks/TrackLibrary';

// No real dialog appears. The question about the microphone gives undefined unless a test sets an
// answer for it.
vi.mock('../../common/dialog/microphonePrompts', () => ({
  confirmPermissionRationale: vi.fn(),
  showPermissionSettingsPrompt: vi.fn(),
}));

async function open() {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await controller.connect();
  return { strip, ...openOn(lightOf({ kind: 'single', controller })) };
}

/** The page of one phone. */
function openOn(light: Light, phone = phoneWithLocks()) {
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const sound = new SilentSound();
  // Observable, so that hiding or showing the page sets off whatever in the model depends on
  // isShown.
  const page = observable({ onTop: true });
  const library = new TrackLibrary(
    new LocalStore(new MemoryDatabases()),
    new TrackFiles(new MemoryFiles()),
  );
  // Any track is read as this small blob, so the player can prepare a song without a stored file.
  vi.spyOn(library, 'read').mockResolvedValue(new Blob(['song']));
  const show = (onTop: boolean) =>
    runInAction(() => {
      page.onTop = onTop;
    });
  const music = new MusicModel({
    light,
    locks: phone.locks,
    sound,
    library,
    navigator: { open: async () => undefined } as unknown as Navigator,
    // Passed as a function and not as a value, so that each call reads the current state.
    isShown: () => page.onTop,
    lifetime,
  });
  return { sound, music, show };
}

test('the microphone is open while the page is shown and the light is on, driven by nobody else', async () => {
  const { sound, music, show } = await open();
  await music.choose('phoneMicrophone');
  await expect.poll(() => music.phone.isListening).toBe(true);
  // Writes the mode straight into the configuration, as if the light had reported that something
  // else drives it.
  const drive = (mode: OperationMode) =>
    runInAction(() => {
      for (const { config } of music.light.devices) config.operationMode = mode;
    });
  // The steps build on each other: each one that ends at 0 is undone by the next, which has to
  // open the microphone again.
  for (const [turn, count] of [
    [() => show(false), 0],
    [() => show(true), 1],
    [() => drive('pc'), 0],
    [() => drive('regular'), 1],
    [() => void music.light.change((device) => device.turnOnOff(false)), 0],
    [() => void music.light.change((device) => device.turnOnOff(true)), 1],
  ] as const) {
    turn();
    // Opening takes a moment, so the count is polled rather than read right after the step.
    await expect.poll(() => sound.microphones.size).toBe(count);
  }
});

test('the others of a group go on with the music when one of them is switched off by itself', async () => {
  const lights = [tarnelStrip(), tarnelStrip()] as const;
  const { light, members } = await openGroup(lights);
  const { sound, music } = openOn(light);
  await music.choose('phoneMicrophone');
  await expect.poll(() => sound.microphones.size).toBe(1);
  const switchOff = (member?: (typeof members)[number]) => member?.operations.turnOnOff(false);
  await switchOff(members[0]);
  const heard = () => {
    // Each look feeds a spectrum of 16 bands first. Polling thus keeps the music going until some
    // of it reaches the second light.
    for (const { onSpectrum } of sound.microphones) onSpectrum(Array(16).fill(90));
    return lights[1].receivedOf('sendSpectrum').length;
  };
  await expect.poll(heard).toBeGreaterThan(0);
  await switchOff(members[1]);
  // With the last light off, nobody is left to hear for. There is no polling here: the microphone
  // must be closed by the time the switching is done.
  expect(sound.microphones.size).toBe(0);
});

test('a light without a microphone keeps following the phone when others of its group hear by themselves', async () => {
  const lights = [tarnelStrip(), tarnelStrip({ model: 68 })] as const;
  const { music } = openOn((await openGroup(lights)).light);
  await music.choose('phoneMicrophone');
  await music.choose('inbuiltMicrophone');
  // Source 2 is the phone and 0 the light's own microphone. The first strip gets 2 and then 0. The
  // second, model 68, gets the 2 alone and so stays with the phone.
  const sources = lights.map((light) => light.receivedOf('setSoundSource').map(({ args }) => args));
  expect(sources).toEqual([[[2], [0]], [[2]]]);
});

test('a microphone that opens late, for something that is over, is closed again', async () => {
  const { sound, music, show } = await open();
  let answer: (value?: unknown) => void = () => undefined;
  // Holds back every opening of the microphone until the test calls answer.
  sound.gate = new Promise((resolve) => {
    answer = resolve;
  });
  // By the end, the source has changed twice and the page is hidden, so whatever the gate lets
  // through now comes too late.
  await music.choose('phoneMicrophone');
  await music.choose('inbuiltMicrophone');
  await music.choose('phoneMicrophone');
  show(false);
  answer();
  await sound.gate;
  // That something doesn't happen can't be polled for, so a late opening gets 20 ms to show
  // itself.
  await pause(20);
  expect([sound.microphones.size, music.phone.isListening]).toEqual([0, false]);
});

test('what the microphone is for is asked once, also when the light is away meanwhile', async () => {
  const { sound, music, show } = await open();
  sound.permission = 'toBeAsked';
  let agree: (isAgreed: boolean) => void = () => undefined;
  // The question stays open until agree is called, which leaves time to hide the page and show it
  // again.
  vi.mocked(confirmPermissionRationale).mockReturnValue(
    new Promise((resolve) => {
      agree = resolve;
    }),
  );
  await music.choose('phoneMicrophone');
  // Coming back finds the question still unanswered. It must be waited for, not put a second time.
  show(false);
  show(true);
  await pause(20);
  agree(true);
  await expect.poll(() => music.phone.isListening).toBe(true);
  expect(confirmPermissionRationale).toHaveBeenCalledTimes(1);
});

test('a microphone that is pulled out is told of, and tried again without a word to the light', async () => {
  const { strip, sound, music } = await open();
  await music.choose('phoneMicrophone');
  await expect.poll(() => sound.microphones.size).toBe(1);
  for (const events of sound.microphones) events.onLost();
  expect(music.phone.problem).toBe('lost');
  // Choosing the source that is already set is how the user tries again. The light follows the
  // phone already, so it gets no second command, as the last line checks.
  await music.choose('phoneMicrophone');
  await expect.poll(() => music.phone.problem).toBeUndefined();
  expect(strip.receivedOf('setSoundSource')).toHaveLength(1);
});

test('a track goes on after another page only if it was playing, and waits for the user at first', async () => {
  const { music, show } = await open();
  await music.choose('audioPlayer');
  await expect.poll(() => music.phone.player?.state).toBe('prepared');
  show(false);
  show(true);
  // The song was prepared but never begun, so there is nothing to take up again.
  expect(music.phone.player?.isPlaying).toBe(false);
  await music.phone.player?.play();
  // Hiding the page normally pauses the song. While something is opened beside it, the song goes
  // on, until that is over.
  await music.phone.openBeside(async () => {
    show(false);
    expect(music.phone.player?.isPlaying).toBe(true);
    show(true);
  });
  // The same hiding, now outside openBeside, does pause. Showing the page resumes the song, as it
  // was playing before.
  show(false);
  expect(music.phone.player?.isPlaying).toBe(false);
  show(true);
  await expect.poll(() => music.phone.player?.isPlaying).toBe(true);

  // The next one is still loading then.
  void music.phone.player?.next();
  show(false);
  // The next song finishes loading behind the hidden page. It may get ready but not start until
  // the page is back.
  await expect.poll(() => music.phone.player?.state).toBe('prepared');
  await pause(20);
  expect(music.phone.player?.isPlaying).toBe(false);
  show(true);
  await expect.poll(() => music.phone.player?.isPlaying).toBe(true);

  // Another source ends the song for good: unlike hiding the page, it leaves nothing to resume
  // when the player is chosen again.
  await music.choose('inbuiltMicrophone');
  expect(music.phone.player?.isPlaying).toBe(false);
  await music.choose('audioPlayer');
  expect(music.phone.player?.isPlaying).toBe(false);

  // Somebody else chooses another source meanwhile.
  await music.phone.player?.play();
  show(false);
  // The source changes through the light and not through the model, and while the page is hidden,
  // so the wish to resume has to be dropped from there, too.
  await music.light.change((device) => device.setSoundSource('inbuiltMicrophone'));
  show(true);
  await music.choose('audioPlayer');
  await pause(20);
  expect(music.phone.player?.isPlaying).toBe(false);
});

test('a song that is begun while the light is off ends with its page, too', async () => {
  const { music, show } = await open();
  await music.choose('audioPlayer');
  await expect.poll(() => music.phone.player?.state).toBe('prepared');
  // The light being off doesn't close the player, so a song can still be begun. It then has to
  // obey the page like any other.
  await music.light.change((device) => device.turnOnOff(false));
  // The playlist is still open then.
  await music.phone.player?.play();
  expect(music.phone.player?.isPlaying).toBe(true);
  show(false);
  expect(music.phone.player?.isPlaying).toBe(false);
});

test('a light out of reach for the sound of the phone listens to its own microphone, unless it is back at once', async () => {
  const { strip, music, show } = await open();
  await music.choose('phoneMicrophone');
  const reachOver = (kind: 'lan' | 'remote') =>
    runInAction(() => {
      for (const device of music.light.devices) device.linkKind = kind;
    });
  reachOver('remote');
  // Only 50 ms out of reach: the source must not change over such a short gap.
  await pause(50);
  reachOver('lan');
  expect(music.source).toBe('phoneMicrophone');
  // This time the light is still remote when the page is shown again, so it is told to use its own
  // microphone, source 0.
  show(false);
  reachOver('remote');
  show(true);
  await expect.poll(() => strip.receivedOf('setSoundSource').at(-1)?.args).toEqual([0]);
  expect(music.source).toBe('inbuiltMicrophone');
});

/** Phones that have the same light open, at one host. */
function household() {
  const strip = tarnelStrip();
  const { find } = home();
  // The one host all phones of the household share. With a host each, they would not learn of one
  // another.
  const host = new SharedLocks(new MemoryPreferences());
  // The level serves as the phone's signature: it fills the spectra the phone sends, so the
  // strip's record shows who was heard.
  const open = async (level = 0) => {
    const controller = await find(strip);
    await controller.connect();
    const phone = phoneWithLocks(host);
    const light = lightOf({ kind: 'single', controller });
    return { level, controller, ...phone, ...openOn(light, phone) };
  };
  return { strip, open };
}

test('of several phones, a light follows the one that began last, and another when that has gone', async () => {
  const { strip, open } = household();
  const [anna, ben, cleo] = [await open(50), await open(100), await open(150)];
  const phones = [anna, ben, cleo];
  /** Whom the light hears in a while in which all of them hear something. */
  const heard = async () => {
    // Only commands received after this point count, so the phone that was followed before doesn't
    // show up in the result.
    const before = strip.receivedOf('sendSpectrum').length;
    const hear = () => {
      for (const { sound, level } of phones) {
        for (const events of sound.microphones) events.onSpectrum(Array(16).fill(level));
      }
      return strip.receivedOf('sendSpectrum').slice(before);
    };
    // Several spectra are awaited, not just one. If two phones were sending at the same time, both
    // levels would be in the set.
    await expect.poll(() => hear().length).toBeGreaterThan(4);
    return new Set(hear().map(({ args }) => args[0]));
  };
  // Pages are shown at first. All are hidden before the phones begin, one by one, in a known
  // order.
  for (const { show } of phones) show(false);
  /** Which phones say that the light follows another. */
  const taken = () => phones.filter(({ music }) => music.isTaken).map(({ level }) => level);
  for (const { music, show, sound, level } of phones) {
    show(true);
    await music.choose('phoneMicrophone');
    await expect.poll(() => sound.microphones.size).toBe(1);
    await expect.poll(heard).toEqual(new Set([level]));
  }
  expect(taken()).toEqual([anna.level, ben.level]);
  // Phones that were overtaken have closed their microphones, though their pages are still shown.
  expect(phones.map(({ sound }) => sound.microphones.size)).toEqual([0, 0, 1]);
  // Anna's source is the phone's microphone already; choosing it once more claims the light again.
  // Cleo does the same below with takeBack.
  await anna.music.choose('phoneMicrophone');
  await expect.poll(heard).toEqual(new Set([anna.level]));
  expect(taken()).toEqual([ben.level, cleo.level]);
  cleo.music.takeBack();
  await expect.poll(heard).toEqual(new Set([cleo.level]));
  cleo.show(false);
  // Cleo has gone and two phones could follow. Which of them does is left open; it just has to be
  // exactly one.
  await expect.poll(async () => (await heard()).size).toBe(1);
  // Without a word: its page was closed.
  ben.go();
  ben.show(false);
  await expect.poll(heard).toEqual(new Set([anna.level]));
  expect(anna.music.isTaken).toBe(false);
});

test('who only looks at a light that follows another phone doesn’t take it', async () => {
  const { open } = household();
  const anna = await open();
  await anna.music.choose('phoneMicrophone');
  await expect.poll(() => anna.sound.microphones.size).toBe(1);
  // Set on the prototype after Anna's microphone is open, so that it records just what Ben's page
  // asks for.
  const asked = vi.spyOn(SilentSound.prototype, 'microphonePermission');
  const ben = await open();
  // Coming back to the page is no choice either, so it must not claim the light any more than
  // opening it did.
  for (const isShown of [false, true]) ben.show(isShown);
  await pause(50);
  expect(asked, 'Ben is told what the microphone is for').not.toHaveBeenCalled();
  expect([anna, ben].map(({ sound }) => sound.microphones.size)).toEqual([1, 0]);
  expect([anna, ben].map(({ music }) => music.isTaken)).toEqual([false, true]);
});

test('a song stops when the light follows that of another phone, and takes the light back', async () => {
  const { open } = household();
  const [anna, ben] = [await open(), await open()];
  for (const { music } of [anna, ben]) {
    await music.choose('audioPlayer');
    await expect.poll(() => music.phone.player?.state).toBe('prepared');
  }
  const play = async ({ music, sound }: typeof anna) => {
    await music.phone.player?.play();
    // A song counts for the light once its sound arrives, so some is emitted before looking at who
    // is still playing.
    sound.playback.sounds.emit(Array(16).fill(200));
    return [anna, ben].map((phone) => phone.music.phone.player?.isPlaying);
  };
  expect(await play(anna)).toEqual([true, false]);
  expect(await play(ben)).toEqual([false, true]);
  // Anna plays a second time, which shows that having lost the light once doesn't keep a phone
  // from taking it back.
  expect(await play(anna)).toEqual([true, false]);
});

test('a phone with the same page open listens only if the one that chose the microphone may not', async () => {
  const { strip, open } = household();
  const [anna, ben] = [await open(), await open()];
  let refuse: (problem: MicrophoneException) => void = () => undefined;
  // Ben's microphone neither opens nor fails until refuse is called, so he holds the light without
  // being able to hear.
  ben.sound.gate = new Promise((_, reject) => {
    refuse = reject;
  });
  await ben.music.choose('phoneMicrophone');
  await expect.poll(() => strip.receivedOf('setSoundSource')).toHaveLength(1);
  // Anna learns of the new source by reading the light's configuration. Her page then shows the
  // microphone as chosen, but taken by another phone.
  await anna.controller.readConfiguration();
  expect([anna.music.source, anna.music.isTaken]).toEqual(['phoneMicrophone', true]);
  // Ben has to give the light up when his microphone is refused. Only then does Anna's, on the
  // same source, step in without her choosing anything.
  refuse(new MicrophoneException('refused'));
  await expect.poll(() => anna.music.phone.isListening).toBe(true);
  expect(ben.music.phone.problem).toBe('refused');
});
