/*
 * Gives an Easel orders as the page would and judges it mostly by the calls that reach a mocked
 * `paint`. An order only asks for a next frame, so nothing is painted until a test moves the fake
 * clock on. The first order for an id brings the canvas, and later ones find the picture by that
 * id alone. Each test has its own Easel, so ids can be used again.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Easel, type Picture } from './Easel';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The same context comes back from each `getContext`, so a test can look later at what was done to
 * it. The `EventTarget` is real because the Easel listens there for `contextrestored`.
 */
const canvas = () => {
  const context = { setTransform: vi.fn(), clearRect: vi.fn(), canvas: { width: 0, height: 0 } };
  return Object.assign(new EventTarget(), {
    getContext: () => context,
  }) as unknown as HTMLCanvasElement;
};

const picture: Picture = {
  drawing: 'any',
  settings: 'still',
  size: { width: 10, height: 10 },
  ratio: 1,
  isMoving: false,
};

test('only what moves or has changed is drawn, and no clock runs for the rest', () => {
  const paint = vi.fn();
  const easel = new Easel({ any: { paint } }, vi.fn());
  const drawnIn = (ms: number) => {
    paint.mockClear();
    vi.advanceTimersByTime(ms);
    return paint.mock.calls.map(([, , settings]) => settings);
  };

  easel.take({ id: 1, canvas: canvas(), change: { to: picture } });
  const second = canvas();
  easel.take({ id: 2, canvas: second, change: { to: { ...picture, settings: 'moving' } } });
  expect(drawnIn(1000)).toEqual(['still', 'moving']);
  expect(vi.getTimerCount()).toBe(0);

  easel.take({ id: 2, change: { to: { ...picture, settings: 'moving', isMoving: true } } });
  const frames = drawnIn(1000);
  expect(new Set(frames)).toEqual(new Set(['moving']));
  // At 1000 / 30 ms a frame, about 30 fit into the second. Frames that come every 16 ms are used
  // every other time, at 32 ms, which makes up to 31.
  expect(frames.length).toBeGreaterThan(25);
  expect(frames.length).toBeLessThanOrEqual(31);

  easel.take({ id: 2 });
  // Taking a picture away doesn't cancel the frame already asked for: it has to run out before the
  // count of timers can be 0.
  drawnIn(100);
  expect(vi.getTimerCount()).toBe(0);
  // A phone has little memory for canvases: what is left of this one is a frame of one pixel.
  const left = second.getContext('2d');
  expect(left?.canvas).toMatchObject({ width: 1, height: 1 });
  expect(left?.clearRect).toHaveBeenLastCalledWith(0, 0, 1, 1);
  // Somebody who has just gone may still say something.
  easel.take({ id: 2, change: { to: picture } });
  // Its id is forgotten and the order brings no canvas, so there is nothing to draw on.
  expect(drawnIn(100)).toEqual([]);
});

test('a worker that gets no frames from its browser draws all the same', () => {
  // Takes the callback and never calls it, which leaves only the 50 ms timer: about 20 frames in a
  // second.
  vi.stubGlobal('requestAnimationFrame', vi.fn());
  vi.stubGlobal('cancelAnimationFrame', vi.fn());
  onTestFinished(() => void vi.unstubAllGlobals());
  const paint = vi.fn();
  new Easel({ any: { paint } }, vi.fn()).take({
    id: 1,
    canvas: canvas(),
    change: { to: { ...picture, isMoving: true } },
  });
  vi.advanceTimersByTime(1000);
  expect(paint.mock.calls.length).toBeGreaterThan(15);
});

test('what a phone has taken from an app that wasn’t seen is drawn again', () => {
  const paint = vi.fn();
  // The version stays equal, so the second painting can only come from the picture being marked as
  // not drawn.
  const easel = new Easel({ any: { paint, version: () => 'as before' } }, vi.fn());
  const taken = canvas();
  easel.take({ id: 1, canvas: taken, change: { to: picture } });
  vi.advanceTimersByTime(1000);
  taken.dispatchEvent(new Event('contextrestored'));
  vi.advanceTimersByTime(1000);
  expect(paint).toHaveBeenCalledTimes(2);
});

test('what moves is painted only when it looks different, and always when it is newly ordered', () => {
  const paint = vi.fn();
  const easel = new Easel({ any: { paint, version: (_, time) => Math.floor(time) } }, vi.fn());
  vi.setSystemTime(0);
  easel.take({ id: 1, canvas: canvas(), change: { to: { ...picture, isMoving: true } } });
  vi.advanceTimersByTime(3500);
  expect(paint.mock.calls.length).toBeGreaterThanOrEqual(4);
  expect(paint.mock.calls.length).toBeLessThanOrEqual(5);

  paint.mockClear();
  easel.take({ id: 1, change: { to: { ...picture, ratio: 2, isMoving: true } } });
  vi.advanceTimersByTime(50);
  // The order has it painted whatever its version; the frames after it find the same version and
  // skip.
  expect(paint).toHaveBeenCalledTimes(1);
});

test('a picture that can’t be drawn is told of once, and doesn’t stop the others', () => {
  const tell = vi.fn();
  const paint = vi.fn((_context, _size, settings) => {
    if (settings === 'broken') throw new Error('No such layer');
  });
  const easel = new Easel({ any: { paint } }, tell);
  const moving = { ...picture, isMoving: true };
  easel.take({ id: 1, canvas: canvas(), change: { to: { ...moving, settings: 'broken' } } });
  easel.take({ id: 2, canvas: canvas(), change: { to: moving } });
  vi.advanceTimersByTime(1000);
  expect(paint.mock.calls.length).toBeGreaterThan(25);
  // A broken picture is left out of the moving frames, so it can't fail 30 times a second.
  expect(tell).toHaveBeenCalledOnce();

  paint.mockClear();
  // With the other picture gone, the paintings counted below can only be those of the mended one.
  easel.take({ id: 2 });
  easel.take({ id: 1, change: { to: moving } });
  vi.advanceTimersByTime(1000);
  expect(paint.mock.calls.length).toBeGreaterThan(25);
});

test('a picture whose code comes late is drawn once it is there', async () => {
  const paint = vi.fn();
  const load = vi.fn(async () => ({ paint }));
  const easel = new Easel({ any: { load } }, vi.fn());
  easel.take({ id: 1, canvas: canvas(), change: { to: picture } });
  easel.take({ id: 2, canvas: canvas(), change: { to: picture } });
  // The async form lets the promise of `load` settle between timers. The first frame asks for the
  // code and paints nothing; its arrival orders another frame for both pictures.
  await vi.advanceTimersByTimeAsync(100);
  expect(load).toHaveBeenCalledOnce();
  expect(paint).toHaveBeenCalledTimes(2);
});
