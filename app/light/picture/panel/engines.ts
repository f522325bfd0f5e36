import type { Engine } from '../../../base/leds';
import { matrixEffect } from './matrixEffect';

/** Whatever makes frames for panels, by what it makes them of. */
export const engines = {
  matrix: matrixEffect,
};

export type Engines = typeof engines;

export type DocumentOf<Made extends Engine<never>> =
  Made extends Engine<infer Document> ? Document : never;
