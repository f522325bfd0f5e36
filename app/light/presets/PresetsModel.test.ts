/*
 * Plays effects on virtual controllers and checks what PresetsModel makes of them. Each test gets
 * a model, its store and the commands sent from presetsFor, acts on the model as the picker would,
 * then compares three things: the colors the model shows, the presets in the store, and the
 * commands that reach the controller. The first two are there at once, while commands arrive later
 * and are polled for.
 */
import { expect, onTestFinished, test } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { sceneStrip, voskerMatrix } from '../../../virtual/controllers/models';
import { BLUE, GREEN } from '../../base/color';
import type { Lfx } from '../../device/records/Lfx';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { Preferences } from '../../shell/preferences';
import { effectsTab } from '../effects/effectsTab';
import { TabsModel } from '../frame/TabsModel';
import { lightOf } from '../lightOf';
import { lightAppearance } from '../picture/lightAppearance';
import { PresetsModel } from './PresetsModel';
import { ScenePresetsStore } from './ScenePresetsStore';

const PURE_RED = 0xffff0000;
const DARK_RED = 0xff800000;
const ALL_CHANNELS = 11;
/**
 * With this driver type a moving effect of plain colors takes its presets from monoDynamic; with
 * the one above it takes them from solid, in sets of three.
 */
const WITHOUT_PIXELS = 10;

async function presetsFor(
  played: Partial<Lfx>,
  { isWhite = false, lightDriverType = ALL_CHANNELS, virtual = sceneStrip({ lightDriverType }) },
) {
  // Set before connecting, so that the light is found already playing this. Without a first port
  // the test fails here rather than later for no clear reason.
  Object.assign(virtual.config.ports.get(1)?.lfx ?? expect.fail(), played);
  const controller = await home().find(virtual);
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const tabs = new TabsModel(light, [effectsTab], lifetime);
  // Fresh preferences for each call keep changed presets from reaching another test.
  const store = new ScenePresetsStore(await Preferences.load(new MemoryPreferences()));
  return { model: new PresetsModel(tabs, store, isWhite), store, sent: listenTo(virtual) };
}

const plays = (modeType: Lfx['modeType'], modeId: number) => ({ modeType, modeId, brightness: 1 });
/**
 * After four leading numbers come four stops, each as position, red, green and blue: 85, 0, 255, 0
 * is green at 85.
 */
const stops = [0, 0, 255, 4, 0, 255, 255, 0, 85, 0, 255, 0, 170, 0, 255, 255, 255, 0, 0, 255];
const hotStops = [0, 0, 255, 4, 0, 255, 0, 0, 85, 255, 219, 56, 170, 255, 79, 79, 255, 255, 42, 42];

// Each row has the effect played, the options, the preset tapped and the command expected. Preset
// 1 of the whites is 0xbe41, whose bytes are 190 and 65; preset 2 is 0x41be, hence 65 and 190.
test.each([
  [
    'three colors',
    plays('regular', 4),
    {},
    1,
    ['setLfxColor', 1, 255, 177, 80, 246, 213, 255, 174, 59, 255],
  ],
  ['a gradient', plays('regular', 1), {}, 2, ['setLfxGradient', 1, ...stops]],
  [
    'one color that stands still',
    plays('solidColor', 1),
    {},
    1,
    ['setSolidColor', 1, 0, 255, 0, 255],
  ],
  [
    'one color that moves',
    plays('regular', 6),
    { lightDriverType: WITHOUT_PIXELS },
    2,
    ['setLfxColor', 1, 0, 0, 255],
  ],
  [
    'a white that stands still',
    plays('solidColorW', 1),
    { isWhite: true },
    1,
    ['setSolidColorTemp', 190, 65],
  ],
  ['a white that moves', plays('regularW', 1), { isWhite: true }, 2, ['setLfxColorTemp', 65, 190]],
])('%s is one tap away', async (_, played, options, index, command) => {
  const { model, sent } = await presetsFor(played, options);
  expect(model.presets).toHaveLength(4);
  model.apply(index);
  // apply returns no promise to wait for. Comparing the whole list also shows that one tap sends
  // one command.
  await expect.poll(() => sent()).toEqual([command]);
  expect(model.selected).toBe(index);
});

test('a changed preset is kept, also where the light looks like it already', async () => {
  const whites = await presetsFor(
    { ...plays('regularW', 1), whiteBri: 128, coldWhiteBri: 127 },
    { isWhite: true },
  );
  whites.model.edit(0);
  whites.model.setTemperature(128 / 255);
  // 128 of 255 is the cool share 0x80, which leaves 0x7f for the warm one. The list for whites
  // that stand still keeps its first value, since this effect moves.
  expect(whites.store.presets.dynamicCct[0]).toBe(0x807f);
  expect(whites.store.presets.cct[0]).toBe(0xff00);

  const colors = await presetsFor(plays('regular', 4), {});
  colors.model.edit(3);
  colors.model.chooseColor(2);
  colors.model.setColor(DARK_RED);
  // On a strip the index is the place in the set itself, so 2 is bg, and fx stays as it was.
  expect(colors.store.presets.solid[3]).toMatchObject({ fx: 0xff9a5fff, bg: DARK_RED });
  // A comet has one color and a ground.
  expect([0, 1, 2].map((index) => colors.model.isUsed(index))).toEqual([true, false, true]);
  await expect.poll(() => colors.sent()).toHaveLength(1);
  // The other light's command has arrived by now, so an empty list here doesn't come from looking
  // too early.
  expect(whites.sent()).toEqual([]);
  colors.model.setColor(PURE_RED);
  expect(colors.store.presets.solid[3]?.bg).toBe(PURE_RED);
});

test('an effect of a matrix with two colors is offered sets of two', async () => {
  const { model, store } = await presetsFor(plays('regular', 7), { virtual: voskerMatrix() });
  // The third color of the set is left out, as this effect has no use for it.
  expect(model.presets[1]).toEqual([0xffffb150, 0xfff6d5ff]);
  expect(model.slotNames).toEqual(['FX', 'FX2']);
  model.apply(1);
  expect(model.selected).toBe(1);
  model.edit(1);
  model.chooseColor(1);
  model.setColor(DARK_RED);
  // The color that isn't shown must survive the change: bg is still that of the default set.
  expect(store.presets.solid[1]).toEqual({ fx: 0xffffb150, fx2: DARK_RED, bg: 0xffae3bff });
});

test.each<[string, Partial<Lfx>, readonly number[], readonly unknown[]]>([
  [
    'one that stands still',
    { ...plays('solidColor', 1), solidColor: DARK_RED },
    [PURE_RED],
    ['setSolidColor', 1, 255, 0, 0, 255],
  ],
  [
    'one of three',
    { ...plays('regular', 4), color: DARK_RED, secondary: GREEN, tertiaryColor: BLUE },
    [PURE_RED, GREEN, BLUE],
    ['setLfxColor', 1, 255, 0, 0, 0, 255, 0, 0, 0, 255],
  ],
  [
    'one of those that a fire has by itself',
    plays('regular', 2),
    [PURE_RED, 0xffffdb38, 0xffff4f4f, 0xffff2a2a],
    ['setLfxGradient', 1, ...hotStops],
  ],
])(
  'who mixes %s changes it alone: the others stay, and so do all presets',
  async (_, played, colors, command) => {
    const { model, store, sent } = await presetsFor(played, {});
    const before = structuredClone(store.presets);
    // No preset has these colors, so toggleEditing takes 'played' in hand, and setColor then
    // leaves the store alone.
    expect(model.selected).toBe(-1);
    model.toggleEditing();
    expect(model.editedColors).toEqual(model.current);
    expect(sent()).toEqual([]);
    model.setColor(PURE_RED);
    expect(model.editedColors).toEqual(colors);
    expect(store.presets).toEqual(before);
    await expect.poll(sent).toEqual([command]);
    // A preset that is chosen now is the one that changes.
    model.apply(1);
    // apply has moved the editing from 'played' to preset 1, still at its first color.
    model.setColor(DARK_RED);
    expect(model.presets[1]?.[0]).toBe(DARK_RED);
    expect(model.presets[0]).not.toContain(DARK_RED);
  },
);

test('a fire that is given back its own colors shows them at once, also in its picture', async () => {
  const { model, sent } = await presetsFor(plays('regular', 2), {});
  const { state, model: product } = model.tabs.light;
  const pictured = () => lightAppearance(state, product).effect.colors.chosen;
  const own = model.current;
  expect(pictured()).toEqual(own);
  model.apply(1);
  expect(pictured()).toEqual(model.presets[1]);
  model.reset();
  // Checked before any waiting: the effect's own colors are back without an answer from the
  // controller.
  expect([model.current, pictured(), model.selected]).toEqual([own, own, -1]);
  // Only the last command counts, since apply has sent for its own gradient before.
  await expect.poll(() => sent().at(-1)).toEqual(['setLfxGradient', 1, 0, 0, 0, 0]);
});
