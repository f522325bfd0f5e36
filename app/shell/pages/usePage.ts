import { createContext, useContext, useEffect, useRef } from 'react';
import type { LeaveHandler, OpenPage } from './OpenPage';

export const PageContext = createContext<OpenPage | undefined>(undefined);

/** The page that a component is part of: to close it with a result, or to see whether it is covered. */
export function usePage(): OpenPage {
  const page = useContext(PageContext);
  if (!page) throw new Error('usePage works only inside a page');
  return page;
}

/** Asks `mayLeave` before the user leaves the page by "back". */
export function useLeaveHandler(mayLeave: LeaveHandler): void {
  const page = usePage();
  const latest = useLatest(mayLeave);
  useEffect(() => page.onLeave(() => latest.current()), [page, latest]);
}

function useLatest<T>(value: T): { readonly current: T } {
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  });
  return latest;
}
