import type { LedSize } from '../../base/leds';
import { madeOnce } from '../../base/madeOnce';
import type { LedPanelWiring } from '../../device/enumerations';
import type { DxfLayoutDiagram, LayoutDiagram, LedPanel, Point } from './LayoutDiagram';

/** An LED that hangs beside the canvas. It stays dark: no array of pixels has anything there. */
const OUTSIDE = -1;

/** Where the LEDs of a panel are, from the first on the wire to the last, counted from its top left. */
export function ledPlaces({ width, height }: LedSize, wiring: LedPanelWiring): Point[] {
  const fromRight = wiring.startsWith('r');
  const fromBottom = wiring[1] === 'b';
  const alongRows = wiring.includes('Horiz');
  const turns = wiring.endsWith('Bow');
  const lineLength = alongRows ? width : height;
  return Array.from({ length: width * height }, (_, led) => {
    const line = Math.floor(led / lineLength);
    const step = led % lineLength;
    const along = turns && line % 2 === 1 ? lineLength - 1 - step : step;
    const [x, y] = alongRows ? [along, line] : [line, along];
    return { x: fromRight ? width - 1 - x : x, y: fromBottom ? height - 1 - y : y };
  });
}

/** The cells of a panel's LEDs, in the order of the wire. Cells count row by row from the top left. */
export function panelCells(panel: LedPanel, canvas: LedSize): number[] {
  return ledPlaces(panel, panel.wiring).map(({ x, y }) =>
    cellAt(panel.topLeft.x + x, panel.topLeft.y + y, canvas),
  );
}

function cellAt(x: number, y: number, { width, height }: LedSize): number {
  return x >= 0 && x < width && y >= 0 && y < height ? y * width + x : OUTSIDE;
}

/**
 * For each output with something on it, counted from 0: the cells of its LEDs, in the order of the
 * wire. The cell of an LED beside the canvas is -1.
 */
export const portCellMap = madeOnce(
  (diagram: LayoutDiagram): ReadonlyMap<number, readonly number[]> => {
    const map = new Map<number, number[]>();
    const add = (port: number, cells: number[]) =>
      map.set(port, (map.get(port) ?? []).concat(cells));
    if (diagram.kind === 'panels') {
      for (const panel of diagram.ledPanels) add(panel.groupId, panelCells(panel, diagram));
    } else {
      const cellCount = diagram.width * diagram.height;
      for (const { portNo, pixels } of diagram.ports) {
        const cells = pixels.map(({ position }) => position);
        add(
          portNo,
          cells.map((cell) => (cell >= 0 && cell < cellCount ? cell : OUTSIDE)),
        );
      }
    }
    return map;
  },
);

/**
 * Row by row, the cell whose color is seen at each cell, since an LED of an imported drawing is larger than a cell.
 * It is -1 where no LED is, such as around a panel or between two. Undefined if each cell has an LED of its own.
 */
export const lightsIn = madeOnce((diagram: LayoutDiagram): Int32Array | undefined => {
  const lights = new Int32Array(diagram.width * diagram.height).fill(OUTSIDE);
  if (diagram.kind === 'dxf') {
    addCircles(lights, diagram);
  } else {
    for (const cells of portCellMap(diagram).values()) {
      for (const cell of cells) if (cell !== OUTSIDE) lights[cell] = cell;
    }
  }
  return lights.every((light, cell) => light === cell) ? undefined : lights;
});

function addCircles(lights: Int32Array, diagram: DxfLayoutDiagram): void {
  const radius = Math.max(diagram.ledPixelRadius, 0.5);
  for (const { position, location } of diagram.ports.flatMap(({ pixels }) => pixels)) {
    if (position < 0 || position >= lights.length) continue;
    for (let y = Math.floor(location.y - radius); y <= location.y + radius; y += 1) {
      for (let x = Math.floor(location.x - radius); x <= location.x + radius; x += 1) {
        const cell = cellAt(x, y, diagram);
        const distance = Math.hypot(x + 0.5 - location.x, y + 0.5 - location.y);
        if (cell !== OUTSIDE && distance <= radius) lights[cell] = position;
      }
    }
  }
}

export const ledCountOf = (diagram: LayoutDiagram): number =>
  [...portCellMap(diagram).values()].reduce((sum, cells) => sum + cells.length, 0);
