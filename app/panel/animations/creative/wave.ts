/*
 * Lets bands of light run over the panel in one of eight directions. The direction turns a light
 * and the distance run so far into one place along the wave, and a sine of that place gives the
 * strength. Chosen channels follow the strength, while the others keep their part of the set
 * color.
 */
import { enumeration } from '../../../base/enumeration';
import { rgb } from '../colors';
import { type Begin, kind } from '../Kind';
import { bool, codeOf, color, fields, number, or, real, type ValueOf } from '../stored';

const WaveDirection = enumeration('WaveDirection', {
  top: 0,
  bottom: 1,
  left: 2,
  right: 3,
  topLeft: 4,
  topRight: 5,
  bottomLeft: 6,
  bottomRight: 7,
});

const stored = fields({
  direction: codeOf(WaveDirection),
  waveLength: number,
  color,
  changeRed: bool,
  changeGreen: bool,
  changeBlue: bool,
  speed: or(0.05, real),
});
type WaveParams = ValueOf<typeof stored>;

/**
 * Where the run is added, a crest moves towards smaller coordinates; where it is subtracted,
 * towards larger ones. With x - run, a crest at 5 is at 6 once the run has grown by 1.
 */
const places = {
  top: (_: number, y: number, run: number) => run + y,
  bottom: (_: number, y: number, run: number) => y - run,
  left: (x: number, _: number, run: number) => run + x,
  right: (x: number, _: number, run: number) => x - run,
  topLeft: (x: number, y: number, run: number) => run + x + y,
  topRight: (x: number, y: number, run: number) => x - y - run,
  bottomLeft: (x: number, y: number, run: number) => run + x - y,
  bottomRight: (x: number, y: number, run: number) => x + y - run,
};

/**
 * Whole lights per frame, rounded up: 0.05 gives 1 and 0.06 gives 2.
 */
const stepOf = (speed: number) => Math.ceil(20 * speed);

const begin: Begin<WaveParams> = (parameters, { width, height }) => {
  const { direction, waveLength, color, speed } = parameters;
  const place = places[direction];
  // Crests lie 6200 / waveLength lights apart, about 41.3 for 150, so a larger waveLength packs
  // them closer.
  const factor = (waveLength / 200 / 31) * Math.PI;
  // The channels that keep still, and those that follow the wave.
  const still = rgb(
    parameters.changeRed ? 0 : (color >>> 16) & 255,
    parameters.changeGreen ? 0 : (color >>> 8) & 255,
    parameters.changeBlue ? 0 : color & 255,
  );
  // A 1 in the lowest bit of each moving channel, so one multiplication by up to 255 fills them
  // all without a carry. For green alone, 127 becomes 0x7f00.
  const moving =
    (parameters.changeRed ? 0x10000 : 0) |
    (parameters.changeGreen ? 0x100 : 0) |
    (parameters.changeBlue ? 1 : 0);
  return (pixels, frame) => {
    const run = stepOf(speed) * (frame + 1);
    for (let y = 0, at = 0; y < height; y += 1) {
      for (let x = 0; x < width; x += 1, at += 1) {
        const strength = 1 - Math.abs(Math.sin(factor * place(x, y, run)));
        pixels[at] = still | (Math.trunc(strength * 255) * moving);
      }
    }
  };
};

function cycle({ waveLength, speed }: WaveParams): number {
  // The distance between two crests, divided by the lights run per frame. The limits avoid
  // dividing by zero.
  return 6200 / Math.max(1, waveLength) / Math.max(1, stepOf(speed));
}

export const wave = kind({
  stored,
  first: {
    direction: 'right',
    waveLength: 150,
    color: 0xff000000,
    changeRed: false,
    changeGreen: true,
    changeBlue: false,
    speed: 0.05,
  },
  begin,
  cycle,
});
