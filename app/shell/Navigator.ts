import type { ComponentType } from 'react';
import { serviceKey } from './services';

/** What a page is opened with: live objects, held in memory only. They become its properties. */
export type PageArguments = Readonly<Record<string, unknown>>;

export type PageTheme =
  'home' | 'account' | 'tarnel' | 'vosker' | 'quillet' | 'scene' | 'editor' | 'car';

export interface PageRoute {
  /** Fetches the page's code when it is first opened. */
  // biome-ignore lint/suspicious/noExplicitAny: every page has properties of its own
  load: () => Promise<ComponentType<any>>;
  theme?: PageTheme;
}

/** A module's pages by path, for example "/home/settings". Paths are compared as they stand. */
export type RouteTable = Readonly<Record<string, PageRoute>>;

export interface Navigator {
  /** Path of the page on top. */
  readonly currentPath: string | undefined;
  /** Opens a page and resolves with what it hands back when it closes. */
  push<Result = void>(path: string, args?: PageArguments): Promise<Result | undefined>;
  /** Puts a page in the place of the one on top. */
  replace(path: string, args?: PageArguments): void;
  /** Closes the page on top. */
  pop(result?: unknown): void;
  /** Closes pages until the home page is on top. */
  popToHome(): void;
}

export const NavigatorService = serviceKey<Navigator>('Navigator');
