/*
 * Checks which commands a virtual scene strip receives when its light is used the way the pages
 * use it. A helper prepares the strip, connects a controller to it and builds the light with
 * models for effects and music on the same tabs; the tests act on these and compare what was sent.
 * A large table covers single actions, and two further tests cover white beside colors and a strip
 * with several ports.
 */
import { expect, onTestFinished, test } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { sceneStrip } from '../../../virtual/controllers/models';
import type { Lfx } from '../../device/records/Lfx';
import type { LightsConfigData } from '../../device/records/LightsConfigData';
import { home } from '../../device/session/sessionFixture';
import { EffectsModel } from '../../light/effects/EffectsModel';
import { effectsTab } from '../../light/effects/effectsTab';
import { TabsModel } from '../../light/frame/TabsModel';
import { lightOf } from '../../light/lightOf';
import { musicTab } from '../../light/music/musicTab';
import { setTemperature, setValue } from '../../light/parameters/valueParameters';
import { Lifetime } from '../../shell/Lifetime';

/**
 * What differs from the strip's usual port settings; of `lfx`, too, only the fields that matter
 * need to be named.
 */
type Played = Partial<Omit<LightsConfigData, 'lfx'>> & { lfx?: Partial<Lfx> };

async function openStrip(lightDriverType: number, { lfx, ...played }: Played = {}) {
  const strip = sceneStrip({ lightDriverType });
  const port = strip.config.ports.get(1) ?? expect.fail();
  // This happens before connecting, so the controller meets a strip that already plays. `lfx` is
  // merged on its own in the next step, as assigning it along with the rest would replace the
  // whole object and lose the fields that aren't named.
  Object.assign(port, played);
  Object.assign(port.lfx, lfx);
  const controller = await home().find(strip);
  await controller.connect();
  const lifetime = new Lifetime();
  // Runs when the test is over, whether it has passed or failed.
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const tabs = new TabsModel(light, [effectsTab, musicTab], lifetime);
  return {
    light,
    tabs,
    effects: new EffectsModel(tabs, effectsTab),
    music: new EffectsModel(tabs, musicTab),
    sent: listenTo(strip),
  };
}

type Strip = Awaited<ReturnType<typeof openStrip>>;
/**
 * A command's name before its arguments, in the form in which the sent ones are compared.
 */
type Sent = [command: string, ...args: number[]];

/**
 * Values of `lightDriverType` to open the strip with.
 */
const WHITE_PIXELS = 2;
const DIMMED_WHITES = 3;
const DIMMED_COLORS = 5;
const COLORED_PIXELS = 6;
const ALL_PIXELS = 11;

const rainbow = { lfx: { modeType: 'regular', modeId: 1, speed: 3, brightness: 1 } } as const;
const whiteWave = { lfx: { modeType: 'regularW', modeId: 10, whiteLightBrightness: 1 } } as const;

// A row holds its name, the driver type, what is played beforehand, the action and the commands
// expected from it, with none for choosing the effect that already plays. The number given to
// `choose` needn't be the mode id that is sent: 4 gives mode 3 for colored pixels. The expected
// brightness fits a scale of 255 with rounding: 0.5 is 127.5 and sent as 128, 0.01 is 2.55 and
// sent as 3.
test.each<[string, number, Played, (strip: Strip) => unknown, ...Sent[]]>([
  ['an effect', COLORED_PIXELS, rainbow, (s) => s.effects.choose(4), ['setLfxMode', 1, 3, 3]],
  ['the one it plays', COLORED_PIXELS, rainbow, (s) => s.effects.choose(2)],
  ['a dimmed effect', DIMMED_COLORS, rainbow, (s) => s.effects.choose(7), ['setLfxMode', 1, 3, 6]],
  [
    'a white effect',
    WHITE_PIXELS,
    whiteWave,
    (s) => s.effects.choose(22),
    ['setLfxMode', 1, 4, 21],
  ],
  ['a still white', DIMMED_WHITES, whiteWave, (s) => s.effects.choose(1), ['setLfxMode', 1, 2, 1]],
  ['music', COLORED_PIXELS, rainbow, (s) => s.tabs.select(1), ['setLfxMode', 1, 5, 1]],
  ['white music', WHITE_PIXELS, whiteWave, (s) => s.music.choose(4), ['setLfxMode', 1, 6, 4]],
  ['a pause', COLORED_PIXELS, rainbow, (s) => s.effects.togglePause(), ['playPauseLfx', 1, 0]],
  ['all music', ALL_PIXELS, rainbow, (s) => s.music.toggleLoop(), ['setLfxLoopMode', 2]],
  [
    'a brightness',
    ALL_PIXELS,
    rainbow,
    (s) => setValue(s.light, 'brightness', 0.5),
    ['setBrightness', 1, 0, 128],
  ],
  [
    'a white brightness',
    ALL_PIXELS,
    whiteWave,
    (s) => setValue(s.light, 'whiteBrightness', 0.01),
    ['setBrightness', 1, 1, 3],
  ],
  ['a speed', ALL_PIXELS, rainbow, (s) => setValue(s.light, 'speed', 7), ['setLfxSpeed', 1, 7]],
  [
    'a length',
    ALL_PIXELS,
    rainbow,
    (s) => setValue(s.light, 'pixel', 90),
    ['setLfxPixelCount', 1, 90],
  ],
  [
    'a sensitivity',
    ALL_PIXELS,
    rainbow,
    (s) => setValue(s.light, 'sensitivity', 5),
    ['setSensitivity', 5],
  ],
  [
    'a white',
    ALL_PIXELS,
    whiteWave,
    (s) => setTemperature(s.light, 1),
    ['setLfxColorTemp', 255, 0],
  ],
  [
    'no reset by its power',
    ALL_PIXELS,
    rainbow,
    (s) => s.light.change((device) => device.configResetDeviceArgs(false)),
    ['configResetDeviceArgs', 1, 7, 5],
  ],
])('%s for drivers %i', async (_, drivers, played, act, ...commands) => {
  const strip = await openStrip(drivers, played);
  await act(strip);
  // Polled, since a command may reach the strip only after the action has returned. The list is
  // compared as a whole, so the order counts and so does a command too many.
  await expect.poll(() => strip.sent()).toEqual(commands);
});

test.each([
  ['a moving color leaves white nothing but to stand still', 'regular', 2, 'Static'],
  ['beside a still color it plays what it likes', 'solidColor', 1, 'White Color Strobe'],
] as const)('%s', async (_, modeType, modeId, white) => {
  // The strip starts with a white strobe before a color mode is set beside it. A moving color is
  // expected to turn the white effect into 'Static', while a still one leaves the strobe.
  const coexists = { isWhiteLightCoexistWithRGB: true };
  const strobe = { modeType: 'regularW', modeId: 2 } as const;
  const { light, tabs, sent } = await openStrip(10, { ...coexists, lfx: strobe });
  await light.change((device) => device.setLfxMode(modeType, modeId));
  const whites = tabs.listsOn(effectsTab).find(({ side }) => side === 'white');
  expect(tabs.effectOn(effectsTab, whites)?.name).toBe(white);
  // One command is enough: the white side changes along with the color's mode, without a command
  // of its own.
  expect(sent()).toHaveLength(1);
});

// Both ports start out alike, so a difference between them afterwards can come only from the
// setting.
test('a light with several ports is set on its first one', async () => {
  const strip = sceneStrip();
  const [first] = strip.config.ports.values();
  // A deep copy: if the ports shared their `lfx`, a speed set on one would show up on the other as
  // well.
  strip.config.ports.set(2, structuredClone(first ?? expect.fail()));
  const controller = await home().find(strip);
  await controller.connect();
  const sent = listenTo(strip);
  await setValue(lightOf({ kind: 'single', controller }), 'speed', 4);
  const speeds = [...controller.device.config.ports.values()].map(({ lfx }) => lfx.speed);
  // The first port takes the new speed, and the second keeps the 10 that it was copied with.
  expect(speeds).toEqual([4, 10]);
  expect(sent()).toEqual([['setLfxSpeed', 1, 4]]);
});
