import { runInAction } from 'mobx';
import type { ComponentType } from 'react';
import type { Unsubscribe } from '../../base/events';
import { type Layer, layers } from './layers';
import { ensureOverlayArea } from './OverlayArea';

let count = 0;

/** Puts something over the pages, from anywhere; calling the result takes it away. */
export function showLayer(level: Layer['level'], content: ComponentType): Unsubscribe {
  const layer: Layer = { id: ++count, level, content };
  runInAction(() => layers.push(layer));
  ensureOverlayArea();
  return () => runInAction(() => layers.remove(layer));
}
