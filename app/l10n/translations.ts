import type { FirstTexts } from './en/first';
import type { RestTexts } from './en/rest';
import type { SupportedLocale } from './locales';

/** What a language has of its own; English stands in for the rest. */
export type Translation = Partial<FirstTexts & RestTexts>;

/** Regions that share the texts of another locale, apart from their own words. */
const sharesTextsOf: Partial<Record<SupportedLocale, SupportedLocale>> = {
  pt_BR: 'pt',
  pt_PT: 'pt',
  zh_HK: 'zh_TW',
};

/** The texts of the first page, or all of them. */
export async function loadTranslation(
  locale: SupportedLocale,
  extent: 'first' | 'all',
): Promise<Translation> {
  if (locale === 'en') return {};
  const [shared, { first }, { rest }] = await Promise.all([
    loadTranslation(sharesTextsOf[locale] ?? 'en', extent),
    import(`./translations/${locale}/first.ts`),
    extent === 'all' ? import(`./translations/${locale}/rest.ts`) : { rest: {} },
  ]);
  return { ...shared, ...first, ...rest };
}
