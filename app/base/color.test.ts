/*
 * Checks the color helpers with packed ARGB numbers, from conversions and blends to parsing and
 * contrast, and then the interpolation that gradients and whites rest on. Expected values are
 * exact, so rounding and the limits of each channel count too.
 */
import { expect, test } from 'vitest';
import {
  argb,
  BLACK,
  cctColor,
  colorFromHex,
  colorFromHsv,
  cssColor,
  gradientColor,
  hexOfColor,
  hsvFromColor,
  isLightColor,
  legibleWith,
  mixColors,
  WHITE,
} from './color';
import { cubicCurve, inverseLerpClamped } from './interpolation';

test('hue, saturation and value describe a color and give it back', () => {
  const cases: [number, number, number, number][] = [
    [0xffff0000, 0, 1, 1],
    [0xffffff00, 60, 1, 1],
    [0xff00ff00, 120, 1, 1],
    [0xff00ffff, 180, 1, 1],
    [0xff0000ff, 240, 1, 1],
    [0xffff00ff, 300, 1, 1],
    [WHITE, 0, 0, 1],
    [BLACK, 0, 0, 0],
  ];
  for (const [color, hue, saturation, value] of cases) {
    expect(hsvFromColor(color)).toEqual({ hue, saturation, value });
    expect(colorFromHsv({ hue, saturation, value })).toBe(color);
  }
  // Uneven channels show that rounding makes up for the fractions lost on the way through HSV.
  for (const color of [0xff123456, 0xfffe0102, 0xff7f8081]) {
    expect(colorFromHsv(hsvFromColor(color))).toBe(color);
  }
  expect(colorFromHsv({ hue: 360, saturation: 1, value: 1 })).toBe(0xffff0000);
  // -120 degrees wraps round to 240, which is blue.
  expect(colorFromHsv({ hue: -120, saturation: 1, value: 1 })).toBe(0xff0000ff);
});

test('colors stay 32-bit numbers without a sign', () => {
  expect(argb(255, 300, -4, 128)).toBe(0x80ffff00);
  // Alpha is blended like the rest: halfway between 255 and 0 is 127.5, rounded up to 0x80.
  expect(mixColors(BLACK, 0x00ffffff, 0.5)).toBe(0x80808080);
  expect(cssColor(0x80ff0000)).toBe('rgb(255 0 0 / 0.502)');
});

test('whites run from warm over neutral to cool', () => {
  // 0.5 already belongs to the cooler half, at its very start; 1.2 is clamped to the cool end.
  expect([0, 0.5, 1, 1.2].map(cctColor)).toEqual([0xffffd374, 0xfffffdf1, 0xff98e1ff, 0xff98e1ff]);
  expect(cctColor(0.25)).toBe(mixColors(0xffffd374, 0xfffffdf1, 0.5));
});

test('marks are dark on light colors only', () => {
  // The gray 0xba is 186, exactly the threshold, and 0xb9 falls one short.
  const light = [0xffbababa, 0xffffff00, WHITE].map(isLightColor);
  const dark = [0xffb9b9b9, 0xff0000ff, BLACK].map(isLightColor);
  expect([light, dark]).toEqual([
    [true, true, true],
    [false, false, false],
  ]);
});

test('a gradient goes on with its end colors', () => {
  const stops = [
    { position: 0.2, color: BLACK },
    { position: 0.6, color: WHITE },
  ];
  // 0.4 lies halfway between the stops; at 2 no stop is found, so the last one is taken.
  expect([0, 0.4, 0.6, 2].map((position) => gradientColor(stops, position))).toEqual([
    BLACK,
    0xff808080,
    WHITE,
    WHITE,
  ]);
});

test('letters can be read beside any color', () => {
  const [cream, orange, red, blue] = [0xfffdf8e7, 0xffffac00, 0xffb00020, 0xff224466];
  expect([cream, orange, red, blue].map(legibleWith)).toEqual([BLACK, BLACK, WHITE, WHITE]);
});

test('typed colors', () => {
  // Six digits become opaque, eight keep their own alpha, and the short CSS form is refused.
  expect(['#ff8000', 'FF8000', '80FF8000', '#F00', 'green', ''].map(colorFromHex)).toEqual([
    0xffff8000,
    0xffff8000,
    0x80ff8000,
    undefined,
    undefined,
    undefined,
  ]);
  expect(hexOfColor(0xff0a0b0c)).toBe('0A0B0C');
});

test('the place between two bounds', () => {
  expect(inverseLerpClamped(5, 0, 10)).toBe(0.5);
  expect(inverseLerpClamped(-1, 0, 10)).toBe(0);
  expect(inverseLerpClamped(12, 0, 10)).toBe(1);
  // With the bounds reversed, (2 - 10) / (0 - 10) gives 0.8.
  expect(inverseLerpClamped(2, 10, 0)).toBe(0.8);
  // The curve is found by halving, hence a close value instead of an equal one.
  expect(inverseLerpClamped(5, 0, 10, cubicCurve(0.42, 0, 0.58, 1))).toBeCloseTo(0.5, 5);
  expect(inverseLerpClamped(2, 0, 10, cubicCurve(0.42, 0, 1, 1))).toBeLessThan(0.1);
});
