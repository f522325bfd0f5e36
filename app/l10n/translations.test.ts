import { expect, test, vi } from 'vitest';
import { textsToTranslate } from '../../tests/textsToTranslate';
import { first } from './en/first';
import { lightPage } from './en/lightPage';
import { rest } from './en/rest';
import { loadLightPage } from './loadLightPage';
import { loadRest } from './loadRest';
import { type SupportedLocale, supportedLocales } from './locales';
import type { PluralForms } from './plural';
import { loadFirst, loadTranslation } from './translations';

/** Those that are still being translated: they may lack texts that others have. */
const unfinished: readonly SupportedLocale[] = [];

/** Each choice that a message makes by a count. */
const choices = vi.hoisted((): { language: string; forms: PluralForms }[] => []);
vi.mock('./plural', async (original) => {
  const { pluralRules } = await original<typeof import('./plural')>();
  return {
    pluralRules: (language: string) => (count: number, forms: PluralForms) => {
      choices.push({ language, forms });
      return pluralRules(language)(count, forms);
    },
  };
});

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

test('what most languages have, none has lost', async () => {
  const languages = [...(await textsToTranslate())].map(([locale, texts]) => ({
    locale,
    missing: texts.filter((text) => !('german' in text)).map(({ key }) => key),
  }));
  const isNew = (key: string) =>
    2 * languages.filter(({ missing }) => missing.includes(key)).length >= languages.length;
  const lost = languages
    .filter(({ locale }) => !unfinished.includes(locale))
    .flatMap(({ locale, missing }) =>
      missing.filter((key) => !isNew(key)).map((key) => `${locale}: ${key}`),
    );
  expect(lost).toEqual([]);
});

test('no language still has sentences of the German one that it was copied from', async () => {
  const copied = [...(await textsToTranslate())].flatMap(([locale, texts]) =>
    texts
      // Single words may be the same in both.
      .filter(({ german }) => typeof german === 'string' && german.split(' ').length > 2)
      .map(({ key, german }) => `${locale}: ${key}: ${german}`),
  );
  expect(copied).toEqual([]);
});

test.each(supportedLocales)('in %s, a text has all forms that counts need', async (locale) => {
  const language = locale.slice(0, 2);
  const rules = new Intl.PluralRules(language);
  const needed = new Set(Array.from({ length: 200 }, (_, count) => rules.select(count)));
  const own = await loadTranslation(locale, [loadFirst, loadLightPage, loadRest]);
  const wrong = Object.entries(locale === 'en' ? english : own).flatMap(([key, message]) => {
    choices.length = 0;
    if (typeof message === 'function') message(...makeArguments());
    return choices.flatMap(({ language: used, forms }) => [
      ...(used === language ? [] : [`${key}: takes the forms of "${used}"`]),
      ...[...needed].filter((form) => !forms[form]).map((form) => `${key}: lacks "${form}"`),
    ]);
  });
  expect(wrong).toEqual([]);
});
