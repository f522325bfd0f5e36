import { when } from 'mobx';
import type { Light } from './Light';

/** After that, somebody else may have set the light, and would find it changed. */
const RETURN_MS = 60_000;

/** Puts right what a light shows: at once, or when it is back, if it is away for a moment. */
export function whenBack(light: Light, work: () => void): void {
  when(() => light.link === 'connected', work, { timeout: RETURN_MS, onError: () => undefined });
}
