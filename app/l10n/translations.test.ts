import { expect, test } from 'vitest';
import { first } from './en/first';
import { lightPage } from './en/lightPage';
import { rest } from './en/rest';
import { loadLightPage } from './loadLightPage';
import { loadRest } from './loadRest';
import { supportedLocales } from './locales';
import { loadFirst, loadTranslation } from './translations';

const english: Record<string, unknown> = { ...first, ...lightPage, ...rest };
/** Some for each form that a language may have; none is part of another. */
const counts = [21, 32, 45, 1006];

/** They stand for whatever a message takes: numbers, names, or several of them by name. */
function makeArguments(): unknown[] {
  const values = new Map<PropertyKey, number | undefined>();
  const valueFor = (name: PropertyKey) => {
    if (!values.has(name)) values.set(name, counts[values.size]);
    return values.get(name);
  };
  return ['first', 'second', 'third'].map(
    (place) =>
      new Proxy(
        {},
        {
          get: (_, name) =>
            name === Symbol.toPrimitive ? () => valueFor(place) : valueFor(String(name)),
        },
      ),
  );
}

test.each(supportedLocales)('the texts of %s take what the English ones take', async (locale) => {
  const texts = Object.entries(await loadTranslation(locale, [loadFirst, loadLightPage, loadRest]));
  const wrong = texts.flatMap(([key, message]) => {
    const values = makeArguments();
    const [theirs, own] = [english[key], message].map((each) =>
      typeof each === 'function' ? String(each(...values)) : String(each),
    ) as [string, string];
    const isSame =
      counts.every((count) => own.includes(`${count}`) === theirs.includes(`${count}`)) &&
      own.split('*').length === theirs.split('*').length;
    return isSame ? [] : [`${key}: ${own}`];
  });
  expect(wrong).toEqual([]);
});

test.each(supportedLocales)('in %s, nothing is not counted as one', async (locale) => {
  const texts: [string, unknown][] = Object.entries(
    await loadTranslation(locale, [loadFirst, loadLightPage, loadRest]),
  );
  const none = new Proxy({}, { get: (_, name) => (name === Symbol.toPrimitive ? () => 0 : 0) });
  // French and Portuguese use the form of 1 for 0, too.
  const wrong = texts.filter(([, message]) => {
    const text = typeof message === 'function' ? String(message(none, none)) : '';
    return text.includes('1') && !text.includes('0');
  });
  expect(wrong.map(([key]) => key)).toEqual([]);
});
