import { observable, runInAction } from 'mobx';
import { parseLocale, resolveAppLocale, type SupportedLocale } from './locales';
import type { Translation } from './Translation';
import { loadTranslation } from './translations';

const phoneLocale = observable.box(parseLocale('en'), { deep: false });
const shown = observable.box<{ locale: SupportedLocale; texts: Translation }>(
  { locale: 'en', texts: {} },
  { deep: false },
);

export const appLocale = {
  /** The one whose texts are shown where there are any, without a region: "zh" in Taiwan too. */
  get language(): string {
    return shown.get().locale.slice(0, 2);
  },
  /** The phone's own locale, for `Intl`: "de-AT". Numbers and dates are written its way. */
  get tag(): string {
    return phoneLocale.get().toString();
  },
  /** The phone's own locale as servers are told: "de_AT". */
  get name(): string {
    const { language, region } = phoneLocale.get();
    return [language, region].filter(Boolean).join('_');
  },
};

/**
 * Shows the texts for the phone's preferred locale. When their file can't be loaded, the texts
 * stay as they are and the caller is told.
 */
export async function followPhoneLocale(preferred: string | undefined): Promise<void> {
  const phone = parseLocale(preferred);
  runInAction(() => phoneLocale.set(phone));
  const locale = resolveAppLocale(phone);
  const texts = await loadTranslation(locale);
  // A later call may have been answered sooner.
  if (phoneLocale.get() === phone) runInAction(() => shown.set({ locale, texts }));
}

/** The texts in the language on display, in English where it has none of its own. */
export function translated<Texts extends object>(english: Texts): Readonly<Texts> {
  return new Proxy(english, {
    get: (_, key) => Reflect.get(shown.get().texts, key) ?? Reflect.get(english, key),
  });
}

/**
 * The language that most of these texts are shown in, without a region. Who has them read aloud
 * would not understand English read as German.
 */
export function languageOf(english: object): string {
  const { locale, texts } = shown.get();
  const keys = Object.keys(english);
  const translatedKeys = keys.filter((key) => key in texts);
  return 2 * translatedKeys.length > keys.length ? locale.slice(0, 2) : 'en';
}

/** Keys of the messages without arguments. */
export type TextKeyOf<Texts> = {
  [Key in keyof Texts]: Texts[Key] extends string ? Key : never;
}[keyof Texts];
