/** One light of the show. Lengths are in halves of the stage's shorter side, from its middle. */
export interface Light {
  x: number;
  y: number;
  size: number;
  /** 0 to 1 around the color wheel; `warmWhite` for a lamp. */
  hue: number;
  /** 0 to 1. */
  glow: number;
}

/** Where a light stands, and how it shines, `time` seconds into the show. */
export type Formation = (index: number, time: number) => Light;

export const LIGHT_COUNT = 360;
export const WARM_WHITE = -1;

const STRANDS = 3;
/** Beyond the edges of a phone. */
const STRAND_END = 1.35;

/** Three strips that drift through the air, with a bright spot running along each. */
export const ribbon: Formation = (index, time) => {
  const strand = index % STRANDS;
  const along = Math.floor(index / STRANDS) / (LIGHT_COUNT / STRANDS - 1);
  const x = STRAND_END * (2 * along - 1);
  // Where there is more room, they fade into the dark.
  const fade = Math.min(1, 2.5 * (STRAND_END - Math.abs(x)));
  const wave = x * 1.7 + time * 0.6 + strand * 0.75;
  const run = Math.cos((along * 2.2 - time * 0.22 + strand * 0.37) * 2 * Math.PI);
  return {
    x,
    y:
      0.36 * Math.sin(wave) +
      0.14 * Math.sin(x * 3.3 - time * 0.45 + strand * 2) +
      (strand - 1) * 0.1,
    size: 0.062 + 0.03 * Math.cos(wave + 0.8),
    hue: wrap(0.52 + along * 0.42 + strand * 0.07 + time * 0.025),
    glow: fade * (0.42 + 0.58 * Math.max(0, run) ** 3),
  };
};

const ROWS = 18;
const COLUMNS = LIGHT_COUNT / ROWS;

/** A panel that dances to music nobody hears. */
export const panel: Formation = (index, time) => {
  const column = Math.floor(index / ROWS);
  const height = ROWS - 1 - (index % ROWS);
  const beat = 0.5 + 0.5 * Math.sin(time * 4.2) ** 8;
  const level =
    (0.42 +
      0.24 * Math.sin(column * 0.62 + time * 2.1) +
      0.2 * Math.sin(column * 1.7 - time * 3.3) +
      0.14 * beat * Math.cos((column / (COLUMNS - 1) - 0.5) * Math.PI)) *
    ROWS;
  const isLit = height < level;
  const isPeak = isLit && height + 1 >= level;
  return {
    x: (column - (COLUMNS - 1) / 2) * 0.088,
    y: ((ROWS - 1) / 2 - height) * 0.088,
    size: isPeak ? 0.075 : 0.058,
    hue: wrap(0.5 + (height / ROWS) * 0.45),
    glow: isPeak ? 1 : isLit ? 0.78 : 0.12,
  };
};

/** A house at night: lamps along its walls and roof, a color in every room, stars above. */
export const home: Formation = (index, time) => {
  const { x, y, part, order } = homeLights[index] as HomeLight;
  if (part === 'star') {
    const twinkle = 0.5 + 0.5 * Math.sin(time * (0.7 + (order % 5) * 0.3) + order * 2.4);
    return { x, y, size: 0.022 + 0.016 * twinkle, hue: 0.58, glow: 0.15 + 0.6 * twinkle };
  }
  if (part === 'wall') {
    const run = Math.cos((order - time * 0.16) * 4 * Math.PI);
    return { x, y, size: 0.05, hue: WARM_WHITE, glow: 0.5 + 0.5 * Math.max(0, run) ** 2 };
  }
  const breath = 0.5 + 0.5 * Math.sin(time * 0.9 + part * 1.7 + (x + y) * 3);
  return { x, y, size: 0.06, hue: wrap(roomHues[part] + 0.04 * breath), glow: 0.35 + 0.5 * breath };
};

const roomHues = [0.92, 0.08, 0.48, 0.72] as const;

interface HomeLight {
  x: number;
  y: number;
  part: 'wall' | 'star' | 0 | 1 | 2 | 3;
  /** Of a wall's light: how far around the house, 0 to 1. */
  order: number;
}

const homeLights = buildHome();

function buildHome(): HomeLight[] {
  const lights: HomeLight[] = [];
  const corners = [
    [-0.66, 0.82],
    [-0.66, -0.12],
    [0, -0.68],
    [0.66, -0.12],
    [0.66, 0.82],
    [-0.66, 0.82],
  ] as const;
  const wallLights = 120;
  const lengths = corners.slice(1).map((corner, side) => {
    const [x, y] = corners[side] as (typeof corners)[number];
    return Math.hypot(corner[0] - x, corner[1] - y);
  });
  const around = lengths.reduce((sum, length) => sum + length, 0);
  for (let light = 0; light < wallLights; light++) {
    let way = (light / wallLights) * around;
    let side = 0;
    while (way > (lengths[side] as number)) way -= lengths[side++] as number;
    const part = way / (lengths[side] as number);
    const [fromX, fromY] = corners[side] as (typeof corners)[number];
    const [toX, toY] = corners[side + 1] as (typeof corners)[number];
    lights.push({
      x: fromX + (toX - fromX) * part,
      y: fromY + (toY - fromY) * part,
      part: 'wall',
      order: light / wallLights,
    });
  }
  for (const room of [0, 1, 2, 3] as const) {
    for (let light = 0; light < 42; light++) {
      lights.push({
        x: (room % 2 === 0 ? -0.33 : 0.33) + ((light % 7) - 3) * 0.072,
        y: (room < 2 ? 0.14 : 0.57) + (Math.floor(light / 7) - 2.5) * 0.066,
        part: room,
        order: light,
      });
    }
  }
  for (let star = 0; lights.length < LIGHT_COUNT; star++) {
    // These two steps scatter evenly without looking like a grid.
    const x = -1.3 + 2.6 * wrap(star * 0.7549);
    const roof = Math.abs(x) < 0.7 ? -0.82 + Math.abs(x) * 0.85 : -0.1;
    const y = -1.3 + (roof + 1.3) * wrap(star * 0.5698);
    lights.push({ x, y, part: 'star', order: star });
  }
  return lights;
}

function wrap(value: number): number {
  return value - Math.floor(value);
}
