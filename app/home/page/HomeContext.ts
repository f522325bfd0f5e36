import { createContext, useContext } from 'react';
import type { HomeModel } from './HomeModel';

export const HomeContext = createContext<HomeModel | undefined>(undefined);

/** For the views of the home page. */
export function useHome(): HomeModel {
  const home = useContext(HomeContext);
  if (!home) throw new Error('This stands only on the home page');
  return home;
}
