/*
 * Draws a turning wire body as flat lines. For each frame, the corners are turned and projected
 * into two shared arrays, the panel is cleared, and then the edges are painted between the
 * projected corners. That order matters, as the lines read what the turn has just written. The
 * angle comes from the frame number alone, so no frame depends on the one before.
 */
import { enumeration } from '../../../base/enumeration';
import { dimmed } from '../colors';
import { type Begin, kind, type Pixels } from '../Kind';
import { coverage, lineDistance } from '../shapes';
import { codeOf, color, fields, number, or, real, type ValueOf } from '../stored';

/**
 * These names are also the keys of the solids, whose type demands an entry for every one of them.
 */
const ObjectShape3D = enumeration('ObjectShape3D', { cube: 0, pyramide3: 1, pyramide4: 2 });

const stored = fields({
  shape: codeOf(ObjectShape3D),
  color,
  size: number,
  offsetX: number,
  offsetY: number,
  offsetZ: number,
  rotationSpeed: number,
  projectionAngleXz: number,
  projectionAngleYz: number,
  zoomX: number,
  zoomY: number,
  zoomZ: number,
  speed: or(0.25, real),
});
type Object3DParams = ValueOf<typeof stored>;

/**
 * A distance of 2 between two corners is the whole size: at size 12, the cube has edges 12 long
 * before any zoom.
 */
type Corner = readonly [x: number, y: number, z: number];

/**
 * Edges name corners by their index, so corners can't be reordered or removed without changing the
 * edges too.
 */
interface Solid {
  readonly corners: readonly Corner[];
  /** Pairs of corners. */
  readonly edges: readonly number[];
}

/** In halves of the size: across, into the depth, and down. */
const solids: Readonly<Record<Object3DParams['shape'], Solid>> = {
  cube: {
    corners: [
      [-1, -1, -1],
      [1, -1, -1],
      [1, 1, -1],
      [-1, 1, -1],
      [-1, -1, 1],
      [1, -1, 1],
      [1, 1, 1],
      [-1, 1, 1],
    ],
    edges: [0, 1, 1, 2, 2, 3, 3, 0, 4, 5, 5, 6, 6, 7, 7, 4, 0, 4, 1, 5, 2, 6, 3, 7],
  },
  pyramide3: {
    corners: [
      [-1, 0.5, 1],
      [1, 0.5, 1],
      [0, -1, 1],
      [0, 0, -1],
    ],
    edges: [0, 1, 1, 2, 2, 0, 0, 3, 1, 3, 2, 3],
  },
  pyramide4: {
    corners: [
      [-1, -1, 1],
      [1, -1, 1],
      [1, 1, 1],
      [-1, 1, 1],
      [0, 0, -1],
    ],
    edges: [0, 1, 1, 2, 2, 3, 3, 0, 0, 4, 1, 4, 2, 4, 3, 4],
  },
};

/** With these, an object stands in the middle of the panel. */
const CENTERED = { x: -5, y: 18, z: 4 };

const RADIANS = Math.PI / 180;
/**
 * Rounded up to whole degrees: 0.25 gives 15, and the smallest positive speed still gives 1.
 */
const degreesPerFrame = (speed: number) => Math.ceil(60 * speed);

/**
 * A body of wire that turns about its upright axis. As in a drawing on squared paper, the depth is
 * drawn aslant and shorter.
 */
const begin: Begin<Object3DParams> = (parameters, { width, height }) => {
  const { color, size, speed, offsetX, offsetY, offsetZ } = parameters;
  const { corners, edges } = solids[parameters.shape];
  const zoomX = parameters.zoomX / 100;
  const zoomY = parameters.zoomY / 100;
  const zoomZ = parameters.zoomZ / 100;
  // Depth and height each have a direction on the panel, given by an angle, and a scale. At 135
  // degrees and a zoomY of 50, one unit of depth goes about 0.35 to the left and 0.35 down. Only
  // the width has no angle and runs straight across.
  const depthRight = zoomY * Math.cos(parameters.projectionAngleXz * RADIANS);
  const depthDown = zoomY * Math.sin(parameters.projectionAngleXz * RADIANS);
  const uprightRight = zoomZ * Math.cos(parameters.projectionAngleYz * RADIANS);
  const uprightDown = zoomZ * Math.sin(parameters.projectionAngleYz * RADIANS);
  const across = new Float64Array(corners.length);
  const down = new Float64Array(corners.length);

  const turn = (degrees: number) => {
    const cos = (Math.cos(degrees * RADIANS) * size) / 2;
    const sin = (Math.sin(degrees * RADIANS) * size) / 2;
    for (let corner = 0; corner < corners.length; corner += 1) {
      const [x, y, z] = corners[corner] as Corner;
      // Turned first and shifted afterwards, so the body spins about its own axis wherever the
      // offsets put it.
      const right = x * cos - y * sin + offsetX - CENTERED.x;
      const back = x * sin + y * cos + offsetY - CENTERED.y;
      // The turn leaves the height alone. The tip of pyramide4 at size 12 and offsetZ 4 gets -6;
      // with a zoomZ of 90 and an angle of 90 degrees it lies 5.4 above the middle of the panel.
      const upright = (z * size) / 2 + offsetZ - CENTERED.z;
      across[corner] = width / 2 + right * zoomX + back * depthRight + upright * uprightRight;
      down[corner] = height / 2 + back * depthDown + upright * uprightDown;
    }
  };

  const paintLine = (pixels: Pixels, from: number, to: number) => {
    const fromX = across[from] as number;
    const fromY = down[from] as number;
    const toX = across[to] as number;
    const toY = down[to] as number;
    // Only the box around the line is visited, one light wider on each side for the soft edge.
    // Cutting it to the panel also keeps a line that leaves at the side from running on in the
    // next row.
    const left = Math.max(0, Math.floor(Math.min(fromX, toX) - 1));
    const right = Math.min(width, Math.ceil(Math.max(fromX, toX) + 1));
    const bottom = Math.min(height, Math.ceil(Math.max(fromY, toY) + 1));
    for (let y = Math.max(0, Math.floor(Math.min(fromY, toY) - 1)); y < bottom; y += 1) {
      for (let x = left, at = y * width + left; x < right; x += 1, at += 1) {
        const distance = lineDistance(x + 0.5, y + 0.5, fromX, fromY, toX, toY);
        const shown = dimmed(color, coverage(distance - 0.5));
        // Of two shades of one color, the brighter one is the larger number.
        if (shown > (pixels[at] as number)) pixels[at] = shown;
      }
    }
  };

  return (pixels, frame) => {
    // The first frame already shows one step, 15 degrees at a speed of 0.25, and frame 23 stands
    // at 0.
    turn((degreesPerFrame(speed) * (frame + 1)) % 360);
    // Lines only ever brighten a light, so without this the lines of the last frame would stay.
    pixels.fill(0);
    for (let at = 0; at < edges.length; at += 2) {
      paintLine(pixels, edges[at] as number, edges[at + 1] as number);
    }
  };
};

/**
 * At 15 degrees a frame this is 24 frames. The lower limit of 1 avoids dividing by zero when the
 * speed is 0.
 */
const cycle = ({ speed }: Object3DParams): number => 360 / Math.max(1, degreesPerFrame(speed));

export const object3D = kind({
  stored,
  first: {
    shape: 'pyramide4',
    color: 0xff0000ff,
    size: 12,
    offsetX: -5,
    offsetY: 18,
    offsetZ: 4,
    rotationSpeed: 15,
    projectionAngleXz: 135,
    projectionAngleYz: 90,
    zoomX: 90,
    zoomY: 50,
    zoomZ: 90,
    speed: 0.25,
  },
  begin,
  cycle,
});
