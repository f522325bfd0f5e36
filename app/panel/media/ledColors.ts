import type { LedSize } from '../../base/leds';

/** What is nearly black glows on LEDs. */
const DARK = 0.12;
const BLACK = 0.09;
/** What is bright looks pale on them. */
const BRIGHT = 0.6;
const RICHER = 0.8;

/** A picture's colors as LEDs need them to look alike: darker shadows, richer lights. */
export function ledColor(red: number, green: number, blue: number): number {
  const most = Math.max(red, green, blue);
  const value = most / 255;
  if (value < BLACK) return 0xff000000;
  let light = 1;
  let richness = 1;
  if (value < DARK) {
    light = (value - BLACK) / (DARK - BLACK);
    richness = light;
  } else if (value > BRIGHT) {
    const saturation = (most - Math.min(red, green, blue)) / most;
    const wanted = 1 + RICHER * ((value - BRIGHT) / (1 - BRIGHT)) ** 2.2;
    richness = saturation > 0 ? Math.min(wanted, 1 / saturation) : 1;
  }
  // The hue stays: each channel keeps its share of the way from the strongest one down.
  const level = (channel: number) => Math.round(light * (most - richness * (most - channel)));
  return ((255 << 24) | (level(red) << 16) | (level(green) << 8) | level(blue)) >>> 0;
}

/** Or a part of one. */
export interface Picture extends LedSize {
  readonly image: CanvasImageSource;
  readonly left?: number;
  readonly top?: number;
}

type Source = [CanvasImageSource, left: number, top: number, width: number, height: number];

function newContext() {
  // Whatever is transparent is dark.
  const settings = { alpha: false, willReadFrequently: true };
  const context = new OffscreenCanvas(1, 1).getContext('2d', settings);
  if (!context) throw new Error('There is no canvas to draw on');
  return context;
}

/** Makes LEDs of pictures, one after the other. Each fills the whole panel. */
export function ledPainter(panel: LedSize): (picture: Picture) => Uint32Array {
  let [context, other] = [newContext(), newContext()];
  return ({ image, left = 0, top = 0, ...size }) => {
    let { width, height } = size;
    let from: Source = [image, left, top, width, height];
    // Browsers leave out points of a picture that shrinks by more than half at once.
    do {
      width = Math.max(panel.width, Math.ceil(width / 2));
      height = Math.max(panel.height, Math.ceil(height / 2));
      [context, other] = [other, context];
      Object.assign(context.canvas, { width, height });
      context.imageSmoothingQuality = 'high';
      context.drawImage(...from, 0, 0, width, height);
      from = [context.canvas, 0, 0, width, height];
    } while (width > panel.width || height > panel.height);
    return ledsOf(context.getImageData(0, 0, width, height).data);
  };
}

function ledsOf(data: Uint8ClampedArray): Uint32Array {
  const leds = new Uint32Array(data.length / 4);
  for (let led = 0, at = 0; led < leds.length; led += 1, at += 4) {
    leds[led] = ledColor(data[at] as number, data[at + 1] as number, data[at + 2] as number);
  }
  return leds;
}
