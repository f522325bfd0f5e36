import type { ComponentType } from 'react';
import type { TextKey } from '../l10n/firstMessages';
import { serviceKey } from './services';

/** One of the places between which people switch at the bottom of the home page. */
export interface HomeTab {
  key: string;
  label: TextKey;
  icon: ComponentType;
  /**
   * Fills the place and scrolls by itself. Its code comes when it is first opened:
   *
   *     view: lazyView(async () => (await import('./MePage')).MePage)
   */
  view: ComponentType;
}

/** Something that the "+" of the home page adds. */
export interface WayToAdd {
  label: TextKey;
  icon: ComponentType;
  /** Key of the tab that shows what it adds. */
  tab: string;
  /** Opens the page for it. What it gives, if anything, was added, and the tab comes to the front. */
  open: () => Promise<unknown>;
}

/**
 * What a part of the app brings to the home page. Each entry shows by itself; where there is only
 * one to choose, there is no bar and no menu.
 */
export interface HomeEntries {
  tabs?: readonly HomeTab[];
  waysToAdd?: readonly WayToAdd[];
  /** Leads to the user's account, or to one. The last part that brings a way there is heard. */
  openAccount?: () => void;
  /** The app was opened to finish something of this part. No light opens by itself then. */
  hasErrand?: () => boolean;
}

/** In the order of the app's modules. */
export const HomeEntriesService = serviceKey<readonly HomeEntries[]>('HomeEntries');
