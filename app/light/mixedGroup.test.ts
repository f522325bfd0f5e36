import { isDeepStrictEqual } from 'node:util';
import { beforeEach, expect, test, vi } from 'vitest';
import { firstPort } from '../../virtual/controllers/commands/ports';
import { whiteStrip } from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import type { Lfx } from '../device/records/Lfx';
import { bringTogether } from './frame/bringTogether';
import { type OpenGroup, openGroup } from './groupFixture';
import { setTemperature, setValue } from './parameters/valueParameters';

vi.mock('../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showBriefToast: vi.fn(),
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

let members: readonly VirtualController[];

function openMixed() {
  members = [whiteStrip({ name: 'Shelf' }), whiteStrip({ name: 'Desk' })];
  for (const [place, settings] of [shown, other].entries()) {
    const port = firstPort(members[place] ?? expect.fail());
    Object.assign(port.lfx, settings);
    port.lfxLoopMode = place === 0 ? 'single' : 'regular';
  }
  return openGroup(members);
}

type Fields = readonly (keyof Lfx | 'isLightOn' | 'lfxLoopMode' | 'favLfxModeIds')[];

const solid: Fields = ['modeType', 'solidColor', 'brightness'];
const white: Fields = ['modeType', 'solidWhiteBri', 'solidColdWhiteBri'];
const everything = [
  ...(Object.keys(shown) as (keyof Lfx)[]),
  'isPlaying',
  'isLightOn',
  'lfxLoopMode',
] as const;
const seventh = { modeType: 'regular', modeId: 7 } as const;

beforeEach(() => {
  vi.clearAllMocks();
});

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
  ['the own colors', ({ tabs }) => tabs.select(2), ['modeType', 'modeId', 'diy']],
  ['a changed color', ({ own }) => own.drawing.setColor(0, 0xff00ffff), ['modeType', 'diy']],
  ['a favorite', ({ favorites }) => favorites.play(seventh), ['modeId', 'lfxLoopMode']],
  ['a loop of favorites', playFavorites, ['isPlaying', 'lfxLoopMode', 'favLfxModeIds']],
  ['opening the page', ({ light }) => bringTogether(light), everything],
])('%s leaves lights alike that differed', async (_, act, fields) => {
  const group = await openMixed();
  await act(group);
  const state = (member: VirtualController) => {
    const port = firstPort(member);
    const settings = { ...port, ...port.lfx };
    return fields.map((name) => [name, settings[name]]);
  };
  const [first, second] = members as [VirtualController, VirtualController];
  const areAlike = () => isDeepStrictEqual(state(second), state(first));
  await expect.poll(areAlike).toBe(true);
});

async function playFavorites({ favorites, effects }: OpenGroup): Promise<void> {
  await favorites.add(effects.effects[4] ?? expect.fail());
  await favorites.toggleLoop();
}
