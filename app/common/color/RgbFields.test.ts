/*
 * Checks that typed text loses other characters and leading zeros and stops at 255.
 */
import { expect, test } from 'vitest';
import { channelText } from './RgbFields';

test.each([
  ['', ''],
  ['0', '0'],
  ['007', '7'],
  ['300', '255'],
  ['1x2', '12'],
])('“%s” is taken as “%s”', (typed, text) => {
  expect(channelText(typed)).toBe(text);
});
