import { BLUE, GREEN, RED } from '../../base/color';
import type { DiyLfxSegment, Lfx } from '../../device/records/Lfx';

const first: readonly DiyLfxSegment[] = [
  { pixelCount: 10, position: 0, color: RED },
  { pixelCount: 10, position: 127, color: GREEN },
  { pixelCount: 10, position: 255, color: BLUE },
];

export const hasOwnSegments = ({ diy }: Readonly<Lfx>): boolean =>
  diy.segments.some(({ pixelCount }) => pixelCount);

/** The colors that its user has given to a light, or else those that people begin with. */
export const ownSegments = (lfx: Readonly<Lfx>): readonly DiyLfxSegment[] =>
  hasOwnSegments(lfx) ? lfx.diy.segments : first;
