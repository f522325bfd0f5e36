/*
 * Checks which addresses pass, and what remains of a text as a password.
 */
import { expect, test } from 'vitest';
import { isValidEmail, passwordCharactersOf } from './checks';

test.each([
  ['ada.king+lamps@mail.example.co.uk', true],
  ['ada@example', false],
  ['ada@home@example.com', false],
  [' ada@example.com', false],
  ['', false],
])('%o is an address: %s', (text, isAddress) => {
  expect(isValidEmail(text)).toBe(isAddress);
});

// The blank, the comma, % and ü drop out; the rest keeps its order.
test('a password keeps the characters that the cloud allows', () => {
  expect(passwordCharactersOf('aZ9 _-!@#$&*~,%ü')).toBe('aZ9_-!@#$&*~');
});
