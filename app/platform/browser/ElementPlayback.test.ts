/*
 * Checks which events a playback passes on, and what length it reports for a file, with a fake
 * audio element in place of the browser's. The fake reports its metadata in a microtask after
 * `load`, by when the playback has set its handler. No test starts playing, so the audio graph can
 * be a bare mock.
 */
import { expect, test, vi } from 'vitest';
import { ElementPlayback } from './ElementPlayback';

class LoadedAudio extends EventTarget {
  onloadedmetadata = () => undefined;
  readonly duration: number;

  constructor(duration: number) {
    super();
    this.duration = duration;
  }

  load() {
    queueMicrotask(() => this.onloadedmetadata());
  }

  pause() {}
  removeAttribute() {}
}

test('the music pauses when somebody stops it, and not between two songs', () => {
  const element = Object.assign(new LoadedAudio(2), { ended: false });
  // A constructor that returns an object yields that object, so the test holds the very element
  // that the playback listens to.
  vi.stubGlobal(
    'Audio',
    vi.fn(function create() {
      return element;
    }),
  );
  const onEvent = vi.fn();
  new ElementPlayback(vi.fn(), { onSpectrum: vi.fn(), onEvent });
  element.dispatchEvent(new Event('pause'));
  element.ended = true;
  for (const event of ['pause', 'ended']) element.dispatchEvent(new Event(event));
  expect(onEvent.mock.calls).toEqual([['paused'], ['completed']]);
});

const load = (duration: number) => {
  // Binding fills in the duration, since the playback calls `new Audio()` without arguments.
  vi.stubGlobal('Audio', LoadedAudio.bind(undefined, duration));
  const playback = new ElementPlayback(vi.fn(), { onSpectrum: vi.fn(), onEvent: vi.fn() });
  return playback.load(new Blob(), new AbortController().signal);
};

test('a file without any sound can’t be played; one may not tell how long it is', async () => {
  expect(await load(2)).toBe(2000);
  // An endless duration means the length is unknown, which is told as 0; a real duration of 0
  // rejects instead.
  expect(await load(Number.POSITIVE_INFINITY)).toBe(0);
  await expect(load(0)).rejects.toThrow('No sound');
});
