import { when } from 'mobx';
import type { Light } from './Light';

/** Later, others may have done something with the light. */
const RETURN_MS = 60_000;

/** Puts right what a light shows: at once, or when it is back, if it is away for a moment. */
export function whenBack(light: Light, work: () => void): void {
  when(() => light.link === 'connected', work, { timeout: RETURN_MS, onError: () => undefined });
}
