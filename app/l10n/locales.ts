/** The locales that have texts of their own; English is first, and the one for everyone else. */
export const supportedLocales = [
  'en',
  'zh',
  'zh_HK',
  'zh_TW',
  'bg',
  'cs',
  'de',
  'el',
  'es',
  'fr',
  'hu',
  'id',
  'it',
  'ja',
  'ko',
  'nl',
  'pl',
  'pt',
  'pt_BR',
  'pt_PT',
  'ro',
  'ru',
  'sk',
  'sv',
  'th',
  'tr',
  'uk',
  'vi',
] as const;
export type SupportedLocale = (typeof supportedLocales)[number];

/** Reads "pt-BR" as well as "pt_BR", and renews codes that are out of use ("in" is "id"). */
export function parseLocale(name: string | undefined): Intl.Locale {
  try {
    return new Intl.Locale(name?.replaceAll('_', '-') || 'en');
  } catch {
    return new Intl.Locale('en');
  }
}

/**
 * The same language and region, else the language alone, else English. The script is not looked
 * at: Chinese is traditional only where the region says so.
 */
export function resolveAppLocale(phoneLocale: Intl.Locale): SupportedLocale {
  const { language, region } = phoneLocale;
  const wanted = region ? `${language}_${region}` : language;
  return (
    supportedLocales.find((locale) => locale === wanted) ??
    supportedLocales.find((locale) => locale === language) ??
    'en'
  );
}
