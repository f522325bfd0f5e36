import type { CanvasSize, Context, Drawing } from '../../common/canvas/Drawing';
import { comingOn } from '../settings/powerOnEffect/comingOn';
import { type LiveStrip, liveStrip, type StripLook } from './strip/LiveStrip';
import { paintBand } from './strip/paintBand';
import { paintRim, paintWall, WALL_PIXELS } from './strip/paintEdge';
import { type LitPlace, paintPlace } from './strip/paintPlace';
import { paintRing } from './strip/paintRing';

/** Nothing, for a light that is off. */
type Lit = StripLook | undefined;

const ofStrip =
  (paint: (context: Context, size: CanvasSize, strip: LiveStrip) => void): Drawing<Lit>['paint'] =>
  (context, size, look, time) => {
    if (look) paint(context, size, liveStrip(look, time));
  };

/** All that moves on pages of lights. */
export const drawings = {
  band: {
    paint: ofStrip(paintBand),
    pixels: ({ height }, look, ratio) => ({
      width: look?.runLength ?? 1,
      height: Math.round(height * ratio),
    }),
  } satisfies Drawing<Lit>,
  wall: { paint: ofStrip(paintWall), pixels: () => WALL_PIXELS } satisfies Drawing<Lit>,
  rim: { paint: ofStrip(paintRim) } satisfies Drawing<Lit>,
  ring: { paint: ofStrip(paintRing) } satisfies Drawing<Lit>,
  place: {
    paint: (context, size, { place, color, white }, time) =>
      paintPlace(context, size, place, {
        ...(color && { color: liveStrip(color, time) }),
        ...(white && { white: liveStrip(white, time) }),
      }),
  } satisfies Drawing<{ place: LitPlace; color: Lit; white: Lit }>,
  comingOn: {
    paint: (context, size, { mode, speed }, time) =>
      paintRing(context, size, comingOn(mode, speed, time)),
  } satisfies Drawing<{ mode: number; speed: number }>,
};
