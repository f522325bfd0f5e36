/**
 * Every text that the user sees.
 *
 *     messages.cancel                               a text
 *     messages.totalDevices(3)                      a text with an argument
 *     messages.layersCount({ count: 2, max: 5 })    several arguments go by name
 *
 * Read a text where it is shown, in an observer, and it follows a change of language; a text kept
 * in a constant doesn't. A table that maps something to its text holds the key, a `TextKey`.
 *
 * To add a message, write its English text in the file of its area in `en/`; what goes wrong and
 * what to do then is in `en/guidance.ts`. Other languages show the English text until their file in
 * `translations/` has one.
 *
 * To add a language, name it in `locales.ts` and write its file in `translations/`.
 */
import { observable, runInAction } from 'mobx';
import { en, type Messages } from './en';
import { parseLocale, resolveAppLocale, type SupportedLocale } from './locales';
import { loadMessages } from './translations';

/** Keys of the messages without arguments. */
export type TextKey = {
  [Key in keyof Messages]: Messages[Key] extends string ? Key : never;
}[keyof Messages];

const phoneLocale = observable.box(parseLocale('en'), { deep: false });
const shown = observable.box<{ locale: SupportedLocale; texts: Messages }>(
  { locale: 'en', texts: en },
  { deep: false },
);

export const messages: Readonly<Messages> = new Proxy(en, {
  get: (_, key) => Reflect.get(shown.get().texts, key),
});

export const appLocale = {
  /** Language of the texts on display, without a region: "zh" in Taiwan too. */
  get language(): string {
    return shown.get().locale.slice(0, 2);
  },
  /** The phone's own locale, for `Intl`: "de-AT". Numbers and dates are written its way. */
  get tag(): string {
    return phoneLocale.get().toString();
  },
  /** The phone's own locale as servers are told: "de_AT". */
  get name(): string {
    const { language, script, region } = phoneLocale.get();
    return [language, script, region].filter(Boolean).join('_');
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
  const texts = await loadMessages(locale);
  // A later call may have been answered sooner.
  if (phoneLocale.get() === phone) runInAction(() => shown.set({ locale, texts }));
}
