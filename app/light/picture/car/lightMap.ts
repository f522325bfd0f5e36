/*
 * Works out once per canvas size and orientation how strongly each light point of the car reaches
 * each pixel. `paintCar` then only multiplies these shares by the colours of a frame and adds them
 * up. The few latest maps are kept at module level and shared by all callers, so they must not be
 * changed.
 */
import { CAR_FRAME } from './carFrame';
import { distanceToBody, type LightPoint, lightPoints } from './carLights';

/** What each light gives to which pixels. It takes a while to work out, and changes only with the size. */
export interface LightMap {
  readonly width: number;
  readonly height: number;
  readonly lights: readonly (LightPoint & {
    /**
     * Pixel numbers, row by row; `shares` has the matching strength at the same index.
     */
    readonly pixels: Uint32Array;
    readonly shares: Float32Array;
  })[];
}

/** Less than that nobody sees, even where many lights meet. */
const FAINTEST = 0.004;

const KEPT = 3;
const maps = new Map<string, LightMap>();

export function lightMapFor(width: number, height: number, isLying: boolean): LightMap {
  const key = [width, height, isLying].join();
  const known = maps.get(key);
  if (known) return known;
  const map = makeMap(width, height, isLying);
  // A `Map` lists its keys in the order they were added, and a hit doesn't move them: the map made
  // first goes first, even if it was used just now.
  const [oldest] = maps.keys();
  if (maps.size >= KEPT && oldest !== undefined) maps.delete(oldest);
  maps.set(key, map);
  return map;
}

function makeMap(width: number, height: number, isLying: boolean): LightMap {
  const { width: across, length: along } = CAR_FRAME;
  // The smaller ratio, so that the whole frame fits.
  const scale = Math.min(width / (isLying ? along : across), height / (isLying ? across : along));
  const lights = lightPoints.map((light) => {
    const pixels: number[] = [];
    const shares: number[] = [];
    // Lying, its front is on the left.
    const [middleX, middleY] = isLying ? [light.y, -light.x] : [light.x, light.y];
    const left = width / 2 + middleX * scale;
    const top = height / 2 + middleY * scale;
    const reach = light.reach * scale;
    const last = (value: number, limit: number) => Math.min(limit - 1, Math.ceil(value));
    for (
      let row = Math.max(0, Math.floor(top - reach));
      row <= last(top + reach, height);
      row += 1
    ) {
      // Measured at the middle of the pixel, and back in the units of the car.
      const y = (row + 0.5 - height / 2) / scale;
      for (
        let column = Math.max(0, Math.floor(left - reach));
        column <= last(left + reach, width);
        column += 1
      ) {
        const x = (column + 0.5 - width / 2) / scale;
        // Undoes the turn above: a place (a, b) of the car was drawn at (b, -a), so a drawn (x, y)
        // belongs to (-y, x).
        const share = isLying ? shareAt(light, -y, x, 1 / scale) : shareAt(light, x, y, 1 / scale);
        if (share < FAINTEST) continue;
        pixels.push(row * width + column);
        shares.push(share);
      }
    }
    return { ...light, pixels: Uint32Array.from(pixels), shares: Float32Array.from(shares) };
  });
  return { width, height, lights };
}

/** This runs millions of times before a car shines: `Math.hypot` would take longer than all the rest. */
function shareAt(light: LightPoint, x: number, y: number, pixel: number): number {
  const across = x - light.x;
  const along = y - light.y;
  const squared = across * across + along * along;
  // 1 at the light and 0 at its reach; halfway it is 0.75, which squared leaves 0.56 of the
  // strength.
  const rest = 1 - squared / (light.reach * light.reach);
  if (rest <= 0) return 0;
  const soft = light.strength * rest * rest;
  // The added pixel keeps a thin line visible in a small picture. A core of 0 stays 0.
  const core = light.core && Math.max(0, 1 - Math.sqrt(squared) / (light.core + pixel));
  const isOutside = light.lamp === 'chassis' || light.lamp === 'wheel';
  // Light from below the body fades in over 4 units at its edge: 0 at 4 units inside, 0.5 at 2,
  // and full from the edge outwards.
  const seen = isOutside ? Math.min(1, Math.max(0, distanceToBody(x, y) / 4 + 1)) : 1;
  return (soft + core) * seen;
}
