import type { TextLoader } from './translations';

/** Apart from the first texts: the list of all languages would otherwise load twice with the first page. */
export const loadRest: TextLoader = async (locale) =>
  (await import(`./translations/${locale}/rest.ts`)).rest;
