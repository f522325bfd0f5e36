import { simulatedSpectrum } from '../../../base/simulatedSpectrum';

const BEATS_PER_SECOND = 8;
/** Then it has become quiet. */
const FADED_MS = 300;

let heard = { spectrum: simulatedSpectrum(0), at: Number.NEGATIVE_INFINITY };

/** Has pictures of lights follow the sound that the lights themselves follow. */
export function hearSound(spectrum: readonly number[]): void {
  heard = { spectrum, at: performance.now() };
}

/** Nothing while it is quiet. */
export const heardSpectrum = (): readonly number[] | undefined =>
  performance.now() - heard.at < FADED_MS ? heard.spectrum : undefined;

/** Without a sound there is still to be seen what a light makes of one. `time` counts seconds. */
export const shownSpectrum = (time: number): readonly number[] =>
  heardSpectrum() ?? simulatedSpectrum(time * BEATS_PER_SECOND);
