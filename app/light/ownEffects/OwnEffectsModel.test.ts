/*
 * These tests run the page's model against virtual lights and check two things: the commands a
 * light receives, and the state the model shows. A helper puts colors into a light, connects to
 * it, builds the tabs and the model, and then starts listening. Each test draws through the model
 * as the page would and compares commands or pixels. Commands arrive some time after the change,
 * so those checks poll, while the model's own state is read at once.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { pirrelLight, sceneStrip, tarnelStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { BLACK, BLUE, RED } from '../../base/color';
import { showWarningToast } from '../../common/notice/toasts';
import type { DiyLfxSegment } from '../../device/records/Lfx';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { Preferences } from '../../shell/preferences';
import { effectsTab } from '../effects/effectsTab';
import { TabsModel } from '../frame/TabsModel';
import { lightOf } from '../lightOf';
import { segmentPixels } from '../picture/ownPixels';
import { GradientPresets } from '../presets/GradientPresets';
import { OwnEffectsModel } from './OwnEffectsModel';
import { ownEffectsTab } from './ownEffectsTab';

// The model warns through these toasts when it refuses a change, so spies take their place and the
// tests can check the calls.
vi.mock('../../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showToast: vi.fn(),
  showWarningToast: vi.fn(),
}));

beforeEach(() => {
  // Without this, the calls of earlier tests would count in the check for exactly two warnings.
  vi.clearAllMocks();
});

const segment = (pixelCount: number, color: number): DiyLfxSegment => ({
  pixelCount,
  position: 0,
  color,
});

/** The page of a light that plays colors of the user's own. */
async function open(virtual: VirtualController, segments: readonly DiyLfxSegment[]) {
  const port = firstPort(virtual);
  // The colors are in the light before the controller connects, so the page opens with them
  // instead of sending them.
  Object.assign(port.lfx, { modeType: 'diy', modeId: 1, diy: { modeId: 1, segments } });
  const over = virtual.model === 3 ? (['bluetooth'] as const) : (['lan'] as const);
  const controller = await home().find(virtual, { over });
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const tabs = new TabsModel(
    lightOf({ kind: 'single', controller }),
    [effectsTab, ownEffectsTab],
    lifetime,
  );
  const preferences = await Preferences.load(new MemoryPreferences());
  const presets = new GradientPresets(virtual.model, preferences);
  const model = new OwnEffectsModel(tabs, ownEffectsTab, presets);
  // The model starts at the last color. From the first one, adding after it lands in the middle,
  // and removing takes red and leaves blue.
  model.select(0);
  // Listening starts only after connecting, so the expected lists hold just what the drawing
  // causes.
  const told = listenTo(virtual);
  // In a run of commands with the same name only the last one counts, so two quick edits may
  // arrive as one or as two. A different command in between ends the run.
  const gets = (...commands: [string, ...number[]][]) =>
    expect
      .poll(() =>
        // A newer one takes the place of one that still waits. On a slow machine none does.
        told().filter(([command], index, all) => command !== all[index + 1]?.[0]),
      )
      .toEqual(commands);
  return { model, tabs, gets, presets };
}

type Opened = Awaited<ReturnType<typeof open>>;

const twoColors = [segment(10, RED), segment(5, BLUE)];
/**
 * Four zeros stand for each unused place: with two of 7 colors taken, 5 places or 20 zeros follow.
 */
const unlit = (count: number) => Array<number>(4 * count).fill(0);

test.each<[string, () => VirtualController, (opened: Opened) => unknown, [string, ...number[]][]]>([
  [
    'a tarnel strip with 7 colors',
    () => tarnelStrip({ model: 31 }),
    ({ model }) => model.segments.setColor(1, RED),
    [['saveDiyLfx', 1, 10, 255, 0, 0, 5, 255, 0, 0, ...unlit(5)]],
  ],
  [
    'a tarnel strip with 14 colors, in another style',
    tarnelStrip,
    ({ model }) => {
      model.chooseStyle(model.styles[7] ?? expect.fail());
      // The new length must go out under the style chosen just before, so both commands carry 8.
      model.segments.setLength(0, 12);
    },
    [
      ['setLfxMode', 7, 8],
      ['saveDiyLfx', 8, 12, 255, 0, 0, 5, 0, 0, 255, ...unlit(12)],
    ],
  ],
  [
    'a tarnel strip without pixels',
    () => tarnelStrip({ model: 31, lightDriverType: 5 }),
    ({ model }) => model.add({ color: BLUE, length: 1, isBefore: true }),
    [['saveDiyLfx', 1, 150, 0, 0, 255, 150, 255, 0, 0, 150, 0, 0, 255, ...unlit(4)]],
  ],
  [
    'a gradient of a tarnel strip',
    tarnelStrip,
    ({ model }) => {
      model.chooseKind('gradient');
      // The drawing is looked up by the current style, so the kind has to be a gradient before the
      // preset is chosen.
      model.gradient.choose(2);
    },
    [
      ['setLfxMode', 8, 1],
      [
        'setLfxGradient',
        0,
        0,
        255,
        4,
        0,
        0,
        255,
        255,
        85,
        0,
        0,
        255,
        170,
        255,
        0,
        255,
        255,
        255,
        0,
        0,
      ],
    ],
  ],
  [
    'the gradient that a tarnel strip has built in',
    tarnelStrip,
    ({ model }) => {
      model.chooseKind('gradient');
      // Choosing the fixed gradient passes the built-in number 0, seen here as the third value,
      // where the preset above has 255.
      model.gradient.choose(0);
    },
    [
      ['setLfxMode', 8, 1],
      ['setLfxGradient', 0, 0, 0, 4, 0, 255, 0, 0, 85, 0, 255, 0, 170, 0, 0, 255, 255, 255, 0, 0],
    ],
  ],
  [
    'a scene strip',
    sceneStrip,
    ({ model }) => model.add({ color: BLACK, length: 3, isBefore: false }),
    [['saveDiyLfx', 1, 0, 3, 10, 0, 255, 0, 0, 3, 127, 0, 0, 0, 5, 255, 0, 0, 255]],
  ],
  [
    'a scene strip without pixels',
    () => sceneStrip({ lightDriverType: 5 }),
    ({ model }) => model.remove(),
    [['saveDiyLfx', 1, 0, 1, 1, 255, 0, 0, 255]],
  ],
  [
    'a lamp that shows its colors in turn',
    pirrelLight,
    ({ model }) => {
      model.add({ color: BLACK, length: 1, isBefore: false });
      // Red goes from the front to 0.9, behind the other two, so the order sent is black, blue,
      // red. Were there nothing to drag, the expected order would not come.
      model.drawing.dragged?.move(0, 0.9);
    },
    [['setOwnColors', 1, 10, 1, 0, 0, 0, 0, 0, 255, 255, 0, 0]],
  ],
  [
    'a gradient of a scene strip',
    sceneStrip,
    ({ model }) => {
      model.chooseKind('gradient');
      model.add({ color: BLACK, length: 1, isBefore: false });
      // The place becomes a position out of 255: 0.25 gives 63.75, sent as 64.
      model.drawing.dragged?.move(1, 0.25);
    },
    [
      ['setLfxMode', 1, 8, 1],
      ['saveDiyLfx', 1, 0, 3, 10, 0, 255, 0, 0, 10, 64, 0, 0, 0, 5, 255, 0, 0, 255],
    ],
  ],
])('%s takes what was drawn', async (_, make, draw, commands) => {
  // The light is made inside the test, so no case starts with colors that another one changed.
  const virtual = make();
  const opened = await open(virtual, twoColors);
  draw(opened);
  await opened.gets(...commands);
});

// Of the two warnings, one comes from asking to remove a color while the gradient plays, the other
// from choosing the gradient with a single color left. Neither sends a command, so the light hears
// only of the second style and the one remaining color.
test('a gradient needs two colors', async () => {
  const { model, gets } = await open(pirrelLight(), twoColors);
  expect(model.mayRemove()).toBe(false);
  const [gradient = expect.fail(), breath = expect.fail()] = model.styles;
  model.chooseStyle(breath);
  expect(model.mayRemove()).toBe(true);
  model.remove();
  model.chooseStyle(gradient);
  expect(showWarningToast).toHaveBeenCalledTimes(2);
  await gets(['playOwnEffect', 2], ['setOwnColors', 1, 4, 2, 0, 0, 255]);
});

test('the strip on the page is the light, pixel by pixel', async () => {
  for (const make of [tarnelStrip, sceneStrip]) {
    const virtual = make();
    const { model } = await open(virtual, twoColors);
    model.add({ color: BLACK, length: 3, isBefore: true });
    model.select(2);
    model.segments.setBlend(2, true);
    // The pieces are now 3, 10 and 50 pixels, which makes the 63 expected from the light. The
    // blend is set first, so its new length has to keep the smooth change, too.
    model.segments.setLength(2, 50);
    const shown = () => segmentPixels(firstPort(virtual).lfx.diy.segments);
    await expect.poll(() => shown()).toHaveLength(63);
    expect(model.segments.pixels.slice(0, 63)).toEqual(shown());
    expect(model.segments.pixels.slice(63).every((pixel) => pixel === undefined)).toBe(true);
  }
});

// The four pieces take 595 of 600 pixels, so there is room for 5. Asking for 200 gives the last
// piece only 150, which fills the strip; asking for 151 then changes nothing.
test('no light gets more pixels or colors than it can have', async () => {
  // 1800 channels are 600 pixels of three.
  const { model } = await open(
    sceneStrip(),
    [150, 150, 150, 145].map((count) => segment(count, RED)),
  );
  expect(model.roomForColor()).toBe(5);
  model.segments.setLength(3, 200);
  expect(model.segments.length).toBe(600);
  model.segments.setLength(0, 151);
  expect(model.segments.pieces.map(({ length }) => length)).toEqual([150, 150, 150, 150]);
  expect(model.roomForColor()).toBeUndefined();
  expect(showWarningToast).toHaveBeenLastCalledWith(
    'The total number of pixels cannot exceed 600.',
  );

  const few = await open(tarnelStrip({ model: 31 }), Array(5).fill(segment(9, RED)));
  // A blend replaces one color by several steps. Here they just fit into the 7 places, and
  // afterwards neither another color nor another blend does.
  expect(few.model.segments.canBlend(4)).toBe(true);
  few.model.segments.setBlend(4, true);
  expect(few.model.roomForColor()).toBeUndefined();
  expect(few.model.segments.canBlend(3)).toBe(false);
  expect(showWarningToast).toHaveBeenLastCalledWith('You can only add up to 7 colors!');
});

test('colors made for more pixels than a light drives now can be changed, but not grow', async () => {
  // Channels for 1800 colors are 450 pixels of four.
  const { model } = await open(
    sceneStrip({ lightDriverType: 11 }),
    [150, 150, 150, 145].map((count) => segment(count, RED)),
  );
  const lengths = () => model.segments.pieces.map(({ length }) => length);
  // The total of 595 is already above 450, so the most a piece may have is its own length, and 151
  // falls back to 150.
  model.segments.setLength(1, 151);
  expect(lengths()).toEqual([150, 150, 150, 145]);
  model.segments.hold();
  // The picture is 595 pixels long and the last piece starts at 450, so 0.9 leaves it about 85
  // pixels.
  model.segments.move(3, 0.9);
  model.segments.release();
  const [, , , last = 0] = lengths();
  expect(last).toBeLessThan(145);
  expect(last).toBeGreaterThan(50);
  model.segments.setLength(0, 20);
  expect(lengths()).toEqual([20, 150, 150, last]);
});
