import type { PageStackModel } from './PageStackModel';

const KEY = 'place';

const storage = openStorage();

/** Until then, whoever is at home may be waiting for what opens by itself. */
const BEGINNING_MS = 5000;

/** The browser loads the app anew now and then, as for a new version. This tells the next start where people were. */
export function keepPlace({ pages }: Pick<PageStackModel, 'pages'>): void {
  addEventListener('pagehide', () => {
    const home = performance.now() < BEGINNING_MS ? placeBefore : '';
    const place = pages[1]?.path ?? home;
    if (place !== undefined) storage?.setItem(KEY, place);
  });
}

/** The page above the first one then, or an empty text. Undefined for those who have just opened the app. */
export const placeBefore = storage?.getItem(KEY) ?? undefined;
storage?.removeItem(KEY);

function openStorage(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    // Some people let no site store anything.
    return undefined;
  }
}
