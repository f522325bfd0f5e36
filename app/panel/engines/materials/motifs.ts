/*
 * Computes pictures from formulas over place and time. Everything follows from `round` and from
 * lists of chance numbers with fixed seeds, so a motif remembers nothing and its frames can be
 * drawn in any order. Where a picture has several layers, the background is painted first, then
 * dots or a second painting that leaves some lights as they are. Steady movements take whole
 * numbers of cycles in a round, and clouds move by exactly their lap; other factors would show a
 * jump where the round begins anew.
 */
import { BLACK, colorFromHsv, mixColors } from '../../../base/color';
import { between, cloud, part, scattered, swing, TURN } from './brushes';
import type { Sheet } from './Sheet';

/** Draws one moment of something that moves in a circle: `round` goes from 0 to 1, then begins anew. */
export type Motif = (sheet: Sheet, round: number) => void;

/**
 * Any number of turns will do, also below 0: -0.25 becomes a hue of 270.
 */
const pure = (turn: number, value = 1): number =>
  colorFromHsv({ hue: 360 * part(turn), saturation: 1, value });

/** More of them on long panels. */
const many = (sheet: Sheet, count: number) => Math.round(count * sheet.right * sheet.bottom);

export const heart: Motif = (sheet, round) => {
  // Two beats, then a pause.
  const beat = Math.exp(-70 * (round - 0.15) ** 2) + 0.7 * Math.exp(-90 * (round - 0.45) ** 2);
  // At rest the heart has a size of 0.7; the first beat brings it to about 0.86, the second to
  // about 0.81.
  const size = 0.7 + 0.16 * beat;
  sheet.paintEach((x, y) => {
    const [right, up] = [x / size, 0.12 - y / size];
    const inside = right ** 2 + up ** 2 - 1;
    // The known heart curve: (x² + y² - 1)³ - x²y³ is at most 0 inside. It needs y upwards, which
    // is why `up` turns the sign.
    if (inside ** 3 - right ** 2 * up ** 3 <= 0) {
      const shine = Math.hypot(right + 0.4, up - 0.45);
      return between([0xffff8cb4, 0xffff1446, 0xffff0028, 0xffc80028], shine / 1.3);
    }
    // A ring leaves the heart with the first beat and fades while it grows from 0.7 to 1.5.
    // Because of `part`, it goes on past the end of the round.
    const wave = Math.hypot(x, y) - 0.7 - 0.8 * part(round - 0.15);
    return mixColors(BLACK, 0xff960032, 0.6 * Math.exp(-60 * wave ** 2) * (1 - part(round - 0.15)));
  });
};

const embers = [BLACK, 0xff500000, 0xffd21400, 0xffff5a00, 0xffffb400, 0xfffff08c];

export const flames: Motif = (sheet, round) => {
  const { bottom } = sheet;
  sheet.paint((x, y) => {
    const height = (bottom - y) / (2 * bottom);
    const tongues = cloud(2.2 * x + 20, 1.6 * y + 8 * round, 8);
    const sparks = cloud(5 * x + 40, 3 * y + 16 * round, 16);
    // Height cools the fire. With both clouds at 0.5, the bottom gets 0.92, nearly the brightest
    // ember, and the top -0.23, which `between` takes as 0: black.
    return between(embers, 1.25 * tongues + 0.35 * sparks - 1.15 * height + 0.12);
  });
};

const evening = [0xff28005a, 0xff8c1464, 0xffff5028, 0xffffa000];
const water = [0xff00c8ff, 0xff0064e6, 0xff0028a0];

export const waves: Motif = (sheet, round) => {
  const { bottom } = sheet;
  sheet.paint((x, y) => {
    // From the front wave to the back one: a light below the front crest is usually below the
    // others too, and the first one found wins.
    for (let row = 2; row >= 0; row -= 1) {
      const run = (row % 2 ? -1 : 1) * round;
      const crest =
        bottom * (0.05 + 0.32 * row) + 0.13 * Math.sin(TURN * (x / 1.6 + run) + 2 * row);
      if (y >= crest) return y - crest < 0.13 ? 0xffc8f5ff : water[row];
    }
    // Reached only where no wave is, so the sun sets behind the water.
    if (Math.hypot(x, y - 0.05 * bottom) < 0.5) return 0xffffe650;
    return between(evening, (y + bottom) / bottom);
  });
};

export const rain: Motif = (sheet, round) => {
  sheet.paint((_, y) => mixColors(0xff000a28, 0xff001e50, (y + sheet.bottom) / (2 * sheet.bottom)));
  for (const [across, start, hurry] of scattered(many(sheet, 14), 3)) {
    // One fall or two in a round. The way is longer than the panel because the tail reaches 0.18
    // back: at 1.2 its end is at 1.02, so no drop vanishes while it can be seen.
    const fall = 1.2 * part(start + round * (1 + Math.floor(2 * hurry)));
    // The end of the tail comes first, so that the bright head lies on top.
    for (let tail = 3; tail >= 0; tail -= 1) {
      sheet.dot(across, fall - tail * 0.06, between([0xffa0f0ff, 0xff0050b4], tail / 3));
    }
  }
};

export const rainbow: Motif = (sheet, round) => {
  sheet.paint((x, y) => {
    const away = Math.hypot(x / Math.max(1, sheet.right), (y - sheet.bottom) / 2);
    return pure(away / 1.1 - round);
  });
};

export const night: Motif = (sheet, round) => {
  const { right, bottom } = sheet;
  sheet.paint((_, y) => mixColors(0xff00001e, 0xff14004b, (y + bottom) / (2 * bottom)));
  scattered(many(sheet, 16), 11).forEach(([across, along, phase], index) => {
    const light = swing(phase + round * (1 + (index % 2)));
    sheet.dot(across, along, mixColors(0xff14143c, index % 3 ? 0xffffffff : 0xff8cc8ff, light));
  });
  // The shooting star flies from 0.55 to 0.85 of the round. Parts of its tail that have not
  // started yet lie beyond the right side, where `dot` leaves them out.
  const flight = (round - 0.55) / 0.3;
  if (flight > 0 && flight < 1) {
    for (let tail = 5; tail >= 0; tail -= 1) {
      const place = flight - 0.06 * tail;
      sheet.dot(1 - place, 0.15 + 0.6 * place, between([0xffffffff, 0xff282878], tail / 5));
    }
  }
  // Measured from the corner, so the moon keeps its distance from it on panels of any shape.
  const [left, top] = [0.42 - right, 0.5 - bottom];
  sheet.paint((x, y) => {
    const isLit = Math.hypot(x - left - 0.1, y - top) < 0.46;
    // A second disc, moved to the right and up, cuts the crescent out of the first.
    return isLit && Math.hypot(x - left - 0.34, y - top + 0.1) > 0.4 ? 0xffffe678 : undefined;
  });
};

export const snow: Motif = (sheet, round) => {
  const { bottom } = sheet;
  sheet.paint((x, y) => {
    const ground = bottom - 0.28 + 0.1 * Math.sin(2.4 * x + 1);
    return y > ground ? 0xffd2ebff : mixColors(0xff000f32, 0xff0a3278, (y + bottom) / (2 * bottom));
  });
  for (const [across, start, way] of scattered(many(sheet, 18), 5)) {
    const sway = 0.05 * Math.sin(TURN * (round + way));
    // A flake that sways over one side comes back in on the other.
    sheet.dot(part(across + sway), part(start + round), way > 0.4 ? 0xffffffff : 0xff78aadc);
  }
};

const rockets = scattered(64, 23);

export const fireworks: Motif = (sheet, round) => {
  const count = Math.max(3, many(sheet, 3));
  for (let number = 0; number < count; number += 1) {
    const [chance, height, hue] = rockets[number % rockets.length] as (typeof rockets)[number];
    const across = (number + 0.25 + 0.5 * chance) / count;
    const along = 0.25 + 0.3 * height;
    // Neighbors are a third of a round apart, so that they do not all burst at once.
    const life = part(round + (number % 3) / 3 + 0.1 * hue);
    if (life < 0.3) {
      // Climbs from the lower edge at life 0 to the place of the burst at 0.3.
      sheet.dot(across, 1 - (life / 0.3) * (1 - along), 0xffffdc96);
      continue;
    }
    const age = (life - 0.3) / 0.7;
    // Fast at first, then slower: at half its age a burst already has 0.875 of its reach.
    const reach = 0.42 * (1 - (1 - age) ** 3);
    for (let spark = 0; spark < 20; spark += 1) {
      // Ten sparks form the outer ring; the other ten form an inner one, turned by half a gap.
      const angle = (TURN * (spark % 10)) / 10 + (spark < 10 ? 0 : TURN / 20);
      const far = reach * (spark < 10 ? 1 : 0.55);
      // `dot` takes shares of the whole panel. Dividing by its sides keeps the burst round on long
      // ones.
      sheet.dot(
        across + (Math.cos(angle) * far) / sheet.right,
        along + (Math.sin(angle) * far) / sheet.bottom + 0.12 * age * age,
        mixColors(spark < 10 ? pure(hue + 0.4 * number) : 0xffffffff, BLACK, age ** 4),
      );
    }
  }
};

export const spiral: Motif = (sheet, round) => {
  sheet.paint((x, y) => {
    const away = Math.hypot(x, y);
    // The angle leaps by a whole turn on the left side, which is 2 here, and `part` removes it.
    // The factor 2 is also the number of arms, so it has to stay whole.
    const arm = part((2 * Math.atan2(y, x)) / TURN + 0.9 * away - round);
    return arm < 0.5 ? between([0xffff1e8c, 0xff8214ff, 0xff143cff], away / 1.3) : 0xff0a001e;
  });
};

const frames = [0xff00dcff, 0xff8c14ff, 0xffff2882];

export const tunnel: Motif = (sheet, round) => {
  sheet.paint((x, y) => {
    const away = Math.max(Math.abs(x) / sheet.right, Math.abs(y) / sheet.bottom);
    // The logarithm makes rings narrower towards the middle, and 0.08 keeps it finite there.
    // Adding 30 keeps the depth above 0 (at least about 18.9), since a negative remainder would
    // find no color. The 3 for each round matches the three colors.
    const depth = 3.2 * Math.log(away + 0.08) - 3 * round + 30;
    const color = frames[Math.floor(depth) % 3] as number;
    return part(depth) < 0.55 ? mixColors(BLACK, color, Math.min(1, 0.15 + away)) : BLACK;
  });
};

const drops = scattered(24, 31);

export const lava: Motif = (sheet, round) => {
  const { right, bottom } = sheet;
  const count = Math.min(drops.length, Math.max(5, many(sheet, 5)));
  const balls = drops.slice(0, count).map(([chance, phase, size], place) => ({
    x: ((2 * place + 0.6 + 0.8 * chance) / count - 1) * right,
    y: 0.95 * bottom * Math.cos(TURN * (round + phase)),
    size: 0.05 + 0.07 * size,
  }));
  sheet.paint((x, y) => {
    let heat = 0;
    // Heat from all balls adds up, so two that come close melt together before they touch. The
    // 0.01 prevents a division by 0 in the middle of a ball.
    for (const ball of balls) heat += ball.size / ((x - ball.x) ** 2 + (y - ball.y) ** 2 + 0.01);
    // The upper and lower edges give up to 0.8: not enough to glow alone, but balls near them
    // merge with them.
    heat += 0.12 / ((bottom - Math.abs(y)) ** 2 + 0.15);
    if (heat < 1) return mixColors(0xff28003c, 0xff78005a, heat ** 2);
    return between([0xffff2800, 0xffff7800, 0xffffd23c], (heat - 1) / 2.5);
  });
};

export const sun: Motif = (sheet, round) => {
  sheet.paintEach((x, y) => {
    const away = Math.hypot(x, y);
    if (away < 0.5) return between([0xfffff078, 0xffffc800], away / 0.5);
    // Eight rays, moved on by one ray in a round, which looks the same as the start.
    const ray = part((8 * Math.atan2(y, x)) / TURN + round);
    const reach = 0.86 + 0.1 * swing(2 * round);
    return away > 0.6 && away < reach && ray < 0.5 ? 0xffff8c00 : BLACK;
  });
};

const dancers = scattered(64, 17);

export const disco: Motif = (sheet, round) => {
  const { right, bottom } = sheet;
  const count = Math.min(dancers.length, Math.round(6 * right));
  sheet.paint((x, y) => {
    const place = ((x + right) / (2 * right)) * count;
    const [phase, other] = dancers[Math.floor(place)] ?? [0, 0];
    // Between 0.2 and 1, so no bar disappears. The two swings run two and three times in a round.
    const level = 0.2 + 0.45 * swing(2 * round + phase) + 0.35 * swing(3 * round + other);
    const height = (bottom - y) / (2 * bottom);
    // The last 0.24 of each place stays dark as a gap between bars.
    if (part(place) > 0.76 || height > level) return BLACK;
    return between([0xff00e65a, 0xffd2f000, 0xffff8c00, 0xffff1e32], height * 1.1);
  });
};

export const aurora: Motif = (sheet, round) => {
  const { bottom } = sheet;
  sheet.paint((x, y) => {
    const bend = 0.35 * Math.sin(TURN * round + 1.5 * x) + 0.2 * Math.sin(TURN * round - 3 * x);
    const height = (y + bottom) / (2 * bottom) + 0.35 * bend;
    const fold = 0.35 + 0.65 * cloud(3 * x + 30, 6 * round + 1.2 * bend, 6);
    // Light grows towards 0.72 and is gone by about 0.86, which makes the lower edge sharp. The
    // bend can push the height below 0, where the power would give NaN, hence the limit.
    const light =
      height < 0.72 ? Math.max(0, height) ** 1.4 * 1.8 : Math.max(0, 1 - 7 * (height - 0.72));
    const color = between([0xff7800ff, 0xff0096c8, 0xff00ff78], height * 1.4);
    return mixColors(0xff000519, color, Math.min(1, light * fold));
  });
};
