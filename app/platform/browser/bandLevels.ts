import type { Spectrum } from '../Sound';

/** How many samples one spectrum is made of: a fiftieth of a second. */
export const SAMPLES = 1024;

/** What is as loud as that counts as silence, and as full. In decibels. */
export const LOUDNESS = { silence: -72, full: -20 };

/** Where the bands begin and end, in steps of 43 Hz or a little more: each is wider than the last. */
const EDGES = [1, 2, 3, 4, 5, 7, 9, 12, 16, 22, 31, 43, 60, 84, 118, 165, 231];

/**
 * Sums up the levels of all frequencies. Loudness is felt by its ratios, and lights by how much they
 * change: squaring brings beats out of what sounds between them.
 */
export function bandLevels(levels: Uint8Array): Spectrum {
  return EDGES.slice(1).map((end, band) => {
    const loudest = Math.max(...levels.subarray(EDGES[band], end));
    return Math.round((loudest * loudest) / 255);
  });
}
