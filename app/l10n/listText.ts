import { textLanguage } from './firstMessages';

const format = (style: 'long' | 'narrow') => new Intl.ListFormat(textLanguage(), { style });

/** Thai has only a space between items: names of several words would run together. */
const separator = (text: string) => (text.trim() === '' ? ', ' : text);

/** "Desk, shelf, and door", as people name things in a sentence. */
export const listText = (items: readonly string[]): string =>
  format('long')
    .formatToParts(items)
    .map(({ type, value }) => (type === 'literal' ? separator(value) : value))
    .join('');

/** "Desk, shelf, door", where a list stands by itself. */
export function shortListText(items: readonly string[]): string {
  // Many languages have an "and" in their shortest lists, too, but only before the last item.
  const [, comma] = format('narrow').formatToParts(['1', '2', '3']);
  return items.join(separator(comma?.value ?? ''));
}
