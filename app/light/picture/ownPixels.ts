import { type Argb, gradientColor } from '../../base/color';
import { madeOnce } from '../../base/madeOnce';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { Effect } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import type { DiyLfxSegment } from '../../device/records/Lfx';
import type { LightState } from '../Light';
import { ownSegments } from './ownSegments';

/** The color of each pixel that segments light, one after the other. */
export const segmentPixels = (segments: readonly DiyLfxSegment[]): Argb[] =>
  segments.flatMap(({ pixelCount = 0, color }) => Array<Argb>(pixelCount).fill(color));

type Placed = Pick<DiyLfxSegment, 'position' | 'color'>;

/** The color of each pixel of a gradient that runs along so many. */
export function gradientPixels(colors: readonly Placed[], count: number): Argb[] {
  const stops = colors.map(({ position = 0, color }) => ({ position, color }));
  const last = Math.max(count - 1, 1);
  return Array.from({ length: count }, (_, pixel) => gradientColor(stops, (255 * pixel) / last));
}

/** Styles that leave each pixel its own color, also while it moves on. */
const keepsPlaces = /^(Static|Chase|Segment|Wave|Twinkle|Dynamic|Sine)/;

/** Pixels of a gradient that tells no length. */
const USUAL_LENGTH = 150;

type Pixels = readonly Argb[];

/** Pictures ask every frame. A record gets new colors as a whole. */
const usesOf = madeOnce((_: object) => new Map<string, Pixels>());

function remembered(colors: object, use: string, make: () => Pixels): Pixels {
  const uses = usesOf(colors);
  const pixels = uses.get(use) ?? make();
  uses.set(use, pixels);
  return pixels;
}

/** One run of an effect that the user has made up, if its colors have places on the strip. */
export function ownPixels(
  { lfx, lightsDriverType }: LightState,
  model: DeviceModel,
  { mode, name }: Effect,
): Pixels | undefined {
  if (lightsDriverType.color !== 'ic' || !keepsPlaces.test(name)) return undefined;
  const segments = ownSegments(lfx);
  if (mode === 'diy') return remembered(segments, mode, () => segmentPixels(segments));
  if (mode !== 'diyGradient') return undefined;
  const isShared = familyOf(model).ownEffects?.gradient === 'shared';
  const stops = isShared ? segments : lfx.diyGradientLfx.gradientColors;
  if (stops.length === 0) return undefined;
  const length = isShared ? USUAL_LENGTH : lfx.pixelCount;
  return remembered(stops, String(length), () => gradientPixels(stops, length));
}
