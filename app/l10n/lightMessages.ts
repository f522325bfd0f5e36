import { needTexts, type TextKeyOf, translated } from './appLocale';
import { first } from './en/first';
import { lightPage } from './en/lightPage';
import { loadLightPage } from './loadLightPage';

const english = { ...first, ...lightPage };

export type TextKey = TextKeyOf<typeof english>;

/**
 * The messages for code that the page of a strip loads, which people open every day: the texts of
 * editors and settings needn't come along. One that is missing here can be moved to an area that isn't.
 */
export const messages = translated(english);

needTexts(loadLightPage);
