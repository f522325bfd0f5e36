/*
 * Compares the week's order with what the browser knows and with the built-in list of regions.
 */
import { expect, test } from 'vitest';
import { daysOfWeek } from './daysOfWeek';

const SUNDAY_FIRST = [0, 1, 2, 3, 4, 5, 6];
const MONDAY_FIRST = [1, 2, 3, 4, 5, 6, 0];

test.each([
  ['de', MONDAY_FIRST],
  ['en-GB', MONDAY_FIRST],
  ['en', SUNDAY_FIRST],
  ['pt-BR', SUNDAY_FIRST],
  ['ja', SUNDAY_FIRST],
])('the week of "%s" begins as in its calendars, also in browsers that know none', (name, days) => {
  const locale = new Intl.Locale(name);
  expect(daysOfWeek(locale)).toEqual(days);
  const older = Object.defineProperties(new Intl.Locale(name), {
    getWeekInfo: { value: undefined },
    weekInfo: { value: undefined },
  });
  // Own properties hide the browser's knowledge, so the region decides: "en" becomes US, which is
  // listed, and "de" DE, which isn't.
  expect(daysOfWeek(older)).toEqual(days);
});
