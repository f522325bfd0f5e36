import { textLanguage } from './firstMessages';

const joined = (items: readonly string[], style: 'long' | 'narrow') =>
  new Intl.ListFormat(textLanguage(), { style }).format(items);

/** "Desk, shelf, and door", as people name things in a sentence. */
export const listText = (items: readonly string[]): string => joined(items, 'long');

/** "Desk, shelf, door", where a list stands by itself. */
export const shortListText = (items: readonly string[]): string => joined(items, 'narrow');
