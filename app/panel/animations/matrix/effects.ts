/*
 * Computes the colors of a matrix's built-in effects, light by light. Each builder gets one stage
 * that its caller keeps changing, and returns an effect whose closures read the current position,
 * steps and spectrum from it. These must therefore be read inside the closures, while size and
 * colors can be taken once. Where there is a begin, it has to run before the lights of a frame,
 * because it prepares what they share. The two tables at the end lead from a name to its builder.
 */
import { WHITE } from '../../../base/color';
import { dimmed } from '../colors';
import { distance, lineDistance } from '../shapes';
import { type Effect, lit, type MatrixStage, toneAt } from './MatrixStage';

const { abs, atan2, cos, floor, max, min, sin, sqrt } = Math;

/**
 * Takes the color once, as chosen colors don't change while an effect runs. Without any it is
 * white.
 */
export const plain = ({ colors }: MatrixStage): Effect => {
  const color = colors[0] ?? WHITE;
  return { light: () => color };
};

/** Colors that move over the panel: outward or to the right, unless the direction says otherwise. */
const flowing = (stage: MatrixStage, place: number) => {
  const { direction, width, height, steps } = stage;
  // Adding the steps moves a color towards smaller places, so to the left or inward; subtracting
  // them moves it to the right or outward. On a panel 32 wide, a round of colors spans 32 lights
  // and passes in 32 steps.
  const way = direction === 'backward' || direction === 'mirrorInward' ? 1 : -1;
  // On tiny pictures the colors would race.
  return toneAt(stage, (place + way * steps) / max(16, width, height));
};

const horizontalFade = (stage: MatrixStage): Effect => {
  // With the distance from the middle column as place, both halves show the same colors, and the
  // direction then means outward or inward.
  const isMirrored = stage.direction === 'mirrorOutward' || stage.direction === 'mirrorInward';
  return isMirrored
    ? { light: () => flowing(stage, abs(stage.x)) }
    : { light: () => flowing(stage, stage.x) };
};

/** Slow currents that drag each other along. */
const soap =
  (loudnessOf: (stage: MatrixStage) => number) =>
  (stage: MatrixStage): Effect => {
    let time = 0;
    // How far the colors spread. The two currents add up to between -2 and 2, so in silence they
    // shift the tone by at most 0.44 of a round, and at full loudness by twice as much.
    let swell = 0;
    return {
      begin: () => {
        time = stage.steps * 0.03;
        swell = 1 + loudnessOf(stage);
      },
      light: () => {
        const { x, y } = stage;
        const across = sin(x * 0.16 + time + 1.7 * sin(y * 0.13 - time * 0.6));
        const down = sin(y * 0.17 - time * 0.8 + 1.7 * sin(x * 0.11 + time * 0.5));
        return toneAt(stage, time * 0.1 + 0.22 * swell * (across + down));
      },
    };
  };

/**
 * The average level, where 64 of 255 already counts as full: an average of 32 gives 0.5. An empty
 * spectrum has to give 0 here, as dividing by its length would make every tone NaN.
 */
const loudness = ({ spectrum }: MatrixStage) => {
  let sum = 0;
  for (const level of spectrum) sum += level;
  return spectrum.length === 0 ? 0 : min(1, sum / spectrum.length / 64);
};

/**
 * Lets soap and squares serve both tables: with this in place of the loudness they keep their
 * size.
 */
const silent = () => 0;

/** All colors side by side, turning. */
const palette = (stage: MatrixStage): Effect => {
  let right = 0;
  let down = 0;
  return {
    begin: () => {
      // A bit more than the longer side, so that a row or column never shows a whole round: 32
      // lights span about 0.8 of it. The direction of the gradient is turned once a frame, and
      // each light just projects its position on it.
      const length = max(stage.width, stage.height) * 1.2;
      right = cos(stage.steps * 0.03) / length;
      down = sin(stage.steps * 0.03) / length;
    },
    light: () => toneAt(stage, 0.5 + stage.x * right + stage.y * down),
  };
};

/** Arms that are drawn into a dark middle. */
const blackHole = (stage: MatrixStage): Effect => {
  const rim = min(stage.width, stage.height) / 2;
  return {
    light: () => {
      const { x, y } = stage;
      const reach = distance(x, y) / rim;
      // The angle jumps by a full turn at the left of the middle. Its factor must stay a whole
      // number, here 3 for three arms, or an edge would show there.
      const arms = 0.5 + 0.5 * sin(3 * atan2(y, x) + 5 * sqrt(reach) + stage.steps * 0.12);
      // Black up to 0.22 of the way to the rim, then brighter, and full from 0.42 on.
      const edge = min(1, max(0, (reach - 0.22) * 5));
      return lit(stage, reach * 0.6 + stage.steps * 0.01, edge * (0.15 + 0.85 * arms * arms));
    },
  };
};

/** Threads of light between a core and the glass around it. */
const plasmaBall = (stage: MatrixStage): Effect => {
  const glass = min(stage.width, stage.height) / 2;
  return {
    light: () => {
      const { x, y } = stage;
      const reach = distance(x, y) / glass;
      const time = stage.steps * 0.05;
      const angle = atan2(y, x) + 0.5 * sin(reach * 4 - time * 2);
      const thread = abs(sin(2 * angle + time) * cos(angle - time * 0.7));
      const core = max(0, 1 - reach * 3);
      // Threads run where the product of the waves is near 0, and get thinner outward: a thread
      // value of 0.5 glows with 0.6 in the middle, but no longer at the glass. The sum may exceed
      // 1, which lit shows as the full tone.
      const glow = max(0, 1.1 - thread * (1 + 1.5 * reach));
      return lit(stage, reach * 0.5 + time * 0.1, 0.15 + core + glow);
    },
  };
};

/** Two strands that wind around each other, with rungs between them. */
const dna =
  (isAcross: boolean) =>
  (stage: MatrixStage): Effect => {
    const length = isAcross ? stage.width : stage.height;
    // Half a light less than half the side, so that the strands turn back at the middle of the
    // outermost lights: on 16 rows at 7.5.
    const reach = min(isAcross ? stage.height : stage.width, length) / 2 - 0.5;
    const turns = 5 / max(16, length);
    return {
      light: () => {
        const { x, y } = stage;
        const along = isAcross ? x : y;
        const aside = isAcross ? y : x;
        const angle = along * turns + stage.steps * 0.08;
        const strand = sin(angle) * reach;
        const depth = cos(angle);
        // Where a strand is steep, more of its lights lie side by side.
        const steepness = distance(1, reach * turns * depth);
        // The strands mirror each other and cross where the depth is 1 or -1. There one has full
        // brightness and the other 0.4, which tells which one passes in front.
        const front = min(1, max(0, 1.7 - abs(aside - strand) / steepness)) * (0.7 + 0.3 * depth);
        const back = min(1, max(0, 1.7 - abs(aside + strand) / steepness)) * (0.7 - 0.3 * depth);
        // Every fourth line, between the strands only. The bits of a negative number work here
        // too: -4 & 3 is 0, so the rungs keep their distance across the middle.
        const isRung = (floor(along) & 3) === 0 && abs(aside) < abs(strand);
        const place = along * turns * 0.3 + stage.steps * 0.01;
        // The strand behind has its color from the opposite side of the circle.
        return lit(stage, place + (front >= back ? 0 : 0.5), max(front, back, isRung ? 0.35 : 0));
      },
    };
  };

const RAYS = 6;

/** Rays from the middle to points that wander around. */
const bursts = (stage: MatrixStage): Effect => {
  // Across and down in turn for each ray, written anew by begin in the same memory.
  const ends = new Float64Array(RAYS * 2);
  const right = stage.width / 2;
  const down = stage.height / 2;
  return {
    begin: () => {
      for (let ray = 0; ray < RAYS; ray += 1) {
        const time = stage.steps * 0.04 + ray * 2.1;
        // Each ray has its own pace in both directions, so the ends don't move in formation. They
        // stay within half the panel's size from the middle.
        ends[2 * ray] = right * sin(time * (1 + ray * 0.13));
        ends[2 * ray + 1] = down * cos(time * (0.8 + ray * 0.17));
      }
    },
    light: () => {
      const { x, y } = stage;
      let nearest = Number.POSITIVE_INFINITY;
      let place = 0;
      for (let ray = 0; ray < RAYS; ray += 1) {
        const away = lineDistance(x, y, 0, 0, ends[2 * ray] as number, ends[2 * ray + 1] as number);
        // Of rays equally near, the first one gives the color.
        if (away >= nearest) continue;
        nearest = away;
        place = ray / RAYS;
      }
      // Full brightness up to about 0.8 lights from the ray, nothing from 2.5 on.
      return lit(stage, place + stage.steps * 0.005, 1.5 - nearest * 0.6);
    },
  };
};

/** Waves from two sides that meet. */
const hiphotic = (stage: MatrixStage): Effect => ({
  light: () => {
    const { x, y } = stage;
    const time = stage.steps * 0.06;
    const wave = sin(x * 0.22 + time) + sin(y * 0.26 - time * 0.8) + sin((x + y) * 0.13 + time);
    // The three waves can take the place from -0.5 to 1.5 and time moves it further; toneAt wraps
    // it around.
    return toneAt(stage, 0.5 + wave / 3 + time * 0.05);
  },
});

/** A number from 0 to 1 that a column has for good. */
const lastingChance = (column: number, kind: number) => {
  // Computed from its arguments, so nothing needs to be stored and each frame finds the same
  // value. Another kind gives the same column another number. Subtracting the floor keeps negative
  // values in range as well: -2.3 becomes 0.7.
  const value = sin(column * 12.9898 + kind * 78.233) * 43758.5453;
  return value - floor(value);
};

/** Drops run down, each in its column, and leave a trail. The second color is that of the drops. */
const rain = (stage: MatrixStage): Effect => {
  const { colors, width, height } = stage;
  const trail = colors[0] ?? 0xff00ff00;
  const drop = colors[1] ?? WHITE;
  const length = max(4, height * 0.7);
  return {
    light: () => {
      const { x, y } = stage;
      const column = floor(x + width / 2);
      // A round lasts until the trail has left the panel too, and then up to one more trail length
      // as a pause. With 16 rows the trail is 11.2 long and a round between 27.2 and 38.4 rows.
      const round = height + length * (1 + lastingChance(column, 1));
      const run =
        stage.steps * (0.35 + 0.5 * lastingChance(column, 2)) + round * lastingChance(column, 3);
      // Rows between the drop and this light: 0 is the drop itself, a negative number means it has
      // yet to come.
      const behind = floor(run % round) - floor(y + height / 2);
      if (behind === 0) return drop;
      if (behind < 0 || behind > length) return 0;
      return dimmed(trail, (1 - behind / length) ** 1.5, 1);
    },
  };
};

const BALLS = 3;

/** Balls that melt into each other. */
const metaballs = (stage: MatrixStage): Effect => {
  const places = new Float64Array(BALLS * 2);
  const right = stage.width * 0.4;
  const down = stage.height * 0.4;
  // Grows with the area, as the squared distances below do, so that balls look alike on panels of
  // different sizes.
  const size = (stage.width * stage.height) / 40;
  return {
    begin: () => {
      for (let ball = 0; ball < BALLS; ball += 1) {
        const time = stage.steps * (0.03 + 0.011 * ball);
        places[2 * ball] = right * sin(time + ball * 2);
        places[2 * ball + 1] = down * cos(time * 1.3 + ball);
      }
    },
    light: () => {
      const { x, y } = stage;
      let sum = 0;
      for (let ball = 0; ball < BALLS; ball += 1) {
        const dx = x - (places[2 * ball] as number);
        const dy = y - (places[2 * ball + 1] as number);
        // The + 1 keeps the division finite in the middle of a ball.
        sum += size / (dx * dx + dy * dy + 1);
      }
      // The place stops at 0.95, because at 1 the colors would start again inside a ball. Full
      // brightness begins at a sum of 1.125.
      return lit(stage, min(0.95, sum * 0.35), 0.1 + sum * 0.8);
    },
  };
};

const SQUARES = 4;

/** Squares that circle around the middle and leave a glow around them. */
const squares =
  (loudnessOf: (stage: MatrixStage) => number) =>
  (stage: MatrixStage): Effect => {
    const places = new Float64Array(SQUARES * 2);
    const right = stage.width * 0.36;
    const down = stage.height * 0.36;
    // At least 1, so that the glow, which is divided by it, exists on tiny panels too.
    const size = max(1, min(stage.width, stage.height) / 9);
    let half = size;
    return {
      begin: () => {
        half = size * (1 + loudnessOf(stage));
        for (let square = 0; square < SQUARES; square += 1) {
          const time = stage.steps * 0.05 * (1 + 0.3 * square) + square * 1.6;
          places[2 * square] = right * sin(time);
          places[2 * square + 1] = down * cos(time * 0.9);
        }
      },
      light: () => {
        const { x, y } = stage;
        let nearest = Number.POSITIVE_INFINITY;
        let place = 0;
        for (let square = 0; square < SQUARES; square += 1) {
          const dx = abs(x - (places[2 * square] as number));
          const dy = abs(y - (places[2 * square + 1] as number));
          // The larger of the two distances makes it a square, not a circle. Inside, the result is
          // negative and counts as 0 below, which gives full brightness; the glow ends 2.2 half
          // sides beyond the edge.
          const away = max(dx, dy) - half;
          if (away >= nearest) continue;
          nearest = away;
          place = square / SQUARES;
        }
        return lit(stage, place + stage.steps * 0.004, 1 - max(0, nearest) / (half * 2.2));
      },
    };
  };

/**
 * Spreads the bands over the width: with 16 bands on 32 columns each has two. Without a spectrum
 * the level is 0.
 */
const bandAt = ({ spectrum, width }: MatrixStage, x: number) =>
  spectrum[floor(((x + width / 2) * spectrum.length) / width)] ?? 0;

/** A bar for each band. */
const equalizer = (stage: MatrixStage): Effect => ({
  light: () => {
    const { x, y } = stage;
    const height = (bandAt(stage, x) / 255) * stage.height;
    // Counted from the bottom edge, where the lowest row lies at 0.5: a level of 0 lights nothing,
    // 255 the whole column.
    return stage.height / 2 - y <= height ? toneAt(stage, x / stage.width + 0.5) : 0;
  },
});

/** Tiles that light up with their band, in other colors all the time. */
const party = (stage: MatrixStage): Effect => {
  const tile = max(2, floor(min(stage.width, stage.height) / 4));
  return {
    light: () => {
      const { x, y } = stage;
      const column = floor((x + stage.width / 2) / tile);
      const number = column + 31 * floor((y + stage.height / 2) / tile);
      // A tile keeps its band, as its chance depends on its number alone.
      const band = floor(lastingChance(number, 1) * stage.spectrum.length);
      // Goes up by one about every 7 steps. The chance shifts that moment, so the tiles don't all
      // change color at once.
      const beat = floor(stage.steps * 0.15 + lastingChance(number, 2));
      return lit(stage, lastingChance(number + beat, 3), (stage.spectrum[band] ?? 0) / 140);
    },
  };
};

/** A wave from the middle row up and down, as high as the music is loud. */
const waverly = (stage: MatrixStage): Effect => {
  let loud = 0;
  return {
    begin: () => {
      // Never 0, so that a low wave remains in silence: on 16 rows up to 2 rows to each side.
      loud = 0.25 + loudness(stage);
    },
    light: () => {
      const { x, steps, height } = stage;
      const time = steps * 0.08;
      const wave = 0.6 + 0.25 * sin(x * 0.35 + time) + 0.15 * sin(x * 0.8 - time * 1.7);
      const away = abs(stage.y);
      return away <= (wave * loud * height) / 2 ? toneAt(stage, away / height + time * 0.03) : 0;
    },
  };
};

/** What a matrix has built in, by the names of its effects. */
export const effects: Readonly<Record<string, (stage: MatrixStage) => Effect>> = {
  Static: plain,
  Soap: soap(silent),
  Palette: palette,
  'Horiz Fade': horizontalFade,
  'Diagonal Fade': (stage) => ({ light: () => flowing(stage, stage.x + stage.y) }),
  'Diamond Fade': (stage) => ({ light: () => flowing(stage, abs(stage.x) + abs(stage.y)) }),
  'Hyper Fade': (stage) => ({ light: () => flowing(stage, abs(stage.x * stage.y) / 4) }),
  'Circle Fade': (stage) => ({ light: () => flowing(stage, distance(stage.x, stage.y)) }),
  BlackHole: blackHole,
  Plasmaball: plasmaBall,
  'Horiz DNA': dna(true),
  'Vert DNA': dna(false),
  ColoredBursts: bursts,
  Hiphotic: hiphotic,
  Matrix: rain,
  Metaballs: metaballs,
  Squaredswirl: squares(silent),
};

/** Effects that follow music; some have the name of one that doesn't. */
export const musicEffects: typeof effects = {
  GEQ: equalizer,
  Soap: soap(loudness),
  Squaredswirl: squares(loudness),
  Party: party,
  Waverly: waverly,
};
