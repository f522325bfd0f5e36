/*
 * Draws a document every 40 ms on a fake clock and counts the different frames, with the drawing
 * job called directly instead of through a worker.
 */
import { expect, test, vi } from 'vitest';
import { newAnimation } from '../../../panel/animations/animations';
import { newDocument } from '../../../panel/documents/EffectDocument';
import { drawnBeside, hearForFrames } from './drawnBeside';

vi.mock('../workshop', async () => {
  const { jobs } = await import('../jobs');
  return { liveWorkshop: { do: async (_: 'frame', order: never) => jobs.frame(order) } };
});

test('bars on a panel stand at what was heard, and dance by themselves once it is quiet', async () => {
  vi.useFakeTimers();
  const size = { width: 16, height: 32 };
  const bars = newDocument('musical', newAnimation('Spectrum Histogram'));
  const frames = drawnBeside(bars, size, 'live');
  const looksIn = async (ms: number) => {
    const looks = new Set<string>();
    for (let passed = 0; passed < ms; passed += 40) {
      const pixels = new Uint8Array(size.width * size.height * 3);
      await frames.draw(0, pixels);
      looks.add(pixels.join());
      vi.advanceTimersByTime(40);
    }
    return looks.size;
  };
  // Only the next order carries this sound, since draw clears it after building the order; later
  // frames depend on what the job keeps.
  hearForFrames(Array.from({ length: 16 }, () => 48));
  // Seven frames, from 0 to 240 ms, all alike.
  expect(await looksIn(280)).toBe(1);
  await looksIn(100);
  expect(await looksIn(2000)).toBeGreaterThan(5);
  vi.useRealTimers();
});
