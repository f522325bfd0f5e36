import { type TextKeyOf, translated } from './appLocale';
import { enFirst } from './enFirst';

export type TextKey = TextKeyOf<typeof enFirst>;

/**
 * For what is loaded with the first page, the home page or the intro: the others' texts come with
 * the others. A message that is missing here can be moved to an area that isn't.
 */
export const messages = translated(enFirst);
