/*
 * Tries limits that fall inside a character: a flag takes four UTF-16 units, so a limit of 6 keeps
 * one.
 */
import { expect, test } from 'vitest';
import { cutText } from './cutText';

test.each([
  ['Shelf', 5, 'Shelf'],
  ['Shelf', 4, 'Shel'],
  ['Shelf', -1, ''],
  ['Desk 💡', 7, 'Desk 💡'],
  ['Desk 💡', 6, 'Desk '],
  ['Cafe\u0301 1', 4, 'Caf'],
  ['Cafe\u0301 1', 5, 'Cafe\u0301'],
  ['👨‍👩‍👧', 7, ''],
  ['🇫🇷🇮🇹', 6, '🇫🇷'],
])('“%s” cut to %i is “%s”', (text, longest, cut) => expect(cutText(text, longest)).toBe(cut));
