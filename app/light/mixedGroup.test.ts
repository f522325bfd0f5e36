/*
 * Checks that the lights of a group end up alike, or as near as their hardware allows, whatever
 * each of them played before. The tests write settings straight into virtual controllers, open a
 * group over them, act through its tabs, solid page or light, and poll the controllers' ports
 * until the commands have arrived. bringTogether stands for opening the page and aligns the lights
 * once, while keepTogether goes on until its disposer is called. The mixed pairs of the big table
 * come from openMixed, the other tests build their own groups.
 */
import { isDeepStrictEqual } from 'node:util';
import { runInAction } from 'mobx';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { listenTo } from '../../tests/listenTo';
import { firstPort } from '../../virtual/controllers/commands/ports';
import {
  pcStrip,
  pirrelLight,
  sceneStrip,
  tarnelStrip,
  whiteLamp,
  whiteStrip,
} from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { cctColor, RED, WARM_WHITE, WHITE } from '../base/color';
import type { Lfx } from '../device/records/Lfx';
import { isWhiteMode } from '../device/records/lfxModes';
import { bringTogether } from './frame/bringTogether';
import { keepTogether } from './frame/keepTogether';
import { type OpenGroup, openGroup } from './groupFixture';
import { setTemperature, setValue } from './parameters/valueParameters';
import { solidTab } from './solid/solidTab';

// Vitest lifts this call above the imports, so the code under test gets the silent functions too.
vi.mock('../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showBriefToast: vi.fn(),
  showToast: vi.fn(),
  showWarningToast: vi.fn(),
}));

/** The first stands for all: what it plays already, the second still has to be told. */
const shown: Partial<Lfx> = {
  modeType: 'solidColor',
  solidColor: 0xff0000ff,
  color: 0xff0000ff,
  brightness: 1,
  whiteLightBrightness: 0.8,
  speed: 5,
  pixelCount: 20,
  whiteBri: 128,
  coldWhiteBri: 127,
  rhythmSensitivity: 4,
};
/**
 * Differs from the first wherever a field stands in both. Fields left out here, such as the
 * length, keep what the model starts with.
 */
const other: Partial<Lfx> = {
  modeType: 'regular',
  modeId: 7,
  solidColor: 0xff00ff00,
  brightness: 0.2,
  whiteLightBrightness: 0.3,
  speed: 9,
  isPlaying: false,
  diy: { modeId: 3, segments: [{ pixelCount: 9, position: 0, color: 0xff00ff00 }] },
};

/**
 * Set anew by openMixed for each row of the table, and read there once the action is done.
 */
let members: readonly VirtualController[];

function openMixed() {
  members = [whiteStrip({ name: 'Shelf' }), whiteStrip({ name: 'Desk' })];
  for (const [place, settings] of [shown, other].entries()) {
    const port = firstPort(members[place] ?? expect.fail());
    // Written into the ports before the group opens, so the app finds the difference and hasn't
    // caused it by a command.
    Object.assign(port.lfx, settings);
    port.lfxLoopMode = place === 0 ? 'single' : 'regular';
  }
  return openGroup(members);
}

/**
 * Most names are fields of the effect settings. The last three belong to the port itself.
 */
type Fields = readonly (keyof Lfx | 'isLightOn' | 'lfxLoopMode' | 'favLfxModeIds')[];

const solid: Fields = ['modeType', 'solidColor', 'brightness'];
const white: Fields = ['modeType', 'solidWhiteBri', 'solidColdWhiteBri'];
/** A length is what hangs on a light. */
const { pixelCount: _, ...common } = shown;
/**
 * Opening the page is expected to align all that the first light was given except the length, and
 * three states besides.
 */
const everything = [
  ...(Object.keys(common) as (keyof Lfx)[]),
  'isPlaying',
  'isLightOn',
  'lfxLoopMode',
] as const;
/**
 * The second light plays this effect already and the first doesn't, so here it is the first that
 * has to change.
 */
const seventh = { modeType: 'regular', modeId: 7 } as const;

beforeEach(() => {
  vi.clearAllMocks();
});

// Each row has a name, an action and the fields that must agree afterwards. Several actions choose
// what the first light has already: brightness 1, speed 5, length 20. If the app compared a choice
// with the first light alone and sent nothing, the second would stay at 0.2, at 9 or at its own
// length, and the row would fail.
test.each<[string, (group: OpenGroup) => unknown, Fields]>([
  ['another tab', ({ tabs }) => tabs.select(0), ['modeType', 'modeId']],
  ['an effect', ({ effects }) => effects.choose(3), ['modeType', 'modeId', 'lfxLoopMode']],
  ['a loop', ({ effects }) => effects.toggleLoop(), ['isPlaying', 'lfxLoopMode']],
  ['a pause', ({ effects }) => effects.togglePause(), ['isPlaying', 'lfxLoopMode']],
  ['a color', (group) => group.solid.setColor(0xff0000ff, 1), solid],
  ['a cell of colors', (group) => group.solid.chooseCell(2), solid],
  ['a white', (group) => group.solid.setTemperature(0.5), white],
  ['a white brightness', (group) => group.solid.setWhiteBrightness(0.5), ['whiteLightBrightness']],
  ['the brightness', ({ light }) => setValue(light, 'brightness', 1), ['brightness']],
  ['the speed', ({ light }) => setValue(light, 'speed', 5), ['speed']],
  ['the length', ({ light }) => setValue(light, 'pixel', 20), ['pixelCount']],
  ['the temperature', ({ light }) => setTemperature(light, 0.5), ['whiteBri', 'coldWhiteBri']],
  ['the own colors', ({ tabs }) => tabs.select(2), ['modeType']],
  ['a changed color', ({ own }) => own.drawing.setColor(0, 0xff00ffff), ['modeType', 'diy']],
  ['a favorite', ({ favorites }) => favorites.play(seventh), ['modeId', 'lfxLoopMode']],
  ['a loop of favorites', playFavorites, ['isPlaying', 'lfxLoopMode', 'favLfxModeIds']],
  ['opening the page', ({ light }) => bringTogether(light), everything],
])('%s leaves lights alike that differed', async (_, act, fields) => {
  const group = await openMixed();
  await act(group);
  const state = (member: VirtualController) => {
    const port = firstPort(member);
    // Puts the port's own fields and its effect settings on one level, so that one list of names
    // can ask for both.
    const settings = { ...port, ...port.lfx };
    return fields.map((name) => [name, settings[name]]);
  };
  const [first, second] = members as [VirtualController, VirtualController];
  // Compares the lights with each other and not with a fixed value, so one check serves all rows.
  const areAlike = () => isDeepStrictEqual(state(second), state(first));
  await expect.poll(areAlike).toBe(true);
});

async function playFavorites({ favorites, effects }: OpenGroup): Promise<void> {
  // One alone makes no loop.
  for (const effect of effects.effects.slice(4, 6)) await favorites.add(effect);
  await favorites.toggleLoop();
}

// Being as lit covers being switched on: a lamp that is off has to come on again although its mode
// is right.
test('a lamp that can’t show the colors of its group is as lit as the others when the group is opened', async () => {
  const [strip, lamp] = [whiteStrip(), whiteLamp()];
  const { light, members: controllers, solid } = await openGroup([strip, lamp]);
  await solid.setColor(RED, 0.3);
  // The lamp must have taken the color's white replacement before it is switched off, or a late
  // command could mix with that.
  await expect.poll(() => firstPort(lamp).lfx.modeType).toBe('solidColorW');
  // Goes to this one controller and past the group, as if somebody had switched off a single lamp.
  await controllers[1]?.operations.turnOnOff(false);
  bringTogether(light);
  await expect.poll(() => [strip.isOn, lamp.isOn]).toEqual([true, true]);
});

// Three kinds of light follow one group: a strip with colors and white, one that has to mix white
// from its colors, and a lamp with white alone.
test('what one of a group can’t show, it gets as near as it can: none goes dark', async () => {
  const strips = [whiteStrip(), tarnelStrip(), whiteLamp()] as const;
  const [strip, colored, lamp] = strips;
  Object.assign(firstPort(strip).lfx, { modeType: 'regularW', whiteLightBrightness: 0.6 });
  const { light, tabs, solid } = await openGroup(strips);
  bringTogether(light);
  // Gives the mode, the color where one is shown, and the brightness in tenths. White modes keep
  // their level in a field of its own, so 0.6 gives 6 whether it is stored as whiteLightBrightness
  // or as brightness.
  const shownBy = (member: VirtualController) => {
    const { modeType, solidColor, brightness, whiteLightBrightness } = firstPort(member).lfx;
    const level = isWhiteMode(modeType) ? whiteLightBrightness : brightness;
    return [modeType, modeType === 'solidColor' && solidColor, Math.round(10 * level)];
  };
  // The white effect at 0.6 becomes a plain mixed white of middle temperature here, at the same
  // level 6.
  await expect.poll(() => shownBy(colored)).toEqual(['solidColor', cctColor(0.5), 6]);
  await expect.poll(() => shownBy(lamp)).toEqual(['regularW', false, 6]);

  await solid.setColor(RED, 0.3);
  await expect.poll(() => shownBy(colored)).toEqual(['solidColor', RED, 3]);
  // Red can't be shown, so the lamp gives white, but at the level of the red: 0.3 gives 3.
  await expect.poll(() => shownBy(lamp)).toEqual(['solidColorW', false, 3]);
  // As when one of them comes back: the strip's own white is brighter.
  bringTogether(light);
  // The speed serves as a marker. It is sent after whatever bringTogether sends, so once the lamp
  // has it, a wrong brightness would have arrived too and a plain expect is enough.
  await light.change((device) => device.setLfxSpeed(2));
  await expect.poll(() => firstPort(lamp).lfx.speed).toBe(2);
  expect(shownBy(lamp)).toEqual(['solidColorW', false, 3]);

  // The solid tab has two lists for this group, colors first and whites second.
  const [, white = expect.fail()] = tabs.listsOn(solidTab);
  tabs.open(solidTab, white);
  await solid.setTemperature(0);
  await setValue(light, 'whiteBrightness', 0.8);
  await expect.poll(() => shownBy(colored)).toEqual(['solidColor', WARM_WHITE, 8]);
  await expect.poll(() => shownBy(lamp)).toEqual(['solidColorW', false, 8]);
  // Listening begins here, so the commands of the steps above don't count.
  const sent = listenTo(colored);
  await solid.setTemperature(1);
  // One command carries color and brightness together, where 204 is 0.8 of 255. Exactly one is
  // expected: a separate brightness command would fail the test.
  expect(sent()).toEqual([['setSolidColor', 152, 225, 255, 204]]);
});

test('a light that was away comes as near as it can to what its group was set to meanwhile', async () => {
  const lights = [whiteStrip(), tarnelStrip(), whiteLamp()] as const;
  const { light, solid, tabs, members } = await openGroup(lights);
  // keepTogether returns the function that ends it. Without that call it would go on reacting
  // after the test.
  onTestFinished(keepTogether(light));
  const [, colored = expect.fail(), lamp = expect.fail()] = members;
  // The lamp misses the red and can learn of it only through keepTogether when it connects again.
  await lamp.disconnect();
  await solid.setColor(RED, 0.3);
  await lamp.connect();
  // 0.3 of 255 is 76.5 and no whole step, so the value may come back slightly off. 0.8 is exactly
  // 204, and the check further down compares it as it is.
  await expect
    .poll(() => firstPort(lights[2]).lfx)
    .toMatchObject({ modeType: 'solidColorW', whiteLightBrightness: expect.closeTo(0.3) });

  // Now the other way round: the strip without white misses a choice of white, and must mix it on
  // its return.
  await colored.disconnect();
  const [, whites = expect.fail()] = tabs.listsOn(solidTab);
  tabs.open(solidTab, whites);
  await solid.setTemperature(0);
  await solid.setWhiteBrightness(0.8);
  await colored.connect();
  await expect
    .poll(() => firstPort(lights[1]).lfx)
    .toMatchObject({ modeType: 'solidColor', solidColor: WARM_WHITE, brightness: 0.8 });
});

// For these strips the second effect is a solid white, and the group has to choose that mode for
// both, as a single strip does.
test('strips that mix a white effect from their colors play it also in a group', async () => {
  const strips = [pcStrip(), pcStrip()];
  const { effects } = await openGroup(strips);
  await effects.choose(1);
  const played = () => strips.map((strip) => firstPort(strip).lfx.modeType);
  await expect.poll(played).toEqual(['solidColorW', 'solidColorW']);
});

test('whoever opens a group again finds its warm white as warm on strips without white', async () => {
  const strips = [whiteStrip(), tarnelStrip()] as const;
  // The warmest white as a strip with white channels stores it. The other strip below shows the
  // same white mixed from colors.
  const warm = { modeType: 'solidColorW', solidWhiteBri: 0, solidColdWhiteBri: 255 } as const;
  Object.assign(firstPort(strips[0]).lfx, warm);
  const mixed = { modeType: 'solidColor', solidColor: WARM_WHITE } as const;
  Object.assign(firstPort(strips[1]).lfx, mixed);
  const { light } = await openGroup(strips);
  bringTogether(light);
  // Again a marker: once speed 2 has arrived, a changed color would have arrived as well.
  await light.change((device) => device.setLfxSpeed(2));
  await expect.poll(() => firstPort(strips[1]).lfx).toMatchObject({ ...mixed, speed: 2 });
});

test('strips that mixed a white for their group go back to its color with the others', async () => {
  const strips = [whiteStrip(), tarnelStrip(), whiteLamp()] as const;
  const { tabs, solid, light } = await openGroup(strips);
  const [colors = expect.fail(), whites = expect.fail()] = tabs.listsOn(solidTab);
  // Sets a white level of 0.8 beside the color's 0.2, so each change of list has to bring back its
  // own brightness.
  await light.change((device) => device.setSolidWhiteBrightness(0.8));
  await solid.setColor(RED, 0.2);
  // A pair stands for a light that shows a color, a single number for one that shows white. The
  // lamp therefore gives 0.2 beside the red ones.
  const shown = () =>
    strips.map((strip) => {
      const { modeType, solidColor, brightness, whiteLightBrightness } = firstPort(strip).lfx;
      return modeType === 'solidColor' ? [solidColor, brightness] : whiteLightBrightness;
    });
  await expect.poll(shown).toEqual([[RED, 0.2], [RED, 0.2], 0.2]);
  tabs.open(solidTab, whites);
  // The strip without white mixes the middle temperature, as none was chosen in this test, and
  // takes the 0.8 of the white.
  await expect.poll(shown).toEqual([0.8, [cctColor(0.5), 0.8], 0.8]);
  tabs.open(solidTab, colors);
  // Exactly the state before the whites were opened: the mixed white must not stay as the strip's
  // color.
  await expect.poll(shown).toEqual([[RED, 0.2], [RED, 0.2], 0.2]);
});

// Own effects have a style and a drawing. Opening the tab may set neither alike, choosing a style
// aligns the style alone, and changing a color aligns that color.
test('looking at own effects leaves each light its own', async () => {
  const strips = [tarnelStrip(), tarnelStrip(), tarnelStrip()] as const;
  // One drawing each for the first two strips. The third keeps the model's drawing and gets a
  // style of its own below.
  const drawn = [0xffff00a0, 0xff00a0ff].map((color) => [{ pixelCount: 9, position: 0, color }]);
  for (const [index, segments] of drawn.entries()) {
    firstPort(strips[index] ?? expect.fail()).lfx.diy = { modeId: 1, segments };
  }
  (strips[2].config.ports.get(1) ?? expect.fail()).lfx.diy.modeId = 5;
  const { tabs, own } = await openGroup(strips);
  // Listening starts before the tab is selected, since the selection itself sends commands.
  const told = strips.map(listenTo);
  tabs.select(2);
  // The last argument is the style: each light is told its own, 1, 1 and 5, and not that of the
  // first.
  await expect
    .poll(() => told.map((each) => each().at(-1)))
    .toEqual([1, 1, 5].map((style) => ['setLfxMode', 7, style]));
  // Styles count from 1, so the entry at index 3 is style 4, now for all three.
  own.chooseStyle(own.styles[3] ?? expect.fail());
  await expect
    .poll(() => told.map((each) => each().at(-1)))
    .toEqual(strips.map(() => ['setLfxMode', 7, 4]));
  // Mode commands alone have been sent so far. A command that carries a drawing would have
  // replaced what the lights hold.
  const commands = told.flatMap((each) => each().map(([command]) => command));
  expect(new Set(commands)).toEqual(new Set(['setLfxMode']));
  // The first strip was drawn in this color already, so the check shows that the other two are
  // told as well.
  own.drawing.setColor(0, 0xffff00a0);
  const colors = () => strips.map((strip) => firstPort(strip).lfx.diy.segments[0]?.color);
  await expect.poll(colors).toEqual([0xffff00a0, 0xffff00a0, 0xffff00a0]);
});

// The group offers what at least one of its lights can show, even though the lamp has no colors.
test('a group has colors to choose, also if a white lamp was added last', async () => {
  const { tabs } = await openGroup([whiteLamp(), tarnelStrip()]);
  expect(tabs.listsOn(solidTab).map(({ side }) => side)).toContain('color');
});

test('a strip that joins a white lamp first shows what the lamp does, then has colors to choose', async () => {
  const lights = [whiteLamp(), tarnelStrip()] as const;
  Object.assign(firstPort(lights[0]).lfx, { modeType: 'solidColorW', whiteLightBrightness: 0.6 });
  const { light, tabs, members } = await openGroup(lights);
  const { target } = light;
  if (target.kind !== 'group') throw new Error('No group');
  // Gone before the group is kept in step, so at first the lamp alone decides what there is to
  // choose.
  await members[1]?.disconnect();
  onTestFinished(target.group.keepInStep());
  onTestFinished(keepTogether(light));
  const sides = () => tabs.listsOn(solidTab).map(({ side }) => side);
  expect(sides()).not.toContain('color');
  await members[1]?.connect();
  await expect.poll(sides).toContain('color');
  // The lamp's white arrives as a color, because this strip has no white of its own.
  await expect
    .poll(() => firstPort(lights[1]).lfx)
    .toMatchObject({ modeType: 'solidColor', solidColor: WHITE });
  // Adapting goes one way: the newcomer follows, and the lamp keeps its mode and level.
  expect(firstPort(lights[0]).lfx).toMatchObject({
    modeType: 'solidColorW',
    whiteLightBrightness: 0.6,
  });
});

// The strip without white comes first here, so a group that offered the lists of its first light
// would lack the white.
test('a group has white to choose beside colors, whichever strip was there first', async () => {
  const { light, tabs } = await openGroup([tarnelStrip(), whiteStrip()]);
  const { target } = light;
  if (target.kind !== 'group') throw new Error('No group');
  onTestFinished(target.group.keepInStep());
  onTestFinished(keepTogether(light));
  const sides = () => tabs.listsOn(solidTab).map(({ side }) => side);
  await expect.poll(sides).toEqual(['color', 'white']);
});

test('lamps of a group shine in the same white', async () => {
  const lamps = [pirrelLight({ model: 10 }), pirrelLight({ model: 10 })] as const;
  // Same mode, different levels: the lamps differ in nothing but the brightness of their white.
  for (const [place, whiteLightBrightness] of [0.2, 0.8].entries()) {
    const { lfx } = firstPort(lamps[place] ?? expect.fail());
    Object.assign(lfx, { modeType: 'solidColorW', whiteLightBrightness });
  }
  const { light } = await openGroup(lamps, { over: ['bluetooth'] });
  bringTogether(light);
  // The first lamp counts: the second comes down from 0.8 to 0.2.
  await expect.poll(() => firstPort(lamps[1]).lfx.whiteLightBrightness).toBe(0.2);
});

test('a white strip among colored ones that set the scene is as bright as the color', async () => {
  // Two strips of one model, of which the second has another driver type and shows white in place
  // of the color.
  const strips = [sceneStrip(), sceneStrip({ lightDriverType: 2 })] as const;
  const { light } = await openGroup(strips);
  const sent = listenTo(strips[1]);
  await light.change((device) => device.setSolidColor(RED, 0.2));
  // The brightness goes out as a byte: 0.2 of 255 is 51.
  await expect.poll(sent).toContainEqual(['setBrightness', 1, 1, 51]);
  expect(firstPort(strips[1]).lfx.whiteLightBrightness).toBe(0.2);
});

test('a group shows its light with the most to choose, also once that was away, unless it shows something else', async () => {
  const lights = [tarnelStrip(), whiteStrip(), whiteStrip()] as const;
  const { light, members } = await openGroup(lights, { over: ['bluetooth'] });
  // Named by their part in the test: plain has no white to choose, rich has, and added joins
  // later.
  const [plain = expect.fail(), rich = expect.fail(), added = expect.fail()] = members;
  const group = light.target.kind === 'group' ? light.target.group : expect.fail();
  await added.disconnect();
  // Replaces the members in a MobX action, as a change of the stored group would, so that whatever
  // observes them reacts.
  const setMembers = (...now: typeof members) =>
    runInAction(() => {
      group.members = now;
    });
  setMembers(plain, rich);
  onTestFinished(group.keepInStep());
  onTestFinished(keepTogether(light));
  await expect.poll(() => light.speaker).toBe(rich.device);
  await rich.disconnect();
  // Checked without polling: the group must have another speaker as soon as the light has gone.
  expect(light.speaker).toBe(plain.device);
  await rich.connect();
  await expect.poll(() => light.speaker).toBe(rich.device);

  await rich.disconnect();
  // Another phone takes in a light.
  firstPort(lights[2]).lfx.speed = 2;
  // The added light stands first in the list and has as much to choose as the rich one, which is
  // away.
  setMembers(added, plain, rich);
  await added.connect();
  // Waits until the new light has settled, since the speaker is expected to stay the same and
  // polling would pass too early.
  await added.settle();
  // The added light runs at speed 2 and so shows something else than the group. Its wider choice
  // doesn't make it the speaker.
  expect(light.speaker).toBe(plain.device);
});
