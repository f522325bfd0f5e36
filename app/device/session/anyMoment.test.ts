/*
 * Throws random moments at a virtual light and a phone, then lets things calm down and compares
 * what both show. `meet` builds the pair, the list of moments and a memory of the last brightness
 * asked for; each run draws from that list with its own `dice`. A failure that is reported clears
 * the memory, so only changes lost in silence can fail the last check.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { dice, type FindOptions, home } from './sessionFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

type Over = NonNullable<FindOptions['over']>;

/** A light near a phone, and all that can happen to the two of them. */
async function meet(over: Over, random: () => number) {
  const { lan, radio, find, see } = home();
  const strip = tarnelStrip();
  /** Of the last change that nobody was told about. */
  let brightness: number | undefined;
  // Serves both ways to hear of a failure: the `onMissed` event and the rejection of the command
  // itself.
  const tell = () => {
    brightness = undefined;
  };
  const controller = await find(strip, { over, events: { onMissed: tell } });
  const { device, operations } = controller;
  const peripheral = radio.peripheralOf(strip);
  // Attempts may well fail or be given up here, and an unhandled rejection would fail the whole
  // test run.
  const quietly = (work: Promise<unknown>) => void work.catch(() => undefined);
  const moments: readonly (() => unknown)[] = [
    () => quietly(controller.connect({ retries: Math.floor(3 * random()) })),
    () => {
      const givingUp = new AbortController();
      setTimeout(() => givingUp.abort(), 800 * random());
      quietly(controller.connect({}, givingUp.signal));
    },
    () => quietly(controller.disconnect()),
    // Mostly, somebody drags a slider.
    ...Array.from({ length: 4 }, () => () => {
      // Steps of 0.05: a draw of 0.31 gives 6.2, rounded up to 7, so 0.35.
      const wanted = Math.ceil(20 * random()) / 20;
      brightness = wanted;
      operations.setLightsBrightness(wanted).catch(tell);
    }),
    () => lan.plugIn(strip).then(() => see(device, strip)),
    () => peripheral?.breakLink(),
    () => {
      strip.silent = !strip.silent;
    },
  ];
  // `asked` is a function because `brightness` goes on changing after this return.
  return { controller, strip, moments, asked: () => brightness };
}

/**
 * Without port 1 this is NaN, which is close to no number, so the checks fail.
 */
const shownBy = ({ config }: Pick<VirtualController, 'config'>) =>
  config.ports.get(1)?.lfx.brightness ?? Number.NaN;

test.each<{ over: Over }>([
  { over: ['lan'] },
  { over: ['bluetooth'] },
  { over: ['bluetooth', 'lan'] },
])(
  'whatever happens to a light over $over, it ends as its user wants, or they hear of it',
  async ({ over }) => {
    for (let run = 1; run <= 30; run += 1) {
      const random = dice(run * 7919);
      const { controller, strip, moments, asked } = await meet(over, random);
      for (let moment = 0; moment < 30; moment += 1) {
        // Four of the ten entries are the slider, so about two moments in five change the
        // brightness.
        await moments[Math.floor(moments.length * random())]?.();
        // About half of the gaps stay below 50 ms, so that moments also fall into work still under
        // way.
        await vi.advanceTimersByTimeAsync(random() < 0.5 ? 50 * random() : 1000 * random());
      }
      strip.silent = false;
      await vi.advanceTimersByTimeAsync(60_000);
      // Awaited only after the clock has moved on, since with fake timers the waits inside would
      // never end by themselves.
      const connected = controller.connect();
      await vi.advanceTimersByTimeAsync(20_000);
      await connected;
      const shown = shownBy(strip);
      expect([run, shownBy(controller.device)]).toEqual([run, expect.closeTo(shown, 2)]);
      // Once the user was told, `asked()` is undefined and the light is compared with itself,
      // which passes.
      expect([run, shown]).toEqual([run, expect.closeTo(asked() ?? shown, 2)]);
    }
  },
);
