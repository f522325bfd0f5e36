import { needTexts, type TextKeyOf, translated } from './appLocale';
import { first } from './en/first';
import { lightPage } from './en/lightPage';
import { rest } from './en/rest';
import { loadLightPage } from './loadLightPage';
import { loadRest } from './loadRest';

const english = { ...first, ...lightPage, ...rest };

/** Keys of the messages without arguments. */
export type TextKey = TextKeyOf<typeof english>;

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
 * what to do then is in `en/guidance.ts`. `npm run texts` tells which languages lack it.
 */
export const messages = translated(english);

needTexts(loadLightPage);
needTexts(loadRest);
