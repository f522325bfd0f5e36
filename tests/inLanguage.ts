import { followPhoneLocale } from '../app/l10n/appLocale';
import { effectText } from '../app/l10n/effectText';
import { first } from '../app/l10n/en/first';
import { lightPage } from '../app/l10n/en/lightPage';
import { rest } from '../app/l10n/en/rest';
import { loadLightPage } from '../app/l10n/loadLightPage';
import { loadRest } from '../app/l10n/loadRest';
import { parseLocale, resolveAppLocale } from '../app/l10n/locales';
import { loadFirst, loadTranslation } from '../app/l10n/translations';

/** Whoever asks for a language wants to read the pages in it. */
export const wantedLanguage = process.env.LIGHTS_LANGUAGE;

/** Nobody reads where a word may be broken. */
const inOneLine = (text: string) => text.replaceAll('\u00AD', '').replace(/\s+/g, ' ').trim();

/** What stands in texts of the pages on the way. */
const fillings = [1, 'Summer night'];
const readings = (text: unknown): string[] =>
  typeof text === 'function'
    ? fillings.map((filling) => inOneLine(String(text(filling))))
    : [inOneLine(String(text))];

interface Reading {
  text: string;
  translated: string;
}

/** Each text in English, and what is read in its place. None while people read English. */
let texts: readonly Reading[] = [];

/** From now on, people walk through the app in this language, such as "pt-BR". */
export async function readIn(language: string): Promise<void> {
  // Names of effects are put together of others.
  await followPhoneLocale(language);
  const locale = resolveAppLocale(parseLocale(language));
  const own: Record<string, unknown> = await loadTranslation(locale, [
    loadFirst,
    loadLightPage,
    loadRest,
  ]);
  const read = ([key, english]: [string, unknown]): Reading[] => {
    const translated = readings(own[key] ?? english);
    return readings(english).map((text, place) => ({
      text,
      translated: translated[place] ?? text,
    }));
  };
  texts = locale === 'en' ? [] : Object.entries({ ...first, ...lightPage, ...rest }).flatMap(read);
}

const anyOf = (names: readonly string[]) =>
  [...new Set(names)]
    .map((name) => name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replaceAll(' ', '\\s+'))
    .join('|');

/**
 * The name of something on a page as it is in the language that is read, by its English one or the
 * beginning of that. Several texts may be the same in English only. What is no text of the app,
 * such as the name of a light, stays.
 */
export function inLanguage(name: string | RegExp): string | RegExp {
  if (texts.length === 0) return name;
  const wanted =
    typeof name === 'string' ? name : name.source.replace(/^\^/, '').replaceAll('\\/', '/');
  const same = texts.filter(({ text }) => text === wanted);
  const found =
    same.length > 0 || typeof name === 'string'
      ? same
      : texts.filter(({ text }) => text.startsWith(wanted));
  if (found.length === 0) return typeof name === 'string' ? effectText(name) : name;
  const names = anyOf([wanted, ...found.map(({ translated }) => translated)]);
  return typeof name === 'string' ? new RegExp(`^\\s*(${names})\\s*$`) : new RegExp(`^(${names})`);
}
