import type { SupportedLocale } from './locales';
import type { Translation } from './Translation';

/** Regions that share the texts of another locale, apart from their own words. */
const sharesTextsOf: Partial<Record<SupportedLocale, SupportedLocale>> = {
  pt_BR: 'pt',
  pt_PT: 'pt',
  zh_HK: 'zh_TW',
};

export async function loadTranslation(locale: SupportedLocale): Promise<Translation> {
  if (locale === 'en') return {};
  const shared = await loadTranslation(sharesTextsOf[locale] ?? 'en');
  const file = await import(`./translations/${locale}.ts`);
  const own: Translation = file.translation;
  return { ...shared, ...own };
}
