import { expect, it } from 'vitest';
import { builtInModels } from '../discovery/discoveryFixture';
import { decodeReport } from './reportFixture';

const zeros = (count: number) => new Array(count).fill(0);

it.each([
  [
    'melkar',
    1,
    [1, 25, 1, 255, 7, 30, 1, 1, 2, 3, 16, 0, 102, 0, 51, 2, 30, 1, 9, 9, 9, 16, 0],
    [
      [true, 'solidColor', 1, 1, 7, 0xff010203],
      [false, 'rhythm', 102, 0.2, 2, 0xff090909],
    ],
  ],
  [
    'four channels',
    2,
    [1, 5, 0, 51, 7, 0, 30, 1, 1, 2, 3, ...zeros(33), 16],
    [
      [true, 'regular', 5, 0.2, 7, 0xff010203],
      ...[1, 2, 3].map(() => [false, 'regular', 0, 0, 0, 0xff000000]),
    ],
  ],
  [
    'pirrel',
    3,
    [1, 51, 7, 0, 204, 0, 1, 2, 3, 16, 1, 0],
    [[true, 'solidColorW', 1, 0.2, 7, 0xff010203]],
  ],
  [
    'sennik',
    4,
    [0, 0, 152, 0, 51, 7, 30, 1, 2, 3, 0, 16, 0],
    [[false, 'regularW', 152, 0.2, 7, 0xff010203]],
  ],
])('the report of a %s tells what its channels show', (_, model, report, channels) => {
  const source = { model: builtInModels.modelOf(model) };
  const { ports } = decodeReport(Uint8Array.from(report), source);
  const shown = [...ports.values()].map(({ isLightOn, lfx }) => [
    isLightOn,
    lfx.modeType,
    lfx.modeId,
    lfx.brightness,
    lfx.speed,
    lfx.solidColor,
  ]);
  expect(shown).toEqual(channels);
  expect(() => decodeReport(Uint8Array.from(report.slice(0, 10)), source)).toThrow();
});
