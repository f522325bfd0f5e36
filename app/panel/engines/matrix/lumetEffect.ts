/*
 * Turns the parameters of a layer into a drawing function for one of the effects that controllers
 * have built in. The effect is looked up and prepared once; after that, each frame only passes on
 * its step and the sound.
 */
import { simulatedSpectrum } from '../../../base/simulatedSpectrum';
import { matrixEffects } from '../../../device/families/matrixEffects';
import type { LumetEffectParams } from '../../documents/parameters';
import { FRAMES_PER_SECOND, type Kind } from '../Kind';
import { builtInEffect } from './builtInEffect';
import { evenStops } from './Scene';

const BEATS_PER_SECOND = 8;

const builtIn = matrixEffects.flatMap(({ effects }) => effects);

/** Steps a second; controllers know ten speeds. */
function paceOf(speed: number): number {
  // A speed of 0.1 or less gives 4 steps a second, 0.5 about 6.7, and 1 gives 40.
  return 40 / (11 - Math.min(10, Math.max(1, Math.round(speed * 10))));
}

/** A layer that shows what the controller has built in. */
export const lumetEffect: Kind<LumetEffectParams> = (parameters, stage) => {
  const { lfxModeType, lfxModeId, gradient, useDefaultGradient, direction, speed } = parameters;
  const isSolid = lfxModeType === 'solidColor';
  // For a solid color the mode is enough; its number is ignored.
  const effect = builtIn.find(
    ({ mode, number }) => mode === lfxModeType && (isSolid || number === lfxModeId),
  );
  // An empty gradient counts as none, so the effect's own palette takes its place.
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
    const beat = (frame * BEATS_PER_SECOND) / FRAMES_PER_SECOND;
    // Without a spectrum from the stage, a simulated one with eight beats a second stands in.
    draw(pixels, frame * stepsPerFrame, stage.spectrum() ?? simulatedSpectrum(beat));
  };
};
