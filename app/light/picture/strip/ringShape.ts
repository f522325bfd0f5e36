/** What each pixel of a square picture gets from the lights of a ring. */
export interface RingShape {
  image: ImageData;
  /** Where the pixels that get any light stand in the image ... */
  places: Uint32Array;
  /** ... where the list of what reaches them ends ... */
  ends: Uint32Array;
  /** ... and that list: which light it is, and how much of it. */
  lights: Uint8Array;
  shares: Float32Array;
}

export const RING_LIGHTS = 60;
/** Open at the bottom, as the slider around it is. */
const SWEEP = (290 * Math.PI) / 180;
/** Of half the picture. */
const ORBIT = 0.82;

/** A light and its glow are discs, whose radius counts in halves of the way to the next light. */
const discs = [
  { radius: 4.6, strength: 0.07 },
  { radius: 2.6, strength: 0.14 },
  { radius: 0.82, strength: 1 },
];

const shapes = new Map<number, RingShape>();

/** Kept, since making it takes a while, and it changes only with the size. */
export function ringShape(side: number): RingShape {
  const shape = shapes.get(side) ?? makeShape(side);
  shapes.set(side, shape);
  return shape;
}

function makeShape(side: number): RingShape {
  const middle = side / 2;
  const orbit = middle * ORBIT;
  const unit = (orbit * SWEEP) / RING_LIGHTS / 2;
  const reach = unit * Math.max(...discs.map(({ radius }) => radius)) + 1;
  const between = SWEEP / (RING_LIGHTS - 1);
  const centers = Array.from({ length: RING_LIGHTS }, (_, light) => {
    const angle = light * between - SWEEP / 2 - Math.PI / 2;
    return { x: middle + Math.cos(angle) * orbit, y: middle + Math.sin(angle) * orbit };
  });
  /** More lights to each side reach no pixel. */
  const near = Math.asin(reach / orbit) / between;
  /** A pixel at the edge of a disc is covered in part. */
  const shareAt = (distance: number) =>
    discs.reduce(
      (sum, { radius, strength }) =>
        sum + strength * Math.min(1, Math.max(0, unit * radius - distance + 0.5)),
      0,
    );

  const places: number[] = [];
  const ends: number[] = [];
  const lights: number[] = [];
  const shares: number[] = [];
  for (let pixel = 0; pixel < side * side; pixel += 1) {
    const x = (pixel % side) + 0.5;
    const y = Math.floor(pixel / side) + 0.5;
    if (Math.abs(Math.hypot(x - middle, y - middle) - orbit) > reach) continue;
    const before = lights.length;
    // From the top, where the middle of the ring is.
    const at = (Math.atan2(x - middle, middle - y) + SWEEP / 2) / between;
    const last = Math.min(RING_LIGHTS - 1, at + near);
    for (let light = Math.max(0, Math.ceil(at - near)); light <= last; light += 1) {
      const center = centers[light] as { x: number; y: number };
      const share = shareAt(Math.hypot(x - center.x, y - center.y));
      if (share === 0) continue;
      lights.push(light);
      shares.push(share);
    }
    if (lights.length === before) continue;
    places.push(pixel * 4);
    ends.push(lights.length);
  }
  return {
    image: new ImageData(side, side),
    places: Uint32Array.from(places),
    ends: Uint32Array.from(ends),
    lights: Uint8Array.from(lights),
    shares: Float32Array.from(shares),
  };
}
