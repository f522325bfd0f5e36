import type { ComponentType } from 'react';

/**
 * What the gallery shows of one component. It lives beside the component in `X.gallery.tsx`,
 * exported as `gallery`; the gallery finds it there by itself.
 *
 *     export const gallery: GalleryEntry = {
 *       group: 'Pressing',
 *       title: 'Button',
 *       states: {
 *         Primary: () => <Button onPress={...}>Save</Button>,
 *         Disabled: () => <Button isDisabled>Save</Button>,
 *       },
 *     };
 */
export interface GalleryEntry {
  group: GalleryGroup;
  title: string;
  /** For what fills a page: each state gets a box of a phone's proportions. */
  fillsPage?: boolean;
  /** Each state is a component of its own, so it may use hooks. */
  states: Readonly<Record<string, ComponentType>>;
}

export type GalleryGroup =
  'Notices' | 'Asking' | 'Pressing' | 'Values' | 'Text' | 'Page' | 'Lists' | 'Pictures';
