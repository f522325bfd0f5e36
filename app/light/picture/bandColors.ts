import type { Argb } from '../../base/color';
import type { AudioFreq } from '../../device/enumerations';

/** Marks the part of the sound that moves a segment. */
export const bandColors: Readonly<Record<AudioFreq, Argb>> = {
  low: 0xffff2f2f,
  middle: 0xffff9402,
  high: 0xff299afe,
  full: 0xffda3bc7,
};
