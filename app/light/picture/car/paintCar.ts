import { type Context, type Drawing, pixelsUpTo } from '../../../common/canvas/Drawing';
import type { CarLamp } from '../../../device/families/carZones';
import { type LiveStrip, liveStrip, type StripLook } from '../strip/LiveStrip';
import { lightMapFor } from './lightMap';

export interface CarLook {
  /** By lamp, what it shows. Dark lamps are missing. */
  lamps: Readonly<Partial<Record<CarLamp, StripLook | undefined>>>;
  /** The front of the car is on the left, not up. */
  isLying: boolean;
}

/** All light of a car that is seen from above. Whatever it shines on lies behind and in front of it. */
export const carDrawing: Drawing<CarLook> = {
  paint(context, _, { lamps, isLying }, time) {
    const strips = Object.entries(lamps).flatMap(([lamp, look]) =>
      look ? [[lamp, liveStrip(look, time)] as const] : [],
    );
    paintLight(context, new Map(strips), isLying);
  },
  version: ({ lamps, isLying }, time) =>
    [
      isLying,
      ...Object.entries(lamps).map(
        ([lamp, look]) => `${lamp} ${look && liveStrip(look, time).version}`,
      ),
    ].join(),
  pixels: pixelsUpTo(1),
};

interface Sheet {
  /** What all lights together give to each pixel: red, green and blue. */
  sums: Float32Array;
  image: ImageData;
}

let sheet: Sheet | undefined;

/** One sheet for all frames, since there is only one picture of a car at a time. */
function sheetFor(width: number, height: number): Sheet {
  if (sheet?.image.width !== width || sheet.image.height !== height) {
    const sums = new Float32Array(width * height * 3);
    sheet = { sums, image: new ImageData(width, height) };
  }
  return sheet;
}

function paintLight(
  context: Context,
  strips: ReadonlyMap<string, LiveStrip>,
  isLying: boolean,
): void {
  const { width, height } = context.canvas;
  const { sums, image } = sheetFor(width, height);
  sums.fill(0);
  for (const { lamp, place, pixels, shares } of lightMapFor(width, height, isLying).lights) {
    const strip = strips.get(lamp);
    if (!strip) continue;
    const at = Math.min(strip.count - 1, Math.floor(place * strip.count)) * 4;
    const level = (strip.pixels[at + 3] as number) / 255;
    if (level === 0) continue;
    const red = (strip.pixels[at] as number) * level;
    const green = (strip.pixels[at + 1] as number) * level;
    const blue = (strip.pixels[at + 2] as number) * level;
    for (let index = 0; index < pixels.length; index += 1) {
      const to = (pixels[index] as number) * 3;
      const share = shares[index] as number;
      sums[to] = (sums[to] as number) + red * share;
      sums[to + 1] = (sums[to + 1] as number) + green * share;
      sums[to + 2] = (sums[to + 2] as number) + blue * share;
    }
  }
  const { data } = image;
  for (let from = 0, to = 0; from < sums.length; from += 3, to += 4) {
    const red = sums[from] as number;
    const green = sums[from + 1] as number;
    const blue = sums[from + 2] as number;
    const level = Math.max(red, green, blue);
    data[to + 3] = level;
    if (level < 1) continue;
    const gain = 255 / level;
    data[to] = red * gain;
    data[to + 1] = green * gain;
    data[to + 2] = blue * gain;
  }
  context.putImageData(image, 0, 0);
}
