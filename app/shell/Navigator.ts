import type { Page, PageArguments } from './pages/page';
import type { PageLook } from './pages/route';
import { serviceKey } from './services';

export interface Navigator {
  /** Path of the page on top. */
  readonly currentPath: string | undefined;
  /** How often "back" leads on inside the app. */
  readonly depth: number;
  /** Whether the app can show this page. */
  has(page: Page<never, unknown>): boolean;
  /** For what stands in a page's place until it has come. */
  lookOf(page: Page<never, unknown>): PageLook;
  /** Fetches the code of a page that will be opened soon. */
  prepare(page: Page<never, unknown>): Promise<unknown>;
  /** Opens a page and resolves with what it hands back when it closes. */
  open<Properties extends object, Result>(
    page: Page<Properties, Result>,
    ...properties: PageArguments<Properties>
  ): Promise<Result | undefined>;
  /** Puts a page in the place of the one on top. */
  replace<Properties extends object>(
    page: Page<Properties, unknown>,
    ...properties: PageArguments<Properties>
  ): void;
  /** Opens the page on top anew, in its own place. */
  reopen(): void;
  /** Closes the page on top. */
  pop(): void;
  /** Closes pages from the top while their paths pass the test; the last one always stays. */
  popWhile(test: (path: string) => boolean): void;
  /** Closes pages until the home page is on top. */
  popToHome(): void;
  /** Resolves when the page on top can be seen. */
  untilPainted(): Promise<void>;
  /** Leaves the page on top as the phone's back button does; the page may refuse. */
  back(): void;
}

export const NavigatorService = serviceKey<Navigator>('Navigator');
