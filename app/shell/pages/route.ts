import type { ComponentType } from 'react';
import type { ColorScheme } from '../theme/colorScheme';
import type { Page } from './page';

/** Named by what it looks like: lights of any kind can have it. */
export type PageTheme = 'white' | 'slate' | 'charcoal' | 'black';

export interface PageLook {
  /** Where the page differs from the others' look. */
  theme?: PageTheme;
  /** Keeps the page light or dark whatever the phone's setting, and what is opened from it. */
  scheme?: ColorScheme;
  /** Of a light whose drawing has more to show than its colors: it gets more room. */
  hasLargePicture?: boolean;
}

export interface RouteOptions<Properties> extends PageLook {
  /** Fetches the page's code when it is first opened. */
  load: () => Promise<ComponentType<Properties>>;
  /** Fetches what is only needed when something is done on the page, soon after it is shown. */
  loadRest?: () => Promise<unknown>;
  /** The page is light or dark as the phone is set, even if it is opened from a page that isn't. */
  followsPhone?: boolean;
  /** Opening this page is nothing for the usage log. */
  isUnrecorded?: boolean;
  /** A task of its own, such as signing in: it rises from the bottom. */
  rises?: boolean | ((properties: Properties) => boolean);
}

/** How a page is shown. */
// biome-ignore lint/suspicious/noExplicitAny: every page has properties of its own; `route` has compared them
export interface PageRoute extends RouteOptions<any> {
  path: string;
}

/**
 * Says what shows a page. Its component must get along with the properties that the page is
 * opened with.
 *
 *     route(signUp, { load: async () => (await import('./signUp/SignUpPage')).SignUpPage })
 */
export function route<Properties extends object>(
  { path }: Page<Properties, unknown>,
  options: RouteOptions<NoInfer<Properties>>,
): PageRoute {
  return { path, ...options };
}
