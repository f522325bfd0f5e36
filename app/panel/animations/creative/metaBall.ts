/*
 * Moves a set of points over the panel and lights each pixel by how near it is to all of them
 * together, so that close balls melt into one. Places, directions and the current color live on
 * between frames, and missed frames are caught up one move at a time. There is no way back: a
 * frame before the last one drawn shows the balls where they are now.
 */
import { clamp } from '../../../base/interpolation';
import { randomColor } from '../chance';
import { rgb } from '../colors';
import { type Begin, kind } from '../Kind';
import { bool, color, fields, number, or, real, type ValueOf } from '../stored';

const stored = fields({
  ballCount: number,
  ballDiameter: number,
  color,
  useRandomColor: bool,
  randomColorInterval: number,
  speed: or(0.1, real),
});
type MetaBallParams = ValueOf<typeof stored>;

const MOST_BALLS = 50;

/** Balls of light that run into each other, and back from the edges. */
const begin: Begin<MetaBallParams> = (parameters, { width, height, chance }) => {
  const { ballDiameter, useRandomColor, randomColorInterval, speed } = parameters;
  const length = clamp(parameters.ballCount, 0, MOST_BALLS);
  const across = Int32Array.from({ length }, () => chance(width));
  const down = Int32Array.from({ length }, () => chance(height));
  const right = Int32Array.from({ length }, () => (chance(2) === 0 ? -1 : 1));
  const bottom = Int32Array.from({ length }, () => (chance(2) === 0 ? -1 : 1));
  // Whole pixels per move, from 1 to 10: a speed of 0.25 gives 2.
  const step = Math.trunc(Math.min(10, Math.max(1, speed * 10)));
  let { color } = parameters;
  let untilNextColor = 0;
  let moved = -1;

  const moveAlong = (places: Int32Array, ways: Int32Array, end: number) => {
    for (let ball = 0; ball < length; ball += 1) {
      const place = (places[ball] as number) + step * (ways[ball] as number);
      places[ball] = place;
      // The way is set and not flipped, so a ball that has overshot the edge surely comes back.
      // With an end of 16 and steps of 3, it goes from 14 to 17 and then to 14 again.
      if (place >= end) ways[ball] = -1;
      else if (place < 0) ways[ball] = 1;
    }
  };
  const move = () => {
    moveAlong(across, right, width);
    moveAlong(down, bottom, height);
    if (!useRandomColor) return;
    // It starts at 0, so the first move already picks a color. With an interval of 20, the next
    // one comes 21 moves later.
    if (untilNextColor < 1) {
      untilNextColor = randomColorInterval + 1;
      color = randomColor(chance, 256);
    }
    untilNextColor -= 1;
  };

  return (pixels, frame) => {
    for (; moved < frame; moved += 1) move();
    const fullRed = (color >>> 16) & 255;
    const fullGreen = (color >>> 8) & 255;
    const fullBlue = color & 255;
    for (let y = 0, at = 0; y < height; y += 1) {
      for (let x = 0; x < width; x += 1, at += 1) {
        let red = 0;
        let green = 0;
        let blue = 0;
        for (let ball = 0; ball < length; ball += 1) {
          const dx = x - (across[ball] as number);
          const dy = y - (down[ball] as number);
          // The 1 keeps the middle of a ball from dividing by zero. For a ballDiameter of 3, a
          // pixel 3 away gets 3 / 10, which is 76 of 255.
          const strength = ballDiameter / (dx * dx + dy * dy + 1);
          red += Math.trunc(strength * fullRed);
          green += Math.trunc(strength * fullGreen);
          blue += Math.trunc(strength * fullBlue);
        }
        // Balls add up beyond 255, where a channel would spill into its neighbor.
        pixels[at] = rgb(Math.min(255, red), Math.min(255, green), Math.min(255, blue));
      }
    }
  };
};

export const metaBall = kind({
  stored,
  first: {
    ballCount: 5,
    ballDiameter: 3,
    color: 0xffff00ff,
    useRandomColor: true,
    randomColorInterval: 20,
    speed: 0.1,
  },
  begin,
});
