import { supportedLocales } from './locales';

/** Every language that the app speaks, as its speakers call it. */
export const languageNames = (): { tag: string; name: string }[] =>
  supportedLocales.map((locale) => {
    const tag = locale.replace('_', '-');
    const name = new Intl.DisplayNames([tag], { type: 'language', style: 'short' }).of(tag) ?? tag;
    return { tag, name };
  });
