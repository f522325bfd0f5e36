/*
 * Takes positions to colors and back: each color is raised to full value in between and must
 * return within 0.005 of its start.
 */
import { expect, test } from 'vitest';
import { atFullValue, WHITE } from '../../base/color';
import { effectColorAt, positionOfEffectColor } from './effectColorScale';

test('effects can be white, and every color stays where it was picked, though sent at full strength', () => {
  expect(effectColorAt(0)).toBe(WHITE);
  for (const position of [0, 0.05, 0.1, 0.2, 0.4, 0.6, 0.8, 1]) {
    const sent = atFullValue(effectColorAt(position));
    expect(positionOfEffectColor(sent)).toBeCloseTo(position, 2);
  }
});
