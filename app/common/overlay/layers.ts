import { observable } from 'mobx';
import type { ComponentType } from 'react';

/** One thing that stands over the pages. Notices stand over everything that asks. */
export interface Layer {
  readonly id: number;
  readonly level: 'modal' | 'notice';
  readonly content: ComponentType;
}

/** From the bottom up. */
export const layers = observable.array<Layer>([], { deep: false });
