import type { FilterMode } from '../../device/enumerations';
import { rgb } from '../animations/colors';
import type { Pixels } from '../animations/Kind';
import type { LayerBlendMode } from '../documents/EffectDocument';

/** Bright from here on. */
const BRIGHT = 200;

/** In single precision, as controllers calculate: white becomes 254. */
const RED_PART = Math.fround(0.3);
const GREEN_PART = Math.fround(0.59);
const BLUE_PART = Math.fround(0.11);

const perChannel = (change: (level: number) => number) => (color: number) =>
  rgb(change((color >>> 16) & 255), change((color >>> 8) & 255), change(color & 255));

const filters: Readonly<Record<FilterMode, (color: number) => number>> = {
  none: (color) => color,
  invert: (color) => ~color & 0xffffff,
  monochrome: (color) => {
    const red = ((color >>> 16) & 255) * RED_PART;
    const green = ((color >>> 8) & 255) * GREEN_PART;
    const gray = Math.floor(red + green + (color & 255) * BLUE_PART);
    return rgb(gray, gray, gray);
  },
  belowThreshold: perChannel((level) => (level <= BRIGHT ? level : 0)),
  aboveThreshold: perChannel((level) => (level >= BRIGHT ? level : 0)),
};

/** What one channel becomes where a layer lies on those below it. */
const blends: Readonly<Record<LayerBlendMode, (below: number, layer: number) => number>> = {
  normal: (below, layer) => Math.min(255, below + layer),
  multiply: (below, layer) => Math.floor((below * layer) / 255),
  difference: (below, layer) => Math.abs(below - layer),
  subtract: (below, layer) => Math.max(0, below - layer),
  // Beyond full brightness it begins anew: many effects are made for the patterns of that.
  divide: (below, layer) => (layer === 0 ? 255 : Math.round((below * 255) / layer) & 255),
};

/** Puts a layer alone into the frame. It keeps its own colors: its next frame may grow out of them. */
export function copyLayer(frame: Pixels, layer: Pixels, filter: FilterMode): void {
  const filtered = filters[filter];
  for (let at = 0; at < frame.length; at += 1)
    frame[at] = filtered((layer[at] as number) & 0xffffff);
}

export function blendLayer(
  frame: Pixels,
  layer: Pixels,
  filter: FilterMode,
  blend: LayerBlendMode,
): void {
  const filtered = filters[filter];
  const channel = blends[blend];
  for (let at = 0; at < frame.length; at += 1) {
    const below = frame[at] as number;
    const color = filtered((layer[at] as number) & 0xffffff);
    frame[at] = rgb(
      channel((below >>> 16) & 255, (color >>> 16) & 255),
      channel((below >>> 8) & 255, (color >>> 8) & 255),
      channel(below & 255, color & 255),
    );
  }
}
