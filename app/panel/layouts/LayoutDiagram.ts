import type { LedSize } from '../../base/leds';
import type { LedPanelWiring } from '../../device/enumerations';

/**
 * Where the LEDs of a controller hang: a canvas of cells, one LED each, and which output lights them.
 * All of it are plain values that change by copies.
 */
export type LayoutDiagram = LedPanelLayoutDiagram | DxfLayoutDiagram;

interface StoredDiagram extends LedSize {
  /** None until it is stored. */
  readonly id?: number;
  /** Empty when the user gave none. */
  readonly name: string;
}

/** Made of panels in the app. */
export interface LedPanelLayoutDiagram extends StoredDiagram {
  readonly kind: 'panels';
  /** Panels on the same output are chained in this order. */
  readonly ledPanels: readonly LedPanel[];
}

/** Drawn elsewhere. */
export interface DxfLayoutDiagram extends StoredDiagram {
  readonly kind: 'dxf';
  /** In cells. */
  readonly ledPixelRadius: number;
  readonly ports: readonly LedPort[];
}

export interface Point {
  readonly x: number;
  readonly y: number;
}

export interface LedPanel extends LedSize {
  /** Unlike that of any other panel in the diagram. */
  readonly id: number;
  /** The output that it hangs on, counted from 0; controllers have them printed from 1 on. */
  readonly groupId: number;
  /** The cell of its LED at the top left. */
  readonly topLeft: Point;
  readonly wiring: LedPanelWiring;
}

/** What hangs on one output of an imported drawing. */
export interface LedPort {
  /** Counted from 0. */
  readonly portNo: number;
  /** The first one hangs on the controller. */
  readonly pixels: readonly LedPixel[];
}

export interface LedPixel {
  /** The cell of the LED, counted row by row from the top left. */
  readonly position: number;
  /** The middle of the LED, in cells from the top left. */
  readonly location: Point;
}

/** A controller with one panel, such as a matrix. */
export const singlePanelLayout = (
  { width, height }: LedSize,
  wiring: LedPanelWiring,
): LedPanelLayoutDiagram => ({
  kind: 'panels',
  name: '',
  width,
  height,
  ledPanels: [{ id: 0, groupId: 0, width, height, topLeft: { x: 0, y: 0 }, wiring }],
});
