/*
 * Stores the settings of an effect that controllers have built in, and draws it on the panel.
 * `begin` looks the effect up once, settles its colors and stops, and returns a function that
 * derives the place in the effect from the frame number. The spectrum is asked for anew with every
 * frame.
 */
import type { ColorStop } from '../../../base/color';
import { map } from '../../../base/json';
import { simulatedSpectrum } from '../../../base/simulatedSpectrum';
import { LfxDirection, LfxMode } from '../../../device/enumerations';
import { matrixEffects } from '../../../device/families/matrixEffects';
import { type Begin, FRAMES_PER_SECOND, kind } from '../Kind';
import {
  bool,
  codeOr,
  color,
  fields,
  list,
  number,
  or,
  real,
  type Stored,
  type ValueOf,
} from '../stored';
import { builtInEffect } from './builtInEffect';
import { evenStops } from './MatrixStage';

/**
 * `|` yields a signed number, which `>>> 0` turns back: 0x00ff0000 becomes 0xffff0000, not -65536.
 */
const opaque: Stored<number> = {
  read: (json) => (color.read(json) | 0xff000000) >>> 0,
  write: color.write,
};

const gradientEntry: Stored<ColorStop> = fields(
  { position: or(0, number), color: or(0xffff0000, opaque) },
  { position: 'pos' },
);

const storedNow = fields({
  speed: or(0.5, real),
  lfxModeType: codeOr('solidColor', LfxMode),
  lfxModeId: number,
  staticColor: color,
  primaryColor: color,
  secondaryColor: color,
  gradient: list(gradientEntry),
  useDefaultGradient: bool,
  direction: codeOr('backward', LfxDirection),
});

/** One of the controller's own effects. Older files have no color of their own for a still light. */
const stored: typeof storedNow = {
  read: (json) => {
    const source = map(json);
    // These are still the keys of the file, as `fields` renames them only while reading. A null
    // `static_color` falls back too.
    return storedNow.read({
      ...source,
      static_color: source.static_color ?? source.primary_color,
    });
  },
  write: storedNow.write,
};
type LumetEffectParams = ValueOf<typeof stored>;

const BEATS_PER_SECOND = 8;

const builtIn = matrixEffects.flatMap(({ effects }) => effects);

/** Steps a second; controllers know ten speeds. */
function paceOf(speed: number): number {
  // The clamp keeps the divisor between 1 and 10: speed 0 gives 40 / 10 = 4 steps, 0.5 gives 40 /
  // 6, about 6.7, and 1 gives 40.
  return 40 / (11 - Math.min(10, Math.max(1, Math.round(speed * 10))));
}

/** A layer that shows what the controller has built in. */
const begin: Begin<LumetEffectParams> = (parameters, stage) => {
  const { lfxModeType, lfxModeId, gradient, useDefaultGradient, direction, speed } = parameters;
  const isSolid = lfxModeType === 'solidColor';
  // A still light is found by its mode alone, whatever number the file holds.
  const effect = builtIn.find(
    ({ mode, number }) => mode === lfxModeType && (isSolid || number === lfxModeId),
  );
  // An empty gradient counts as none, so the effect's own palette is spread evenly instead.
  const chosen = useDefaultGradient || gradient.length === 0 ? undefined : gradient;
  const draw = builtInEffect(
    {
      name: effect?.name ?? '',
      isMusic: lfxModeType === 'rhythm',
      direction,
      colors: isSolid
        ? [parameters.staticColor]
        : [parameters.primaryColor, parameters.secondaryColor],
      stops: chosen ?? evenStops(effect?.palette ?? []),
    },
    stage,
  );
  const stepsPerFrame = paceOf(speed) / FRAMES_PER_SECOND;
  return (pixels, frame) => {
    // Follows the frames alone: `speed` doesn't change the beat of the simulated music.
    const beat = (frame * BEATS_PER_SECOND) / FRAMES_PER_SECOND;
    draw(pixels, frame * stepsPerFrame, stage.spectrum() ?? simulatedSpectrum(beat));
  };
};

export const lumetEffect = kind({
  stored,
  first: {
    speed: 0.5,
    lfxModeType: 'regular',
    lfxModeId: 1,
    staticColor: 0xffff0000,
    primaryColor: 0xfff00000,
    secondaryColor: 0xf00ff000,
    gradient: [],
    useDefaultGradient: false,
    direction: 'forward',
  },
  begin,
});
