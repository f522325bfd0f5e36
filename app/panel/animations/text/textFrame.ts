import { argb, BLACK, WHITE } from '../../../base/color';
import { clamp } from '../../../base/interpolation';
import type { LedSize } from '../../../base/leds';
import { type NewCanvas, offscreen } from '../Kind';
import { AS_IT_IS, type Context, sharpHeight, sharpLetters } from './sharpLetters';
import { textGradients } from './textGradients';
import type { TextParams } from './textSettings';

/** A whole text, which is larger than the panel that shows a part of it. */
export interface TextFrame extends LedSize {
  /** ARGB: black where there is no text, white where a gradient colors it. */
  readonly pixels: Uint32Array;
}

/** Of 255: a light shines where the letter covers so much of it. Half-lit ones would only blur it. */
const LIT = 90;
/** In lights. */
const LARGEST = 200;
/** Browsers have no larger canvases. Long texts are drawn in pieces. */
const WIDEST = 4096;
/** Beyond it, a letter has colors of its own, as emojis do. */
const GRAY = 24;

/** Fonts of the phone, by the names that documents have for them. */
const fonts: Readonly<Record<string, string>> = {
  SongBold: 'bold {size} sans-serif',
  unifont: '{size} monospace',
  Monospace: '{size} monospace',
};

/** Scripts whose letters stand side by side. In others, they join or change with their neighbors. */
const separate = /^[\p{Script=Latin}\p{Script=Greek}\p{Script=Cyrillic}\d\p{P}\p{Z}\p{S}]*$/u;

/** One of them, or an emoji that is made of two, such as a flag or a hand with the color of its skin. */
const letters = /\p{RI}{2}|.\p{EMod}?/gsu;

function fontOf({ fontFamily, fontSize, bold, italic }: TextParams): string {
  const font = (fonts[fontFamily ?? ''] ?? '{size} sans-serif').replace('{size}', `${fontSize}px`);
  const weight = bold && !font.startsWith('bold') ? 'bold ' : '';
  return `${italic ? 'italic ' : ''}${weight}${font}`;
}

/** Parts of a line and where they begin. Letters on whole lights all look alike. */
function placesIn(line: string, context: Context) {
  const parts = separate.test(line) ? (line.match(letters) ?? []) : [line];
  let width = 0;
  const places = parts.map((part) => {
    const left = width;
    width += Math.max(1, Math.round(context.measureText(part).width));
    return { part, left };
  });
  return { places, width };
}

/**
 * The text as its own large frame. Where it moves, that is as long as the text; otherwise at least as
 * large as the panel.
 */
export function textFrame(
  parameters: TextParams,
  size: LedSize,
  newCanvas: NewCanvas = offscreen,
): TextFrame {
  const { text, direction, position, italic } = parameters;
  const fontSize = clamp(parameters.fontSize, 1, LARGEST);
  const measuring = newCanvas(1, 1)?.getContext('2d') as Context | undefined;
  if (!measuring || text === '') return { width: 0, height: 0, pixels: new Uint32Array() };
  measuring.font = fontOf({ ...parameters, fontSize });
  const lines = text.split('\n').map((line) => placesIn(line, measuring));
  // Slanted letters lean out of their place.
  const overhang = italic ? Math.ceil(fontSize / 5) : 0;
  const textWidth = Math.max(1, ...lines.map((line) => line.width)) + overhang;
  const textHeight = lines.length * fontSize;
  const isAcross = direction === 'left' || direction === 'right';
  const isUpright = direction === 'top' || direction === 'bottom';
  const width = isAcross ? textWidth : Math.max(textWidth, size.width);
  const height = isUpright ? textHeight : Math.max(textHeight, size.height);
  const placed = (room: number, length: number) => Math.round((room * (1 + position) - length) / 2);
  const left = isAcross ? 0 : placed(width, textWidth);
  const top = isUpright ? 0 : placed(height, textHeight);

  const baseline = baselineOf(measuring, text, fontSize);
  const color = colorOf(parameters);
  const upwards = sharpHeight(measuring);
  const fitOf = sharpLetters(measuring.font, fontSize, newCanvas);
  const pixels = new Uint32Array(width * height);
  for (let from = 0; from < width; from += WIDEST) {
    const piece = { width: Math.min(WIDEST, width - from), height };
    const context = newCanvas(piece.width, height)?.getContext('2d') as Context;
    context.font = measuring.font;
    context.fillStyle = 'white';
    lines.forEach((line, row) => {
      const indent = left + Math.floor((textWidth - overhang - line.width) / 2) - from;
      for (const { part, left: at } of line.places) {
        const { stretch, shift } = line.places.length > 1 ? fitOf(part) : AS_IT_IS;
        const x = indent + at + shift;
        context.setTransform(stretch, 0, 0, upwards, x, top + row * fontSize + baseline);
        context.fillText(part, 0, 0);
      }
    });
    const { data } = context.getImageData(0, 0, piece.width, height);
    for (let row = 0, at = 0; row < height; row += 1) {
      for (let column = 0; column < piece.width; column += 1, at += 4) {
        pixels[row * width + from + column] = lightAt(data, at, color);
      }
    }
  }
  return { width, height, pixels };
}

/** Letters fill their line: on a panel of 16 rows, a text of that size must not lose its feet. */
function baselineOf(context: Context, text: string, fontSize: number): number {
  const { actualBoundingBoxAscent: above, actualBoundingBoxDescent: below } =
    context.measureText(text);
  return Math.round(Math.max(above, Math.min(0.8 * fontSize, fontSize - Math.ceil(below))));
}

const colorOf = ({ gradientId, color }: TextParams) =>
  gradientId !== undefined && textGradients[gradientId] ? WHITE : color;

/** What a light shows of the letters: they are gray, unless they have colors of their own. */
function lightAt(data: Uint8ClampedArray, at: number, color: number): number {
  if ((data[at + 3] as number) < LIT) return BLACK;
  const red = data[at] as number;
  const green = data[at + 1] as number;
  const blue = data[at + 2] as number;
  const isGray = Math.max(red, green, blue) - Math.min(red, green, blue) < GRAY;
  return isGray ? color : argb(red, green, blue);
}
