/*
 * Checks, for each whole percent from 1 to 100, that rounding the brightness to a byte beforehand
 * leaves the digits the same.
 */
import { expect, test } from 'vitest';
import { codeOf } from './colorCode';

test('a phone that sets a color and one that reads it from the light tell the same digits', () => {
  const color = 0xffff2b00;
  for (let percent = 1; percent <= 100; percent += 1) {
    const brightness = percent / 100;
    const told = Math.round(255 * brightness) / 255;
    expect(codeOf({ color, brightness })).toBe(codeOf({ color, brightness: told }));
  }
});
