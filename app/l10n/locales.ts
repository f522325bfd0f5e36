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
 * The same language and region, else the language alone, else English. Chinese is written in traditional
 * letters where the phone says so or its region does, and Portuguese is Brazil's or Portugal's everywhere.
 */
export function resolveAppLocale(phoneLocale: Intl.Locale): SupportedLocale {
  const { language, region } = phoneLocale;
  if (language === 'zh') {
    if (phoneLocale.maximize().script !== 'Hant') return 'zh';
    return region === 'HK' || region === 'MO' ? 'zh_HK' : 'zh_TW';
  }
  if (language === 'pt' && region) return region === 'BR' ? 'pt_BR' : 'pt_PT';
  return supportedLocales.find((locale) => locale === language) ?? 'en';
}
