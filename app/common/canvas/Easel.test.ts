import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Easel, type Picture } from './Easel';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const canvas = () => {
  const context = { setTransform: vi.fn(), clearRect: vi.fn(), canvas: { width: 0, height: 0 } };
  return { getContext: () => context } as unknown as HTMLCanvasElement;
};

test('only what moves or has changed is drawn, and no clock runs for the rest', () => {
  const paint = vi.fn();
  const easel = new Easel({ any: { paint } });
  const picture: Picture = {
    drawing: 'any',
    settings: 'still',
    size: { width: 10, height: 10 },
    ratio: 1,
    isMoving: false,
  };
  const drawnIn = (ms: number) => {
    paint.mockClear();
    vi.advanceTimersByTime(ms);
    return paint.mock.calls.map(([, , settings]) => settings);
  };

  easel.take({ id: 1, canvas: canvas(), picture });
  easel.take({ id: 2, canvas: canvas(), picture: { ...picture, settings: 'moving' } });
  expect(drawnIn(1000)).toEqual(['still', 'moving']);
  expect(vi.getTimerCount()).toBe(0);

  easel.take({ id: 2, picture: { ...picture, settings: 'moving', isMoving: true } });
  const frames = drawnIn(1000);
  expect(new Set(frames)).toEqual(new Set(['moving']));
  expect(frames.length).toBeGreaterThan(25);
  expect(frames.length).toBeLessThanOrEqual(31);

  easel.take({ id: 2 });
  drawnIn(100);
  expect(vi.getTimerCount()).toBe(0);
  // Somebody who has just gone may still say something.
  easel.take({ id: 2, picture });
  expect(drawnIn(100)).toEqual([]);
});
