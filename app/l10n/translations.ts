import type { FirstTexts } from './en/first';
import type { LightPageTexts } from './en/lightPage';
import type { RestTexts } from './en/rest';
import type { SupportedLocale } from './locales';

/** What a language has of its own; English stands in for the rest. */
export type Translation = Partial<FirstTexts & LightPageTexts & RestTexts>;

/** Regions that share the texts of another locale, apart from their own words. */
const sharesTextsOf: Partial<Record<SupportedLocale, SupportedLocale>> = {
  pt_BR: 'pt',
  pt_PT: 'pt',
  zh_HK: 'zh_TW',
};

/** Fetches what a language has by itself. */
export type TextLoader = (locale: SupportedLocale) => Promise<Translation>;

export const loadFirst: TextLoader = async (locale) =>
  (await import(`./translations/${locale}/first.ts`)).first;

export async function loadTranslation(
  locale: SupportedLocale,
  loaders: readonly TextLoader[],
): Promise<Translation> {
  if (locale === 'en') return {};
  const texts = await Promise.all([
    loadTranslation(sharesTextsOf[locale] ?? 'en', loaders),
    ...loaders.map((load) => load(locale)),
  ]);
  return Object.assign({}, ...texts);
}
