import type { LedFrame } from '../../base/leds';
import type { CanvasSize, Context, Drawing } from '../../common/canvas/Drawing';
import { paintLeds } from '../../common/leds/paintLeds';
import { comingOn } from '../settings/powerOnEffect/comingOn';
import { carDrawing } from './car/paintCar';
import { type LiveStrip, liveStrip, type StripLook } from './strip/LiveStrip';
import { paintBand } from './strip/paintBand';
import { paintRim, paintWall, WALL_PIXELS } from './strip/paintEdge';
import { type LitPlace, paintPlace } from './strip/paintPlace';
import { paintRing, ringPixels } from './strip/paintRing';

/** Nothing, for a light that is off. */
type Lit = StripLook | undefined;

const ofStrip = (paint: (context: Context, size: CanvasSize, strip: LiveStrip) => void) =>
  ({
    paint: (context, size, look, time) => {
      if (look) paint(context, size, liveStrip(look, time));
    },
    version: (look, time) => look && liveStrip(look, time).version,
  }) satisfies Drawing<Lit>;

/** What panels can play is more code than all the rest, which strips don't wait for. */
const ofPanels = async () => (await import('./panel/panelDrawings')).panelDrawings;

/** All that moves on pages of lights. */
export const drawings = {
  band: {
    ...ofStrip(paintBand),
    pixels: ({ height }, look, ratio) => ({
      width: look?.runLength ?? 1,
      height: Math.round(height * ratio),
    }),
  } satisfies Drawing<Lit>,
  wall: { ...ofStrip(paintWall), pixels: () => WALL_PIXELS } satisfies Drawing<Lit>,
  rim: ofStrip(paintRim),
  ring: { ...ofStrip(paintRing), pixels: ringPixels } satisfies Drawing<Lit>,
  place: {
    paint: (context, size, { place, color, white }, time) =>
      paintPlace(context, size, place, {
        ...(color && { color: liveStrip(color, time) }),
        ...(white && { white: liveStrip(white, time) }),
      }),
    version: ({ color, white }, time) =>
      [color, white].map((look) => look && liveStrip(look, time).version).join(),
  } satisfies Drawing<{ place: LitPlace; color: Lit; white: Lit }>,
  car: carDrawing,
  matrix: { load: async () => (await ofPanels()).matrix },
  document: { load: async () => (await ofPanels()).document },
  /** What people have made for a matrix, as that plays it by itself. */
  documentOnMatrix: { load: async () => (await ofPanels()).documentOnMatrix },
  material: { load: async () => (await ofPanels()).material },
  /** A frame that is there already. */
  leds: { paint: paintLeds } satisfies Drawing<LedFrame>,
  comingOn: {
    paint: (context, size, { mode, speed }, time) =>
      paintRing(context, size, comingOn(mode, speed, time)),
    pixels: ringPixels,
  } satisfies Drawing<{ mode: number; speed: number }>,
};
