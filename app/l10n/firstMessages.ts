import { languageOf, type TextKeyOf, translated } from './appLocale';
import { first } from './en/first';

export type TextKey = TextKeyOf<typeof first>;

/**
 * The messages for code that the home page or the intro loads, so that the texts of all other pages
 * needn't come along. One that is missing here can be moved to an area that isn't.
 */
export const messages = translated(first);

/** Observable. */
export const textLanguage = () => languageOf(first);
