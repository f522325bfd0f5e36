/*
 * Plays a user's choices on the models of a light and checks what a virtual matrix is told. Each
 * test opens a matrix that already plays something, acts on models that share one set of tabs, and
 * compares the commands that arrived or the names and colors that the models show. The first table
 * is about known effects, the second about ones that the app has no name for, and the last test
 * about which colors count as shown.
 */
import { expect, onTestFinished, test } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { voskerMatrix } from '../../../virtual/controllers/models';
import type { Lfx } from '../../device/records/Lfx';
import { home } from '../../device/session/sessionFixture';
import { EffectsModel } from '../../light/effects/EffectsModel';
import { effectsTab } from '../../light/effects/effectsTab';
import { TabsModel } from '../../light/frame/TabsModel';
import { lightOf } from '../../light/lightOf';
import { musicTab } from '../../light/music/musicTab';
import { setValue } from '../../light/parameters/valueParameters';
import { MatrixPresetsStore } from '../../light/presets/MatrixPresetsStore';
import { PresetsModel } from '../../light/presets/PresetsModel';
import { Lifetime } from '../../shell/Lifetime';
import { Preferences } from '../../shell/preferences';

/**
 * What is played is written into the first port before connecting, so the controller meets it as
 * the state of the matrix. Listening starts after the connection, which keeps its traffic out of
 * the expected commands. The lifetime ends with the test.
 */
async function openMatrix(played: Partial<Lfx>) {
  const matrix = voskerMatrix();
  Object.assign(matrix.config.ports.get(1)?.lfx ?? expect.fail(), played);
  const controller = await home().find(matrix);
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const tabs = new TabsModel(light, [effectsTab, musicTab], lifetime);
  const preferences = await Preferences.load(new MemoryPreferences());
  return {
    light,
    tabs,
    music: new EffectsModel(tabs, musicTab),
    effects: new EffectsModel(tabs, effectsTab),
    colors: new PresetsModel(tabs, new MatrixPresetsStore(preferences), false),
    sent: listenTo(matrix),
  };
}

type Matrix = Awaited<ReturnType<typeof openMatrix>>;
/**
 * The name of a command and its numbers. The first table compares all of it, the second only the
 * names.
 */
type Sent = [command: string, ...args: number[]];

/**
 * This is the effect that choose(2) stands for: choosing it again while it plays sends nothing.
 */
const soap = { modeType: 'regular', modeId: 10, speed: 3, brightness: 1 } as const;
const rain = { ...soap, modeId: 7 } as const;
const still = { ...soap, modeType: 'solidColor', modeId: 1 } as const;

// A row is a name, what is played, the action and then any number of expected commands; a row
// without one expects silence. Half the brightness goes out as 128, since half of 255 is 127.5.
test.each<[string, Partial<Lfx>, (matrix: Matrix) => unknown, ...Sent[]]>([
  ['its first effect', soap, (m) => m.effects.choose(1), ['setLfxMode', 1, 1]],
  ['its ninth effect', soap, (m) => m.effects.choose(9), ['setLfxMode', 3, 1]],
  ['the one it plays', soap, (m) => m.effects.choose(2)],
  ['music', soap, (m) => m.tabs.select(1), ['setLfxMode', 5, 1]],
  ['all music', soap, (m) => m.music.toggleLoop(), ['setLfxLoopMode', 2, 10]],
  ['a brightness', soap, (m) => setValue(m.light, 'brightness', 0.5), ['setBrightness', 0, 128]],
  ['a speed', soap, (m) => setValue(m.light, 'speed', 7), ['setLfxSpeed', 7]],
  ['a sensitivity', soap, (m) => setValue(m.light, 'sensitivity', 9), ['setSensitivity', 9]],
  ['a color', still, (m) => m.colors.apply(1), ['setSolidColor', 255, 127, 0, 255]],
  [
    'colors of rain',
    rain,
    (m) => m.colors.apply(1),
    ['setLfxColor', 255, 177, 80, 246, 213, 255, 174, 59, 255],
  ],
  ['colors of its own', soap, (m) => m.colors.reset(), ['setLfxGradient', 0, 0, 0, 0]],
])('a matrix gets %s', async (_, played, act, ...commands) => {
  // Commands may arrive after the action has returned, so the list is polled until it matches.
  const matrix = await openMatrix(played);
  await act(matrix);
  await expect.poll(() => matrix.sent()).toEqual(commands);
});

// After what is played come the effect marked as playing, the one that would get the colors, and
// the commands that applying them takes. For the newer effect nothing is marked, so the colors go
// to Static, and a second command switches the matrix to it. A solid color of another number
// already counts as Static and needs no switch.
test.each<[string, Partial<Lfx>, string | undefined, string, string[]]>([
  ['a color of another number', { ...still, modeId: 5 }, 'Static', 'Static', ['setSolidColor']],
  ['a newer effect', { ...soap, modeId: 17 }, undefined, 'Static', ['setSolidColor', 'setLfxMode']],
  ['newer music', { modeType: 'rhythm', modeId: 9 }, undefined, 'GEQ', ['setLfxGradient']],
  ['a drawing', { modeType: 'recScene' }, undefined, 'Static', ['setSolidColor', 'setLfxMode']],
])('a matrix with %s marks nothing else, and can be given colors', async (...row) => {
  const [, played, marked, colored, commands] = row;
  const { effects, music, tabs, colors, sent } = await openMatrix(played);
  expect([effects.played?.name, music.played?.name]).toEqual([marked, undefined]);
  expect(tabs.colored?.name).toBe(colored);
  colors.apply(1);
  await expect.poll(() => sent().map(([command]) => command)).toEqual(commands);
});

test('colors that a matrix only remembers are not those that it shows', async () => {
  // Two colors at the ends of the gradient: 255 × 0 is position 0 and 255 × 1 is position 255.
  // Both matrices below have this same gradient and differ only in gradientId: with 0 the model
  // shows four other colors, with 255 it shows these two.
  const gradient = [0xff00ff00, 0xff0000ff].map((color, at) => ({ position: 255 * at, color }));
  const { colors } = await openMatrix({ ...soap, gradientId: 0, gradient });
  expect(colors.current).toEqual([0xff0500ab, 0xffe81700, 0xffab5500, 0xff8f0071]);
  const chosen = await openMatrix({ ...soap, gradientId: 255, gradient });
  expect(chosen.colors.current).toEqual([0xff00ff00, 0xff0000ff]);
});
