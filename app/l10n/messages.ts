import { type TextKeyOf, translated } from './appLocale';
import { en } from './en';

/** Keys of the messages without arguments. */
export type TextKey = TextKeyOf<typeof en>;

/**
 * Every text that the user sees.
 *
 *     messages.cancel                             a text
 *     messages.totalDevices(3)                    a text with an argument
 *     messages.layersCount({ count: 2, max: 5 })  several arguments go by name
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
export const messages = translated(en);
