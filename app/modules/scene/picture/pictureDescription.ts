/*
 * Reads the description that comes with a downloaded picture and turns it into the areas of light
 * that the drawing works with. Small readers are put together into larger ones, up to the exported
 * reader for the whole. Along the way, numeric codes become named kinds, sizes become edges and
 * left-out values get their defaults.
 */
import {
  decimal,
  integer,
  type JsonReader,
  listOf,
  optional,
  record,
  text,
} from '../../../base/json';
import type { LightArea } from '../../../light/picture/strip/paintPlace';

/** What lies beside the images of a downloaded picture, and tells where the light is in them. */
export interface PictureDescription {
  imageId: number;
  version: number;
  title: { zh: string; ru: string; defaulted: string };
  renderImage: DescribedImage;
  dualRenderImage?: DescribedImage | undefined;
}

export interface DescribedImage {
  width: number;
  height: number;
  imageName?: string | undefined;
  renders: LightArea[];
}

const CIRCLE = 1;
const EFFECT = 1;
const USUAL_PIXEL_COUNT = 60;

const readArea = record({
  rect: record({ left: decimal, top: decimal, width: decimal, height: decimal }),
  angle: optional(decimal),
  pxCount: optional(integer),
  shape: optional(integer),
  effectMode: optional(integer),
  placeholderColor: optional(integer),
});

/**
 * A rect at 10, 20 with a width of 100 and a height of 50 becomes the edges 10, 20, 110 and 70.
 * Without a shape it is a rectangle, and without an effect mode it isn't white.
 */
const area: JsonReader<LightArea> = (json) => {
  const {
    rect,
    angle = 0,
    pxCount = USUAL_PIXEL_COUNT,
    placeholderColor,
    ...kinds
  } = readArea(json);
  const { left, top, width, height } = rect;
  // The shift at the end makes a signed color unsigned: -14867917 becomes 0xff1d2233. Without a
  // color the key is left out altogether.
  return {
    left,
    top,
    right: left + width,
    bottom: top + height,
    angle,
    pixelCount: pxCount,
    shape: kinds.shape === CIRCLE ? 'circle' : 'rectangle',
    isWhite: kinds.effectMode === EFFECT,
    ...(placeholderColor !== undefined && { placeholder: placeholderColor >>> 0 }),
  };
};

/** The image lies in the same folder, wherever its name would like to lead. */
const fileName: JsonReader<string> = (json) => {
  const name = text(json);
  // No slash can pass and no dot can come first, so "lamp 2.png" is accepted while "../lamp.png"
  // and "a/lamp.png" throw.
  if (!/^[\w-][\w .-]*$/.test(name)) throw new TypeError(`"${name}" is no name of a file`);
  return name;
};

const length: JsonReader<number> = (json) => {
  const value = integer(json);
  if (value <= 0) throw new TypeError('an image has a size');
  return value;
};

const image = record<DescribedImage>({
  width: length,
  height: length,
  imageName: optional(fileName),
  renders: listOf(area),
});

export const readDescription = record<PictureDescription>({
  imageId: integer,
  version: integer,
  title: record({ zh: text, ru: text, defaulted: text }),
  renderImage: image,
  dualRenderImage: optional(image),
});
