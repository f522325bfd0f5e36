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
 * what to do then is in `en/guidance.ts`. Translations may come later: until then every language
 * shows the English text.
 */
import { observable } from 'mobx';
import { en, type Messages } from './en';

/** Keys of the messages without arguments. */
export type TextKey = {
  [Key in keyof Messages]: Messages[Key] extends string ? Key : never;
}[keyof Messages];

const shown = observable.box<Messages>(en, { deep: false });

export const messages: Readonly<Messages> = new Proxy(en, {
  get: (_, key) => Reflect.get(shown.get(), key),
});
