import { type Change, withChange } from './changes';
import { type CanvasSize, type Context, type Drawing, type Drawings, sharedTime } from './Drawing';

/** All that a picture depends on. */
export interface Picture {
  drawing: string;
  settings: unknown;
  /** In CSS pixels. */
  size: CanvasSize;
  /** Pixels of the screen for each of them. */
  ratio: number;
  isMoving: boolean;
  /** The moment that is shown for good, for those who don't want motion. */
  moment?: number;
}

/** What the page says: what changes about a picture, or that nobody needs it any more. */
export interface Order {
  id: number;
  /** With the first order for a picture. */
  canvas?: OffscreenCanvas | HTMLCanvasElement;
  /** Of the `Picture`. */
  change?: Change;
}

/** Why something isn't drawn. */
export interface Problem {
  text: string;
  /** The code of the drawing didn't come, and a browser asks for that only once. */
  isLostCode?: true;
}

interface Shown {
  context: Context;
  picture: Picture;
  isDrawn: boolean;
  /** Something in the picture can't be drawn: the picture stays as it is until its settings change. */
  isBroken?: boolean;
  /** The version of its look when it was last drawn. */
  version?: unknown;
}

/** As smooth as lights move; screens show more, at twice the cost. */
const FRAME_MS = 1000 / 30;
/** The screen's frames come a little early or late: waiting for the exact time would skip some. */
const EARLY_MS = 4;

/** Now and then, Chromium never again gives a frame to a worker that has drawn nothing for a while. */
const FORGOTTEN_MS = 50;

function nextFrame(draw: () => void): void {
  if (typeof requestAnimationFrame === 'undefined') {
    setTimeout(draw, FRAME_MS);
    return;
  }
  const timer = setTimeout(() => {
    cancelAnimationFrame(frame);
    draw();
  }, FORGOTTEN_MS);
  const frame = requestAnimationFrame(() => {
    clearTimeout(timer);
    draw();
  });
}

/** Gives the canvas as many pixels as the picture needs, and draws it as it is at a moment. */
function paintPicture(
  context: Context,
  drawing: Drawing<never>,
  { size, ratio, settings }: Pick<Picture, 'size' | 'ratio' | 'settings'>,
  moment: number,
): void {
  const { canvas } = context;
  const { width, height } = drawing.pixels?.(size, settings as never, ratio) ?? {
    width: Math.round(size.width * ratio),
    height: Math.round(size.height * ratio),
  };
  if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height });
  context.setTransform(width / size.width, 0, 0, height / size.height, 0, 0);
  context.clearRect(0, 0, size.width, size.height);
  drawing.paint(context, size, settings as never, moment);
}

/** Draws all pictures by one clock, which stands still when none of them moves. */
export class Easel {
  readonly #drawings: Drawings;
  readonly #tell: (problem: Problem) => void;
  readonly #pictures = new Map<number, Shown>();
  /** By name, the late ones: nothing while their code is on its way. */
  readonly #late = new Map<string, Drawing<unknown> | undefined>();
  #isWaiting = false;
  #movedAt = 0;

  constructor(drawings: Drawings, tell: (problem: Problem) => void) {
    this.#drawings = drawings;
    this.#tell = tell;
  }

  take({ id, canvas, change }: Order): void {
    const context = canvas?.getContext('2d') as Context | undefined;
    const shown = this.#pictures.get(id);
    const picture = change && (withChange(shown?.picture, change) as Picture);
    if (!picture) this.#remove(id);
    else if (shown) Object.assign(shown, { picture, isDrawn: false, isBroken: false });
    else if (canvas && context) this.#hang(id, canvas, { context, picture, isDrawn: false });
    this.#wait();
  }

  #hang(id: number, canvas: NonNullable<Order['canvas']>, shown: Shown): void {
    this.#pictures.set(id, shown);
    // Phones may empty the canvases of an app in the background.
    canvas.addEventListener('contextrestored', () => {
      shown.isDrawn = false;
      this.#wait();
    });
  }

  /**
   * The memory of a canvas is given back at once, by making it tiny: phones have little for canvases, and browsers
   * keep the last frame of each for long.
   */
  #remove(id: number): void {
    const context = this.#pictures.get(id)?.context;
    this.#pictures.delete(id);
    if (!context) return;
    Object.assign(context.canvas, { width: 1, height: 1 });
    context.clearRect(0, 0, 1, 1);
  }

  #wait(): void {
    const isNeeded = [...this.#pictures.values()].some(
      ({ picture, isDrawn, isBroken }) => !isDrawn || (picture.isMoving && !isBroken),
    );
    if (this.#isWaiting || !isNeeded) return;
    this.#isWaiting = true;
    nextFrame(() => {
      this.#isWaiting = false;
      this.#draw();
      this.#wait();
    });
  }

  #draw(): void {
    const now = performance.now();
    const isTimeToMove = now - this.#movedAt >= FRAME_MS - EARLY_MS;
    if (isTimeToMove) this.#movedAt = now;
    const time = sharedTime();
    for (const shown of this.#pictures.values()) {
      const isDue = shown.picture.isMoving && isTimeToMove && !shown.isBroken;
      if (isDue || !shown.isDrawn) this.#tryToPaint(shown, time);
    }
  }

  #drawingOf(name: string): Drawing<unknown> | undefined {
    const drawing = this.#drawings[name];
    if (!drawing || !('load' in drawing)) return drawing;
    if (!this.#late.has(name)) {
      this.#late.set(name, undefined);
      drawing.load().then(
        (loaded) => this.#begin(name, loaded),
        (error) => this.#tell({ text: `"${name}" didn't come: ${error}`, isLostCode: true }),
      );
    }
    return this.#late.get(name);
  }

  #begin(name: string, drawing: Drawing<unknown>): void {
    this.#late.set(name, drawing);
    for (const shown of this.#pictures.values()) {
      if (shown.picture.drawing === name) shown.isDrawn = false;
    }
    this.#wait();
  }

  /** One document that no engine understands must not stop all other pictures. */
  #tryToPaint(shown: Shown, time: number): void {
    try {
      this.#paint(shown, time);
    } catch (error) {
      shown.isBroken = true;
      this.#tell({ text: `"${shown.picture.drawing}" can't be drawn: ${error}` });
    }
  }

  #paint(shown: Shown, time: number): void {
    const { context, picture, isDrawn } = shown;
    const { size, settings } = picture;
    shown.isDrawn = true;
    const drawing = this.#drawingOf(picture.drawing);
    if (!drawing || size.width === 0 || size.height === 0) return;
    const moment =
      picture.moment === undefined ? time : (drawing.still?.(settings) ?? picture.moment);
    const version = drawing.version?.(settings, moment);
    if (isDrawn && version !== undefined && version === shown.version) return;
    shown.version = version;
    paintPicture(context, drawing, picture, moment);
  }
}
