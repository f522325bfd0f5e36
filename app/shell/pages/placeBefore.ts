import type { PageStackModel } from './PageStackModel';

const KEY = 'place';

const storage = openStorage();

/**
 * The browser loads the app anew now and then, as for a new version. This tells the next start where people
 * were. One that was broken off itself leaves what it had been told.
 */
export function keepPlace({ pages }: Pick<PageStackModel, 'pages'>): void {
  storage?.removeItem(KEY);
  addEventListener('pagehide', () => storage?.setItem(KEY, pages[1]?.path ?? ''));
}

/** The page above the first one then, or an empty text. Undefined for those who have just opened the app. */
export const placeBefore = storage?.getItem(KEY) ?? undefined;

function openStorage(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    // Some people let no site store anything.
    return undefined;
  }
}
