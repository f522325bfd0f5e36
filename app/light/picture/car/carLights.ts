import type { CarLamp } from '../../../device/families/carZones';

type Point = readonly [x: number, y: number];

/** A line of light in a car that is seen from above: its front is up, its middle at 0, 0. */
interface LampLine {
  readonly lamp: CarLamp;
  /** The effect runs through it from the first point to the last. */
  readonly points: readonly Point[];
  /** How far its light falls. */
  readonly reach: number;
  readonly strength: number;
  /** Wide enough to be seen as a line by itself, not only by its light. */
  readonly core: number;
}

/** What lies on the other side, too. */
const lines: readonly LampLine[] = [
  {
    lamp: 'console',
    points: [
      [0, -73],
      [50, -68],
    ],
    reach: 30,
    strength: 0.5,
    core: 2.6,
  },
  {
    lamp: 'footsocket',
    points: [
      [20, -44],
      [46, -44],
    ],
    reach: 30,
    strength: 0.75,
    core: 0,
  },
  {
    lamp: 'footsocket',
    points: [
      [20, 48],
      [46, 48],
    ],
    reach: 26,
    strength: 0.75,
    core: 0,
  },
  {
    lamp: 'door',
    points: [
      [68, -52],
      [71, -10],
      [71, 30],
    ],
    reach: 20,
    strength: 0.55,
    core: 2.4,
  },
  {
    lamp: 'door',
    points: [
      [71, 46],
      [70, 80],
      [66, 108],
    ],
    reach: 20,
    strength: 0.55,
    core: 2.4,
  },
  {
    lamp: 'storage',
    points: [
      [60, -8],
      [60, 22],
    ],
    reach: 13,
    strength: 0.6,
    core: 2,
  },
  {
    lamp: 'storage',
    points: [
      [60, 64],
      [59, 92],
    ],
    reach: 13,
    strength: 0.6,
    core: 2,
  },
  {
    lamp: 'chassis',
    points: [
      [0, -213],
      [44, -208],
      [70, -186],
      [83, -120],
      [86, 0],
      [86, 110],
      [76, 182],
      [48, 207],
      [0, 211],
    ],
    reach: 44,
    strength: 0.62,
    core: 0,
  },
  {
    lamp: 'wheel',
    points: [
      [90, -160],
      [90, -106],
    ],
    reach: 26,
    strength: 0.9,
    core: 3,
  },
  {
    lamp: 'wheel',
    points: [
      [90, 104],
      [90, 158],
    ],
    reach: 26,
    strength: 0.9,
    core: 3,
  },
];

/** One of the many lights that a line is made of. */
export interface LightPoint {
  readonly lamp: CarLamp;
  /** Where in the effect, from 0 to 1. */
  readonly place: number;
  readonly x: number;
  readonly y: number;
  readonly reach: number;
  readonly strength: number;
  readonly core: number;
}

/** Of lights that are seen one by one. */
const SPACING = 5;
/** What is only seen by its light needs fewer, which reach over each other all the same. */
const LIGHTS_WITHIN_REACH = 2.5;

function* alongLine({ points, lamp, reach, strength, core }: LampLine): Generator<LightPoint> {
  const lengths = points
    .slice(1)
    .map(([x, y], index) =>
      Math.hypot(x - (points[index]?.[0] ?? 0), y - (points[index]?.[1] ?? 0)),
    );
  const total = lengths.reduce((sum, length) => sum + length, 0);
  const spacing = core > 0 ? SPACING : reach / LIGHTS_WITHIN_REACH;
  const count = Math.max(2, Math.round(total / spacing));
  for (let index = 0; index < count; index += 1) {
    const place = index / (count - 1);
    let rest = place * total;
    let at = 0;
    while (at < lengths.length - 1 && rest > (lengths[at] as number)) {
      rest -= lengths[at] as number;
      at += 1;
    }
    const [fromX, fromY] = points[at] as Point;
    const [toX, toY] = points[at + 1] as Point;
    const share = rest / (lengths[at] as number);
    const x = fromX + (toX - fromX) * share;
    const y = fromY + (toY - fromY) * share;
    // So many of them add up at any place.
    const own = { lamp, place, y, reach, core, strength: (strength * spacing) / reach };
    yield { ...own, x };
    yield { ...own, x: -x };
  }
}

export const lightPoints: readonly LightPoint[] = lines.flatMap((line) => [...alongLine(line)]);

/** Half of the car's width and length: its body hides what shines below it. */
const body = { x: 83, y: 207, corner: 52 };

/** How far outside of the body a place is; negative inside. */
export function distanceToBody(x: number, y: number): number {
  const right = Math.abs(x) - body.x + body.corner;
  const below = Math.abs(y) - body.y + body.corner;
  const outside = Math.sqrt(Math.max(right, 0) ** 2 + Math.max(below, 0) ** 2);
  return outside + Math.min(Math.max(right, below), 0) - body.corner;
}
