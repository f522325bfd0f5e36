import { observable, runInAction } from 'mobx';
import { logError } from '../base/log';
import { within } from '../base/waiting';
import { parseLocale, resolveAppLocale, type SupportedLocale } from './locales';
import { loadFirst, loadTranslation, type TextLoader, type Translation } from './translations';

/** Foreign words at once are better than none for long. */
const LONGEST_WAIT_MS = 3000;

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

const loaders = new Set([loadFirst]);
let coming = Promise.resolve();

/**
 * Shows the texts for the phone's preferred locale. When their file can't be loaded, the texts
 * stay as they are and the caller is told.
 */
export function followPhoneLocale(preferred: string | undefined): Promise<void> {
  runInAction(() => phoneLocale.set(parseLocale(preferred)));
  return showTexts();
}

/** For code that shows more than the texts of the first page. */
export function needTexts(load: TextLoader): void {
  loaders.add(load);
  showTexts().catch((error) => logError('needTexts', error));
}

/** Waits for the texts of code that has just been loaded. English stands in for those that don't come. */
export async function neededTexts(): Promise<void> {
  await within(LONGEST_WAIT_MS, coming).catch(() => undefined);
}

function showTexts(): Promise<void> {
  const locale = resolveAppLocale(phoneLocale.get());
  const loading = loadTranslation(locale, [...loaders]).then((texts) => {
    // A later call may have been answered sooner.
    if (coming === loading) runInAction(() => shown.set({ locale, texts }));
  });
  coming = loading;
  return loading;
}

/** The texts in the language on display, in English where it has none of its own. */
export function translated<Texts extends object>(english: Texts): Readonly<Texts> {
  return new Proxy(english, {
    get: (_, key) => Reflect.get(shown.get().texts, key) ?? Reflect.get(english, key),
  });
}

/**
 * The language that most of these texts are shown in: "de", or "zh-TW", where the same letters are
 * drawn otherwise than for "zh". Who has them read aloud would not understand English read as German.
 */
export function languageOf(english: object): string {
  const { locale, texts } = shown.get();
  const keys = Object.keys(english);
  const translatedKeys = keys.filter((key) => key in texts);
  return 2 * translatedKeys.length > keys.length ? locale.replace('_', '-') : 'en';
}

/** Keys of the messages without arguments. */
export type TextKeyOf<Texts> = {
  [Key in keyof Texts]: Texts[Key] extends string ? Key : never;
}[keyof Texts];
