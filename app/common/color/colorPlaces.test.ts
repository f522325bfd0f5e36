/*
 * Checks that places and colors convert into each other, on the disc and on the hue slider.
 */
import { expect, test } from 'vitest';
import { BLACK, hsvFromColor } from '../../base/color';
import {
  colorAtPlace,
  keepOnDisc,
  placeOfColor,
  placeOfTemperature,
  temperatureAtPlace,
} from './discGeometry';
import { huePosition, hueSliderColor, hueSliderColorAt } from './hueScale';

test('a place on the wheel and its color belong together', () => {
  expect(colorAtPlace({ x: 1, y: 0 })).toBe(0xffff0000);
  // Up is negative y. The color's channels are whole bytes, so the hue is only near 90.
  expect(hsvFromColor(colorAtPlace({ x: 0, y: -1 })).hue).toBeCloseTo(90, 0);
  expect(colorAtPlace({ x: 0, y: 0 })).toBe(0xffffffff);
  for (const color of [0xffff0000, 0xff80ff00, 0xff7a5cff, 0xffffffff, 0xff00ffaa]) {
    expect(colorAtPlace(placeOfColor(color))).toBe(color);
  }
  // The distance is 5, so both coordinates are divided by 5.
  expect(keepOnDisc({ x: 3, y: 4 })).toEqual({ x: 0.6, y: 0.8 });
});

test('whites run down the wheel from warm to cool', () => {
  expect([-1, 0, 1].map((y) => temperatureAtPlace({ x: 0.2, y }))).toEqual([0, 0.5, 1]);
  expect(temperatureAtPlace(placeOfTemperature(0.3))).toBeCloseTo(0.3);
});

test('the last hundredth of a hue slider is black', () => {
  expect([0, 0.99, 0.991, 1].map(hueSliderColorAt)).toEqual([0xffff0100, 0xffff0000, BLACK, BLACK]);
  // Yellow has the hue 60, and the hues share the first 0.99 of the slider: 60 / 360 * 0.99 =
  // 0.165.
  expect(huePosition(0xffffff00)).toBeCloseTo(0.165);
  expect([BLACK, 0xff800000].map(huePosition)).toEqual([1, 0]);
  expect([BLACK, 0xff804040].map(hueSliderColor)).toEqual([BLACK, 0xffff0000]);
});
