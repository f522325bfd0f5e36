import type { PageStackModel } from './PageStackModel';

const KEY = 'place';

/** Until then, whoever is at home may be waiting for what opens by itself. */
const BEGINNING_MS = 5000;

/** The browser loads the app anew now and then, as for a new version. This tells the next start where people were. */
export function keepPlace({ pages }: Pick<PageStackModel, 'pages'>): void {
  addEventListener('pagehide', () => {
    const home = performance.now() < BEGINNING_MS ? placeBefore : '';
    const place = pages[1]?.path ?? home;
    if (place !== undefined) sessionStorage.setItem(KEY, place);
  });
}

/** The page above the first one then, or an empty text. Undefined for those who have just opened the app. */
export const placeBefore = takePlace();

function takePlace(): string | undefined {
  try {
    const place = sessionStorage.getItem(KEY);
    sessionStorage.removeItem(KEY);
    return place ?? undefined;
  } catch {
    // Some people let no site store anything.
    return undefined;
  }
}
