/*
 * Checks that scrambling can be undone, also for an empty text and for characters of several
 * bytes, and that foreign input throws.
 */
import { expect, test } from 'vitest';
import { scrambleText, unscrambleText } from './scrambleText';

test('a scrambled text comes back as it was, and anything else is refused', () => {
  for (const text of ['', 'uid 42', 'Küche 💡']) {
    expect(unscrambleText(scrambleText(text))).toBe(text);
  }
  expect(scrambleText('uid 42')).toBe('LzM+em5o');
  expect(() => unscrambleText('pQ==')).toThrow();
  expect(() => unscrambleText('not base64')).toThrow();
});
