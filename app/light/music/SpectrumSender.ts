import { logDebug } from '../../base/log';
import { ProblemLog } from '../../base/ProblemLog';
import type { DeviceController } from '../../device/session/DeviceController';
import { listenersOf, runOnTarget } from '../../device/session/DeviceTarget';
import type { SharedLocks } from '../../platform/SharedLocks';
import type { Spectrum } from '../../platform/Sound';
import type { Light } from '../Light';

/** From here on, a band is heard. */
const AUDIBLE = 10;

export const isAudible = (spectrum: Spectrum): boolean =>
  spectrum.some((level) => level >= AUDIBLE);

const TAG = 'SpectrumSender';

const tellFailure = (error: unknown) => logDebug(TAG, error);

/**
 * Has a light follow the sound of this phone. With two phones at once, the light would flicker, so it follows the one
 * that began last. When that has ended, it follows the other again.
 */
export class SpectrumSender {
  readonly #light: Light;
  readonly #locks: SharedLocks;
  /** By the lock of a light's ear, whether it follows this phone or another. */
  readonly #isHeard = new Map<string, boolean>();
  readonly #problems = new ProblemLog(TAG);

  constructor(light: Light, locks: SharedLocks) {
    this.#light = light;
    this.#locks = locks;
  }

  /** Observable: the light follows another phone. Of several lights, none is left that could follow this one. */
  get isLightTaken(): boolean {
    const isTaken = (controller: DeviceController) => this.#isTaken(this.#ear(controller));
    return listenersOf(this.#light.target).some(isTaken) && this.#listeners.every(isTaken);
  }

  /**
   * To be called when this phone is about to hear something. Lights that follow nobody are taken at once: otherwise
   * other phones would begin to listen, too, as soon as they learn what was chosen here. Lights that follow another
   * phone are taken with the first sound.
   */
  begin(): void {
    const ears = this.#listeners.map((controller) => this.#ear(controller));
    for (const ear of ears) if (!this.#isTaken(ear)) this.#isHeardBy(ear);
  }

  /** Nobody misses one that doesn't arrive: the next is on its way. */
  send(spectrum: Spectrum): void {
    if (!isAudible(spectrum)) return;
    const { target } = this.#light;
    for (const controller of this.#listeners) {
      if (!this.#isHeardBy(this.#ear(controller))) continue;
      const listener = { kind: 'single', controller, ...(target.at && { at: target.at }) } as const;
      runOnTarget(listener, (device) => device.sendSpectrum(spectrum)).catch((error) =>
        this.#problems.failed(`sound not sent: ${error}`),
      );
    }
  }

  /** For now, this phone has nothing more to hear. */
  end(): void {
    for (const [ear, isHeard] of this.#isHeard) {
      if (isHeard && !this.#isTaken(ear)) this.#locks.release(ear).catch(tellFailure);
    }
    this.#isHeard.clear();
  }

  get #listeners(): readonly DeviceController[] {
    return listenersOf(this.#light.target).filter(
      ({ device }) => device.link === 'ready' && device.linkFacts?.carriesSound,
    );
  }

  #ear({ device }: DeviceController): string {
    return `${device.code} sound ${this.#light.key}`;
  }

  #isHeardBy(ear: string): boolean {
    const isTaken = this.#isTaken(ear);
    const wasHeard = this.#isHeard.get(ear);
    const begins = wasHeard === undefined || (!wasHeard && !isTaken);
    if (begins) this.#locks.take(ear).catch(tellFailure);
    this.#isHeard.set(ear, begins || !isTaken);
    return begins || !isTaken;
  }

  #isTaken(ear: string): boolean {
    return this.#locks.all.get(ear)?.isTaken === true;
  }
}
