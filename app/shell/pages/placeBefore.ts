import type { Unsubscribe } from '../../base/events';
import type { OpenPage } from './OpenPage';
import type { PageStackModel } from './PageStackModel';

const KEY = 'place';
const WORK = 'work';
const RETURN = 'return';

const storage = openStorage();

/**
 * The browser loads the app anew now and then, as for a new version. This tells the next start where people
 * were. One that was broken off itself leaves what it had been told.
 */
export function keepPlace(
  { pages }: Pick<PageStackModel, 'pages'>,
  nameOf: (page: OpenPage) => string,
): void {
  storage?.removeItem(KEY);
  storage?.removeItem(WORK);
  storage?.removeItem(RETURN);
  addEventListener('pagehide', () => storage?.setItem(KEY, pages[1] ? nameOf(pages[1]) : ''));
}

/** The page above the first one then, by its name, or an empty text. Undefined for those who have just opened the app. */
export const placeBefore = storage?.getItem(KEY) ?? undefined;

/** The app loads itself anew, for which nobody has asked. */
export function loadAnew(): void {
  storage?.setItem(RETURN, 'true');
  location.reload();
}

/** People are to find themselves where they were, also those who begin at home otherwise. */
export const comesBack = storage?.getItem(RETURN) === 'true';

/** What they were in the middle of, as its page has told it. */
export const workBefore = storage?.getItem(WORK) ?? undefined;

/** Until the returned function is called, a start finds people in the middle of this. */
export function keepWork(text: string): Unsubscribe {
  try {
    storage?.setItem(WORK, text);
  } catch {
    // The work is larger than the browser takes: people then find the way by themselves.
    storage?.removeItem(WORK);
  }
  return () => storage?.removeItem(WORK);
}

function openStorage(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    // Some people let no site store anything.
    return undefined;
  }
}
