import type { ComponentType } from 'react';
import { serviceKey } from './services';

/** What a page is opened with: live objects, held in memory only. They become its properties. */
export type PageArguments = Readonly<Record<string, unknown>>;

export type PageTheme =
  'home' | 'account' | 'tarnel' | 'vosker' | 'quillet' | 'scene' | 'editor' | 'car';

export type ColorScheme = 'light' | 'dark';

export interface PageRoute {
  /** Fetches the page's code when it is first opened. */
  // biome-ignore lint/suspicious/noExplicitAny: every page has properties of its own
  load: () => Promise<ComponentType<any>>;
  /** Fetches what is only needed when something is done on the page, soon after it is shown. */
  loadRest?: () => Promise<unknown>;
  theme?: PageTheme;
  /** Keeps the page light or dark whatever the phone's setting. */
  scheme?: ColorScheme;
  /** A task of its own, such as signing in: it rises from the bottom. */
  rises?: boolean | ((args: PageArguments) => boolean);
}

/** A module's pages by path, for example "/home/settings". Paths are compared as they stand. */
export type RouteTable = Readonly<Record<string, PageRoute>>;

export interface Navigator {
  /** Path of the page on top. */
  readonly currentPath: string | undefined;
  /** Whether the app has a page with this path. */
  has(path: string): boolean;
  /** Opens a page and resolves with what it hands back when it closes. */
  push<Result = void>(path: string, args?: PageArguments): Promise<Result | undefined>;
  /** Puts a page in the place of the one on top. */
  replace(path: string, args?: PageArguments): void;
  /** Closes the page on top. */
  pop(result?: unknown): void;
  /** Closes pages from the top while their paths pass the test; the last one always stays. */
  popWhile(test: (path: string) => boolean): void;
  /** Closes pages until the home page is on top. */
  popToHome(): void;
  /** Leaves the page on top as the phone's back button does; the page may refuse. */
  back(): void;
}

export const NavigatorService = serviceKey<Navigator>('Navigator');
