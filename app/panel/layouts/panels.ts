import type { LedSize } from '../../base/leds';
import type { LedPanelWiring } from '../../device/enumerations';
import type { LedPanel, LedPanelLayoutDiagram, Point } from './LayoutDiagram';

/** 192 × 144, in any shape. */
export const MOST_CELLS = 27_648;
/** What one output can light. */
export const MOST_LEDS_OF_PORT = 1024;

/** What most panels are that are sold alone. */
export const usualPanel: LedSize & { wiring: LedPanelWiring } = {
  width: 16,
  height: 16,
  wiring: 'lbHorizBow',
};

/** The outputs of a controller, counted from 0. */
export const controllerPorts: readonly number[] = [0, 1, 2, 3];

export const blankLayout: LedPanelLayoutDiagram = {
  kind: 'panels',
  name: '',
  width: 32,
  height: 32,
  ledPanels: [],
};

export type NewPanel = Omit<LedPanel, 'id' | 'topLeft'>;

/** Gives nothing when the panel, or all panels together, are larger than the canvas. */
type Changed = LedPanelLayoutDiagram | undefined;

export const isLayoutSize = ({ width, height }: LedSize): boolean =>
  width >= 1 && height >= 1 && width * height <= MOST_CELLS;

export const isPanelSize = ({ width, height }: LedSize, canvas: LedSize): boolean =>
  width >= 1 &&
  height >= 1 &&
  width * height <= MOST_LEDS_OF_PORT &&
  width <= canvas.width &&
  height <= canvas.height;

export const freePorts = ({ ledPanels }: LedPanelLayoutDiagram): number[] =>
  controllerPorts.filter((port) => !ledPanels.some(({ groupId }) => groupId === port));

export const nextPanelId = (panels: readonly { readonly id?: number | undefined }[]): number =>
  panels.reduce((highest, { id = -1 }) => Math.max(highest, id), -1) + 1;

/**
 * Puts a new panel in the middle. Where others are in the way, it goes beside them, and the canvas grows if it must:
 * on top of another panel, it would look as if that one had only changed its name.
 */
export function addPanel(layout: LedPanelLayoutDiagram, panel: NewPanel): Changed {
  if (!isSmaller(panel, layout)) return undefined;
  const { width, height, ledPanels } = layout;
  const middle = middleFor(panel, layout);
  let best = { topLeft: middle, covered: Number.POSITIVE_INFINITY, away: 0 };
  for (let y = 0; y <= height - panel.height; y += 1) {
    for (let x = 0; x <= width - panel.width; x += 1) {
      const covered = ledPanels.reduce((sum, other) => sum + overlap({ x, y }, panel, other), 0);
      const away = Math.hypot(x - middle.x, y - middle.y);
      if (covered < best.covered || (covered === best.covered && away < best.away)) {
        best = { topLeft: { x, y }, covered, away };
      }
    }
  }
  const room = best.covered > 0 ? makeRoom(layout, panel) : undefined;
  const { topLeft = best.topLeft, canvas = layout } = room ?? {};
  const added = { ...panel, id: nextPanelId(ledPanels), topLeft };
  return { ...canvas, ledPanels: [...canvas.ledPanels, added] };
}

/**
 * Moves all panels together to the left or up, so that another one fits behind them, on a canvas that is as
 * little larger as it can be. Gives nothing if that would be too large.
 */
function makeRoom(
  layout: LedPanelLayoutDiagram,
  panel: LedSize,
): { canvas: LedPanelLayoutDiagram; topLeft: Point } | undefined {
  const { width, height, ledPanels } = layout;
  const { from, to } = cornersOf(layout);
  const wider = { width: Math.max(width, to.x - from.x + panel.width), height };
  const taller = { width, height: Math.max(height, to.y - from.y + panel.height) };
  const areaOf = (size: LedSize) => size.width * size.height;
  const isWider =
    areaOf(wider) === areaOf(taller)
      ? Math.max(wider.width, height) <= Math.max(width, taller.height)
      : areaOf(wider) < areaOf(taller);
  const size = isWider ? wider : taller;
  if (!isLayoutSize(size)) return undefined;
  const left = isWider ? Math.max(to.x + panel.width - size.width, 0) : 0;
  const up = isWider ? 0 : Math.max(to.y + panel.height - size.height, 0);
  const moved = ledPanels.map((each) => ({
    ...each,
    topLeft: { x: each.topLeft.x - left, y: each.topLeft.y - up },
  }));
  const behind = isWider ? { x: to.x - left, y: from.y } : { x: from.x, y: to.y - up };
  return {
    canvas: { ...layout, ...size, ledPanels: moved },
    topLeft: placeFor(panel, behind, size),
  };
}

function overlap({ x, y }: Point, { width, height }: LedSize, other: LedPanel): number {
  const { topLeft } = other;
  const across = Math.min(x + width, topLeft.x + other.width) - Math.max(x, topLeft.x);
  const down = Math.min(y + height, topLeft.y + other.height) - Math.max(y, topLeft.y);
  return Math.max(across, 0) * Math.max(down, 0);
}

const isSmaller = (panel: LedSize, canvas: LedSize): boolean =>
  panel.width <= canvas.width && panel.height <= canvas.height;

const middleFor = (panel: LedSize, canvas: LedSize): Point => ({
  x: Math.trunc((canvas.width - panel.width) / 2),
  y: Math.trunc((canvas.height - panel.height) / 2),
});

/** Puts a panel in the place of the one with its id; into the middle if it would stick out. */
export function replacePanel(layout: LedPanelLayoutDiagram, panel: LedPanel): Changed {
  if (!isSmaller(panel, layout)) return undefined;
  const { x, y } = panel.topLeft;
  const isInside =
    x >= 0 && y >= 0 && x + panel.width <= layout.width && y + panel.height <= layout.height;
  const placed = isInside ? panel : { ...panel, topLeft: middleFor(panel, layout) };
  return {
    ...layout,
    ledPanels: layout.ledPanels.map((each) => (each.id === panel.id ? placed : each)),
  };
}

/** The cell nearest to a point at which the whole panel is on the canvas. */
export function placeFor(panel: LedSize, { x, y }: Point, canvas: LedSize): Point {
  const edgeOf = (wanted: number, most: number) => Math.max(0, Math.min(Math.round(wanted), most));
  return {
    x: edgeOf(x, canvas.width - panel.width),
    y: edgeOf(y, canvas.height - panel.height),
  };
}

const turnedCorner = { lt: 'rt', rt: 'rb', rb: 'lb', lb: 'lt' } as const;

/** What becomes of a wiring when its panel is turned to the right by a quarter. */
function turnedWiring(wiring: LedPanelWiring): LedPanelWiring {
  const corner = turnedCorner[wiring.slice(0, 2) as keyof typeof turnedCorner];
  const axis = wiring.includes('Horiz') ? 'Vert' : 'Horiz';
  return `${corner}${axis}${wiring.endsWith('Bow') ? 'Bow' : 'Z'}`;
}

/** Turns a panel to the right by a quarter, about its middle, as somebody does who hangs it anew. */
export function turnPanel(layout: LedPanelLayoutDiagram, panel: LedPanel): Changed {
  const turned = { width: panel.height, height: panel.width };
  if (!isSmaller(turned, layout)) return undefined;
  const { x, y } = panel.topLeft;
  const shift = Math.trunc((panel.width - panel.height) / 2);
  return replacePanel(layout, {
    ...panel,
    ...turned,
    topLeft: placeFor(turned, { x: x + shift, y: y - shift }, layout),
    wiring: turnedWiring(panel.wiring),
  });
}

export const removePanel = (
  layout: LedPanelLayoutDiagram,
  panel: LedPanel,
): LedPanelLayoutDiagram => ({
  ...layout,
  ledPanels: layout.ledPanels.filter(({ id }) => id !== panel.id),
});

/** The corners of what all panels cover together. */
function cornersOf({ ledPanels }: LedPanelLayoutDiagram): { from: Point; to: Point } {
  const lefts = ledPanels.map(({ topLeft }) => topLeft.x);
  const tops = ledPanels.map(({ topLeft }) => topLeft.y);
  return {
    from: { x: Math.min(...lefts), y: Math.min(...tops) },
    to: {
      x: Math.max(...ledPanels.map(({ topLeft, width }) => topLeft.x + width)),
      y: Math.max(...ledPanels.map(({ topLeft, height }) => topLeft.y + height)),
    },
  };
}

export function resizeLayout(layout: LedPanelLayoutDiagram, { width, height }: LedSize): Changed {
  const { to } = cornersOf(layout);
  return to.x > width || to.y > height ? undefined : { ...layout, width, height };
}

/** Takes away the empty cells around all panels. */
export function fitToPanels(layout: LedPanelLayoutDiagram): LedPanelLayoutDiagram {
  if (layout.ledPanels.length === 0) return layout;
  const { from, to } = cornersOf(layout);
  const width = to.x - from.x;
  const height = to.y - from.y;
  const isFull = width === layout.width && height === layout.height;
  if (isFull && from.x === 0 && from.y === 0) return layout;
  return {
    ...layout,
    width,
    height,
    ledPanels: layout.ledPanels.map((panel) => ({
      ...panel,
      topLeft: { x: panel.topLeft.x - from.x, y: panel.topLeft.y - from.y },
    })),
  };
}
