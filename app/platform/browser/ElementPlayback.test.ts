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

const load = (duration: number) => {
  vi.stubGlobal('Audio', LoadedAudio.bind(undefined, duration));
  const playback = new ElementPlayback(vi.fn(), { onSpectrum: vi.fn(), onEvent: vi.fn() });
  return playback.load(new Blob(), new AbortController().signal);
};

test('a file without any sound can’t be played; one may not tell how long it is', async () => {
  expect(await load(2)).toBe(2000);
  expect(await load(Number.POSITIVE_INFINITY)).toBe(0);
  await expect(load(0)).rejects.toThrow('No sound');
});
