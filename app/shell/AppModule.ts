import type { HomeEntries } from './HomeEntries';
import type { PageRoute } from './pages/route';
import type { Services } from './services';

/**
 * What one part of the app brings along: its pages, its places on the home page, its services. People
 * wait for all of this when they open the app.
 */
export interface AppModule {
  /** Tells the log and the user which part couldn't start. */
  name: string;
  routes?: readonly PageRoute[];
  /** Fetches the routes of pages that nobody opens before the first one is shown. */
  moreRoutes?: () => Promise<readonly PageRoute[]>;
  home?: HomeEntries;
  /** Registers services, device classes and the like; runs once at start, before any page. */
  setUp?: (services: Services) => void | Promise<void>;
}

/** A part that only has pages; it comes right behind the first page. */
export type PagesModule = Required<Pick<AppModule, 'name' | 'routes'>>;
