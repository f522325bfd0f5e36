import { enumeration } from '../../../base/enumeration';
import { clamp } from '../../../base/interpolation';
import { randomColor } from '../chance';
import { dimmed, FULL } from '../colors';
import { type Begin, kind } from '../Kind';
import { coverage, edgeDistance } from '../shapes';
import { bool, color, fields, nameOf, number, or, real, type ValueOf } from '../stored';

const GridShape = enumeration('GridShape', {
  outlinedOval: 0,
  filledOval: 1,
  outlinedRectangle: 2,
  filledRectangle: 3,
});

const stored = fields({
  shape: nameOf(GridShape),
  horizSpacing: number,
  vertSpacing: number,
  cellWidth: number,
  cellHeight: number,
  shapeStrokeWidth: number,
  color,
  useRandomColor: bool,
  rotatable: bool,
  rotationAngle: number,
  rotationSpeed: number,
  zoomable: bool,
  zoomSpeed: number,
  minZoom: number,
  maxZoom: number,
  speed: or(0.3, real),
});
type GridParams = ValueOf<typeof stored>;

const shapes = {
  outlinedOval: { form: 'oval', isFilled: false },
  filledOval: { form: 'oval', isFilled: true },
  outlinedRectangle: { form: 'rectangle', isFilled: false },
  filledRectangle: { form: 'rectangle', isFilled: true },
} as const;

/** Of lights: so far from each other, or from their middle to their edge, shapes can be. */
const MOST = 100;

/** Places for each light of a row; the middle of the light is one of them. */
const SAMPLES = 3;

/** Of 100 frames, how many bring another color. */
const NEW_COLORS = 3;

/** Small shapes all over the panel, which turn around its middle, swell and shrink. */
const begin: Begin<GridParams> = (parameters, { width, height, chance }) => {
  const { cellWidth, cellHeight, useRandomColor, rotatable, rotationSpeed } = parameters;
  const { zoomable, zoomSpeed, minZoom, maxZoom } = parameters;
  const { form, isFilled } = shapes[parameters.shape];
  const halfStroke = clamp(parameters.shapeStrokeWidth, 1, MOST) / 2;
  const margin = isFilled ? 0.5 : halfStroke + 0.5;
  const spacingX = clamp(parameters.horizSpacing, 1, MOST);
  const spacingY = clamp(parameters.vertSpacing, 1, MOST);
  let color = useRandomColor ? newColor() : parameters.color;
  let zoom = 100;
  let isGrowing = true;
  let moved = -1;

  function newColor() {
    // Never quite dark.
    return randomColor(chance) + 0x010101;
  }
  const move = () => {
    if (useRandomColor && chance(100) < NEW_COLORS) color = newColor();
    if (!zoomable || moved === -1) return;
    zoom += isGrowing ? zoomSpeed : -zoomSpeed;
    if (zoom >= maxZoom) {
      zoom = maxZoom;
      isGrowing = false;
    }
    if (zoom <= minZoom) {
      zoom = minZoom;
      isGrowing = true;
    }
  };

  /** All meshes of the grid look alike: one is drawn, and all lights look up their place in it. */
  const columns = spacingX * SAMPLES;
  const rows = spacingY * SAMPLES;
  const mesh = new Int32Array(columns * rows);
  let meshZoom = 0;
  let halfWidth = 0;
  let halfHeight = 0;

  /** Shapes that are larger than a mesh lie over each other. */
  const covered = (meshColumn: number, meshRow: number) => {
    // Shapes stand on whole pixels, as long as nothing turns them.
    const x = (meshColumn + 0.5) / SAMPLES - (halfWidth % 1);
    const y = (meshRow + 0.5) / SAMPLES - (halfHeight % 1);
    const reachX = halfWidth + margin;
    const reachY = halfHeight + margin;
    const lastX = Math.floor((x + reachX) / spacingX);
    const lastY = Math.floor((y + reachY) / spacingY);
    let most = 0;
    for (let column = Math.ceil((x - reachX) / spacingX); column <= lastX; column += 1) {
      for (let row = Math.ceil((y - reachY) / spacingY); row <= lastY; row += 1) {
        const right = x - column * spacingX;
        const down = y - row * spacingY;
        const far = edgeDistance(form, right, down, halfWidth, halfHeight);
        const level = coverage(isFilled ? far : Math.abs(far) - halfStroke);
        if (level === FULL) return FULL;
        if (level > most) most = level;
      }
    }
    return most;
  };
  const drawMesh = () => {
    halfWidth = clamp((cellWidth * zoom) / 200, 0.5, MOST);
    halfHeight = clamp((cellHeight * zoom) / 200, 0.5, MOST);
    for (let row = 0, at = 0; row < rows; row += 1) {
      for (let column = 0; column < columns; column += 1, at += 1) mesh[at] = covered(column, row);
    }
  };

  return (pixels, frame) => {
    for (; moved < frame; moved += 1) move();
    if (zoom !== meshZoom) {
      meshZoom = zoom;
      drawMesh();
    }
    const turn = rotatable ? (frame + 1) % 360 : parameters.rotationAngle;
    const angle = (rotationSpeed * turn * Math.PI) / 180;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    for (let row = 0, at = 0; row < height; row += 1) {
      const y = row + 0.5 - height / 2;
      for (let column = 0; column < width; column += 1, at += 1) {
        const x = column + 0.5 - width / 2;
        // The grid begins one panel to the left of and above the panel.
        const across = placeIn(Math.floor((cos * x + sin * y + 1.5 * width) * SAMPLES), columns);
        const down = placeIn(Math.floor((cos * y - sin * x + 1.5 * height) * SAMPLES), rows);
        pixels[at] = dimmed(color, mesh[down * columns + across] as number);
      }
    }
  };
};

const placeIn = (place: number, length: number) => {
  const rest = place % length;
  return rest < 0 ? rest + length : rest;
};

const commonMultiple = (one: number, other: number) => {
  let [large, small] = [one, other];
  while (small > 0) [large, small] = [small, large % small];
  return (one * other) / large;
};

/** Frames until the grid has its first size and angle again. */
function cycle(parameters: GridParams): number {
  const { zoomable, minZoom, maxZoom, zoomSpeed, rotatable, rotationSpeed } = parameters;
  const zooms = zoomable
    ? 2 * Math.ceil(Math.max(0, maxZoom - minZoom) / Math.max(1, zoomSpeed))
    : 1;
  const turns = rotatable ? Math.ceil(360 / Math.max(1, rotationSpeed)) : 1;
  return commonMultiple(Math.max(1, zooms), turns);
}

/** A grid turns and zooms as fast as it is, unless somebody has set one of them apart. */
function speedsOfGrid(grid: GridParams, changes: Partial<GridParams>): Partial<GridParams> {
  if (changes.speed !== undefined) {
    // 1.1 × 10 is a little more than 11.
    const steps = Math.ceil(changes.speed * 10 - 1e-9);
    return { rotationSpeed: steps, zoomSpeed: steps, ...changes };
  }
  if (changes.rotationSpeed === undefined && changes.zoomSpeed === undefined) return {};
  const { rotationSpeed, zoomSpeed } = { ...grid, ...changes };
  return { speed: Math.min(rotationSpeed, zoomSpeed) / 10 };
}

export const grid = kind({
  stored,
  first: {
    shape: 'outlinedOval',
    horizSpacing: 12,
    vertSpacing: 12,
    cellWidth: 6,
    cellHeight: 6,
    shapeStrokeWidth: 2,
    color: 0xffff0080,
    useRandomColor: true,
    rotatable: true,
    rotationAngle: 0,
    rotationSpeed: 4,
    zoomable: true,
    zoomSpeed: 3,
    minZoom: 80,
    maxZoom: 170,
    speed: 0.3,
  },
  begin,
  cycle,
  along: speedsOfGrid,
});
