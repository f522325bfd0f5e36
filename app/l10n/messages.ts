/**
 * Every text that the user sees.
 *
 *     messages.cancel                                a text
 *     messages.totalDevices(3)                       a text with an argument
 *     messages.connectedOfAll({ count: 2, all: 3 })  several arguments go by name
 *
 * Read a text where it is shown, in an observer, and it follows a change of language; a text kept
 * in a constant doesn't. A table that maps something to its text holds the key, a `TextKey`.
 *
 * The texts of car lights, the editor and the mesh are many, and few people see them. They come with
 * their pages, which write in a file of their own:
 *
 *     export const messages = messagesWith(editor);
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
import { loadTranslation, type Translation } from './translations';

/** Keys of the messages without arguments. */
export type TextKey = {
  [Key in keyof Messages]: Messages[Key] extends string ? Key : never;
}[keyof Messages];

const phoneLocale = observable.box(parseLocale('en'), { deep: false });
const shown = observable.box<{ locale: SupportedLocale; texts: Translation }>(
  { locale: 'en', texts: {} },
  { deep: false },
);

function translated<Texts extends object>(english: Texts): Readonly<Texts> {
  return new Proxy(english, {
    get: (_, key) => Reflect.get(shown.get().texts, key) ?? Reflect.get(english, key),
  });
}

export const messages = translated(en);

/** The same, and those of an area that comes with its pages. */
export function messagesWith<Area extends object>(area: Area): Readonly<Messages & Area> {
  return translated({ ...en, ...area });
}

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
  const texts = await loadTranslation(locale);
  // A later call may have been answered sooner.
  if (phoneLocale.get() === phone) runInAction(() => shown.set({ locale, texts }));
}
