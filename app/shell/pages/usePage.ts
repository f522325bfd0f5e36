import { createContext, useContext, useEffect, useEffectEvent } from 'react';
import type { LeaveHandler, OpenPage } from './OpenPage';
import type { Page } from './page';

export const PageContext = createContext<OpenPage | undefined>(undefined);

/**
 * The page that a component is part of: to see whether it is covered, or to close it. Whoever names
 * the page can close it with a result.
 */
export function usePage<Result = undefined>(expected?: Page<never, Result>): OpenPage<Result> {
  const page = useContext(PageContext);
  if (!page) throw new Error('usePage works only inside a page');
  if (expected && expected.path !== page.path) {
    throw new Error(`${page.path} can't close as ${expected.path}`);
  }
  return page as OpenPage<Result>;
}

/** Asks `mayLeave` before the user leaves the page by "back". */
export function useLeaveHandler(mayLeave: LeaveHandler): void {
  const page = usePage();
  const ask = useEffectEvent(mayLeave);
  useEffect(() => page.onLeave(() => ask()), [page]);
}
