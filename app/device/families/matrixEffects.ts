import { type Argb, RAINBOW } from '../../base/color';
import type { LfxDirection, LfxMode } from '../enumerations';
import { effect } from './effect';
import type { Effect, EffectList } from './FamilyDescription';

const night: readonly Argb[] = [0xff0500ab, 0xffe81700, 0xffab5500, 0xff8f0071];
const day: readonly Argb[] = [0xffff0000, 0xffabab00, 0xff00ab55, 0xff0500ab];

const alongRows: readonly LfxDirection[] = ['backward', 'forward'];
const fromCenter: readonly LfxDirection[] = ['mirrorOutward', 'mirrorInward'];

type Row = readonly [
  number: number,
  name: string,
  palette: readonly Argb[],
  directions?: readonly LfxDirection[],
];

const painted = (mode: LfxMode, rows: readonly Row[]): Effect[] =>
  rows.map(([number, name, palette, directions = []]) =>
    effect(mode, number, name, { colors: 'gradient', palette, directions }),
  );

/** A matrix shows its effects in this order, whatever their numbers. */
export const matrixEffects: readonly EffectList[] = [
  {
    page: 'effects',
    side: 'color',
    controls: ['brightness', 'speed', 'effectDir', 'color'],
    canLoop: false,
    effects: [
      effect('solidColor', 1, 'Static', { colors: ['fx'], unused: ['speed'] }),
      ...painted('regular', [
        [10, 'Soap', night],
        [11, 'Palette', day],
        [12, 'Horiz Fade', RAINBOW, [...alongRows, ...fromCenter]],
        [13, 'Diagonal Fade', RAINBOW, alongRows],
        [14, 'Diamond Fade', RAINBOW, fromCenter],
        [15, 'Hyper Fade', RAINBOW, fromCenter],
        [16, 'Circle Fade', RAINBOW, fromCenter],
        [1, 'BlackHole', day],
        [2, 'Plasmaball', night],
        [3, 'Horiz DNA', day],
        [4, 'Vert DNA', day],
        [5, 'ColoredBursts', day],
        [6, 'Hiphotic', night],
      ]),
      effect('regular', 7, 'Matrix', { colors: ['fx', 'fx2'] }),
      ...painted('regular', [
        [8, 'Metaballs', night],
        [9, 'Squaredswirl', day],
      ]),
    ],
  },
  {
    page: 'music',
    side: 'color',
    controls: ['brightness', 'sensitivity', 'color'],
    canLoop: true,
    effects: painted('rhythm', [
      [1, 'GEQ', day],
      [2, 'Soap', night],
      [3, 'Squaredswirl', night],
      [4, 'Party', day],
      [5, 'Waverly', day],
    ]),
  },
];
