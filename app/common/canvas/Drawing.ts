export interface CanvasSize {
  width: number;
  height: number;
}

export type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** What a picture looks like with some plain settings at a moment, in seconds. */
export interface Drawing<Settings> {
  /** The canvas is cleared, and its unit is the CSS pixel. */
  paint(context: Context, size: CanvasSize, settings: Settings, time: number): void;
  /**
   * Stays the same as long as nobody would see a difference, so that nothing is painted for nothing.
   * Without it, a moving picture looks different all the time.
   */
  version?(settings: Settings, time: number): unknown;
  /** When it shows best what it is, in seconds, for pictures that stand still. */
  still?(settings: Settings): number;
  /**
   * How many pixels the canvas has for a box of this size, when fewer will do: the browser enlarges
   * them smoothly, for next to nothing. Otherwise it is as sharp as the screen.
   */
  pixels?(size: CanvasSize, settings: Settings, ratio: number): CanvasSize;
}

/** For what is soft enough with so many pixels a point, however sharp the screen is. */
export const pixelsUpTo =
  (most: number) =>
  ({ width, height }: CanvasSize, _: unknown, ratio: number): CanvasSize => {
    const density = Math.min(ratio, most);
    return { width: Math.round(width * density), height: Math.round(height * density) };
  };

/** A drawing whose code comes when a picture needs it. Until then, the picture is empty. */
export interface LateDrawing<Settings> {
  load(): Promise<Drawing<Settings>>;
}

// biome-ignore lint/suspicious/noExplicitAny: each has settings of its own
export type Drawings = Readonly<Record<string, Drawing<any> | LateDrawing<any>>>;

export type SettingsOf<Named extends Drawing<never> | LateDrawing<never>> =
  Named extends Drawing<infer Settings>
    ? Settings
    : Named extends LateDrawing<infer Settings>
      ? Settings
      : never;

/** The clock that the page and its worker share, in seconds. */
export const sharedTime = () => (performance.timeOrigin + performance.now()) / 1000;

/** A canvas that is never shown. */
export function newCanvas(width: number, height: number): OffscreenCanvas | HTMLCanvasElement {
  const canvas =
    typeof OffscreenCanvas === 'undefined'
      ? Object.assign(document.createElement('canvas'), { width, height })
      : new OffscreenCanvas(width, height);
  // Kept out of the graphics memory, which phones may empty while the app is in the background.
  canvas.getContext('2d', { willReadFrequently: true });
  return canvas;
}
