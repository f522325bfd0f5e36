import { logDebug } from '../../base/log';
import { listenersOf, runOnTarget } from '../../device/session/DeviceTarget';
import type { LentLights } from '../../platform/LentLights';
import type { Spectrum } from '../../platform/Sound';
import type { Light } from '../Light';

/** From here on, a band is heard. */
const AUDIBLE = 10;

export const isAudible = (spectrum: Spectrum): boolean =>
  spectrum.some((level) => level >= AUDIBLE);

const tellFailure = (error: unknown) => logDebug('SpectrumSender', error);

/**
 * Has a light follow the sound of this phone. It would flicker between two phones, so it follows the one that
 * began last, and the other one again when that has ended.
 */
export class SpectrumSender {
  readonly #light: Light;
  readonly #lentLights: LentLights;
  /** By the name under which a light's ear is lent, whether it follows this phone or another. */
  readonly #isHeard = new Map<string, boolean>();

  constructor(light: Light, lentLights: LentLights) {
    this.#light = light;
    this.#lentLights = lentLights;
  }

  /** Nobody misses one that doesn't arrive: the next is on its way. */
  send(spectrum: Spectrum): void {
    if (!isAudible(spectrum)) return;
    const { target, key } = this.#light;
    for (const controller of listenersOf(target)) {
      const { link, code } = controller.device;
      if (link !== 'ready' || !this.#isHeardBy(`${code} sound ${key}`)) continue;
      const listener = { kind: 'single', controller, ...(target.at && { at: target.at }) } as const;
      runOnTarget(listener, (device) => device.sendSpectrum(spectrum)).catch(tellFailure);
    }
  }

  /** For now, this phone has nothing more to hear. */
  end(): void {
    for (const [ear, isHeard] of this.#isHeard) {
      if (isHeard && !this.#isTaken(ear)) this.#lentLights.giveBack(ear).catch(tellFailure);
    }
    this.#isHeard.clear();
  }

  #isHeardBy(ear: string): boolean {
    const isTaken = this.#isTaken(ear);
    const wasHeard = this.#isHeard.get(ear);
    const begins = wasHeard === undefined || (!wasHeard && !isTaken);
    if (begins) this.#lentLights.borrow(ear, '').catch(tellFailure);
    this.#isHeard.set(ear, begins || !isTaken);
    return begins || !isTaken;
  }

  #isTaken(ear: string): boolean {
    return this.#lentLights.all.get(ear)?.isTaken === true;
  }
}
