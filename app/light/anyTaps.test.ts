/*
 * Taps at random on the page of a two-light group and checks that both lights end up showing the
 * same. Virtual controllers stand behind the group, and shownBy reduces them and the app's records
 * to comparable lists. The first test keeps the lights reachable and compares after each pause;
 * the second lets them fall silent and accepts a difference if the user was told. Seeded chance
 * and fake timers make each run repeatable.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { STEP_MS } from '../../tests/patience';
import { testPlatform } from '../../tests/testPlatform';
import { tarnelStrip, voskerMatrix, whiteStrip } from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { pause } from '../base/waiting';
import { showErrorToast } from '../common/notice/toasts';
import type { Device } from '../device/records/Device';
import { ConnectionKeeper } from '../device/session/ConnectionKeeper';
import { dice, soon } from '../device/session/sessionFixture';
import { PlatformService } from '../shell/platform';
import { services } from '../shell/services';
import { keepTogether } from './frame/keepTogether';
import { type OpenGroup, openGroup } from './groupFixture';
import { setValue } from './parameters/valueParameters';

vi.mock('../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showBriefToast: vi.fn(),
  showWarningToast: vi.fn(),
}));

beforeEach(() => {
  services.register(PlatformService, () => testPlatform());
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** What takes some seconds alone takes many times that where other things go on as well. */
const LONG_MS = 5 * STEP_MS;

/** From 0 to 1. */
type Chance = () => number;

/**
 * Relies on a chance below 1 to stay inside the list: 0.7 of three items gives floor(2.1), the
 * last one. An empty list gives undefined in spite of the cast.
 */
const oneOf = <Item>(items: readonly Item[], random: Chance) =>
  items[Math.floor(items.length * random())] as Item;
/**
 * Adding keeps the number positive, where a bitwise “or” would turn it into a negative 32-bit one.
 * A chance of 0.5 gives 0xff7fffff.
 */
const color = (random: Chance) => 0xff000000 + Math.floor(0xffffff * random());

/**
 * Tabs are counted from 0, hence floor; effects get ceil, so with ten of them 0.25 chooses 3. Taps
 * on own effects do nothing where the group offers no kinds.
 */
const taps: readonly ((group: OpenGroup, random: Chance) => unknown)[] = [
  ({ tabs }, random) => tabs.select(Math.floor(tabs.tabs.length * random())),
  ({ effects }, random) => effects.choose(Math.ceil(effects.effects.length * random())),
  ({ effects }) => effects.toggleLoop(),
  ({ effects }) => effects.togglePause(),
  ({ solid }, random) => solid.setColor(color(random)),
  ({ light }, random) => setValue(light, 'brightness', oneOf([0.01, 0.4, 1], random)),
  ({ light }, random) => setValue(light, 'speed', oneOf([1, 10], random)),
  ({ light }, random) => {
    // Drawn before the change, so the action carries one value however often it is run.
    const on = random() < 0.7;
    return light.change((device) => device.turnOnOff(on));
  },
  ({ own }, random) => hasOwn(own) && own.drawing.setColor(0, color(random)),
  ({ own }, random) => hasOwn(own) && own.chooseStyle(oneOf(own.styles, random)),
  ({ own }, random) => hasOwn(own) && own.chooseKind(oneOf(own.kinds, random).name),
];

const hasOwn = ({ kinds }: OpenGroup['own']) => kinds.length > 0;

/**
 * Accepts controllers and device records alike, as both have a config. Brightness is rounded to
 * one decimal, so 0.01 and 0.04 count as equal.
 */
const shownBy = ({ config }: Pick<VirtualController, 'config'>) =>
  [...config.ports.values()].map(({ isLightOn, lfxLoopMode, lfx }) => [
    [isLightOn, lfxLoopMode, lfx.modeType, lfx.modeId, lfx.isPlaying, lfx.speed],
    lfx.brightness.toFixed(1),
    lfx.diy.segments.map((segment) => segment.color),
  ]);

/**
 * Functions rather than finished lights, so that no run inherits the state of an earlier one.
 */
const pairs: readonly [string, () => VirtualController[]][] = [
  ['strips of two generations', () => [whiteStrip(), tarnelStrip()]],
  ['matrices', () => [voskerMatrix(), voskerMatrix()]],
];

test.each(pairs)('whatever is tapped, %s show the same, and so do their pages', async (_, make) => {
  const random = dice(7);
  const lights = make();
  const onMissed = vi.fn();
  for (const [index, { config }] of lights.entries()) {
    // Gives the two lights different effects, 3 and 4, so they have to be brought in line before
    // the first comparison.
    for (const { lfx } of config.ports.values()) lfx.modeId = index + 3;
  }
  const group = await soon(openGroup(lights, { events: { onMissed } }));
  const stop = keepTogether(group.light);
  for (let tap = 0; tap < 100; tap += 1) {
    // Time for the previous two taps to reach both lights before anything is compared.
    await vi.advanceTimersByTimeAsync(3000);
    const records = group.members.map(({ device }) => device);
    const [first, ...others] = [...lights, ...records].map(shownBy);
    // The tap number is on both sides just to appear in the message when a comparison fails.
    for (const other of others) expect([tap, other]).toEqual([tap, first]);
    for (const _ of [1, 2]) {
      // Not awaited: the second tap follows after 50 ms, whether or not the first has finished.
      void oneOf(taps, random)(group, random);
      await vi.advanceTimersByTimeAsync(50);
    }
  }
  expect(onMissed).not.toHaveBeenCalled();
  expect(showErrorToast).not.toHaveBeenCalled();
  stop();
});

test('lights that are silent now and then show the same in the end, or the user hears of it', {
  timeout: LONG_MS,
}, async () => {
  for (let run = 1; run <= 120; run += 1) {
    // A seed of its own for each run, so a failing run can be repeated from its number.
    const random = dice(run * 7919);
    const [, make] = pairs[run % 2 === 0 ? 1 : 0] ?? expect.fail();
    const lights = make();
    const onMissed = vi.fn();
    // A toast left over from an earlier run would otherwise count as having told the user in this
    // one.
    vi.mocked(showErrorToast).mockClear();
    const group = await soon(openGroup(lights, { events: { onMissed } }));
    const locate = async ([light]: readonly Device[]) => pause(500).then(() => light);
    const endings = [
      new ConnectionKeeper(group.light.target, { locate }).watch(),
      keepTogether(group.light),
    ];
    await vi.advanceTimersByTimeAsync(2000);
    for (let tap = 0; tap < 6; tap += 1) {
      const light = oneOf(lights, random);
      // A light that is already silent stays so, and no chance is drawn for it.
      light.silent ||= random() < 0.5;
      // Ends the silence within five seconds. A timer from an earlier tap may also cut a later
      // silence short.
      setTimeout(() => Object.assign(light, { silent: false }), 5000 * random());
      void oneOf(taps, random)(group, random);
      await vi.advanceTimersByTimeAsync(1500 * random());
    }
    // The last silence ends within five seconds, which leaves at least 25 for reconnecting and
    // catching up.
    await vi.advanceTimersByTimeAsync(30_000);
    const [first, second] = lights.map(shownBy);
    // Each record must match its own light in any case, even when the two lights differ.
    expect([run, ...group.members.map(({ device }) => shownBy(device))]).toEqual([
      run,
      first,
      second,
    ]);
    const isTold = [onMissed, showErrorToast].some((tell) => vi.mocked(tell).mock.calls.length > 0);
    // The lights may differ if a missed change or an error was reported; a silent difference
    // fails.
    if (!isTold) expect([run, second]).toEqual([run, first]);
    for (const end of endings) end();
    for (const member of group.members) await soon(member.disconnect());
  }
});
