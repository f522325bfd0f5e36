import type { TextLoader } from './translations';

/** A file of its own, for the same reason as `loadRest`. */
export const loadLightPage: TextLoader = async (locale) =>
  (await import(`./translations/${locale}/lightPage.ts`)).lightPage;
