import { newestWins } from '../../base/newestWins';
import { TimeoutException } from '../../base/waiting';
import { linkFacts } from '../../device/linkFacts';
import type { DeviceController } from '../../device/session/DeviceController';
import { previewRecScene } from '../../device/session/recordedScenes';
import type { SharedLocks } from '../../platform/SharedLocks';
import { borrowMatrix, giveLightBack, lentOf } from './borrowedLight';
import { type MatrixEffect, renderedEffect } from './matrixEffect';

/**
 * How long each try waits for a piece to be taken. Over a network, a piece that gets lost costs the whole
 * picture, and somebody looks on: it begins anew at once, and has more patience each time in case the
 * matrix is only slow.
 */
const patienceMs = {
  network: [400, 400, 400, 700, 700, 1000, 2000, 4000],
  radio: [4000, 4000],
};

interface Next {
  effect: MatrixEffect;
  isNewest: () => boolean;
}

/**
 * Shows on a matrix what somebody is still drawing. While one picture is on its way, only the newest
 * waits.
 */
export class MatrixPreview {
  readonly #controller: DeviceController;
  readonly #locks: SharedLocks;
  #isOn = false;
  /** The matrix shows something of ours. */
  #isUsed = false;
  readonly #send = newestWins(async (next: Next | undefined) => {
    if (next) await this.#bring(next);
  });

  constructor(controller: DeviceController, locks: SharedLocks) {
    this.#controller = controller;
    this.#locks = locks;
  }

  /**
   * Rejects when the matrix hasn't got it. What gets lost isn't sent again once there is something newer,
   * of which the caller may know before.
   */
  show(effect: MatrixEffect, isNewest = () => true): Promise<void> {
    this.#isOn = true;
    lentOf(this.#controller).to = this;
    return this.#send({ effect, isNewest });
  }

  async #bring({ effect, isNewest }: Next): Promise<void> {
    const { device } = this.#controller;
    const losesPackets = device.linkKind && linkFacts[device.linkKind].resendMs !== undefined;
    let failure: unknown;
    for (const timeoutMs of patienceMs[losesPackets ? 'network' : 'radio']) {
      if (!this.#isOn || !isNewest()) return;
      // Another phone may have drawn on it meanwhile, and given it back.
      const isOurs = this.#locks.all.get(device.code)?.isTaken === false;
      if (!this.#isUsed || !isOurs) await borrowMatrix(this.#controller, this.#locks);
      this.#isUsed = true;
      try {
        await previewRecScene(this.#controller, renderedEffect(effect), timeoutMs);
        return;
      } catch (error) {
        failure = error;
        if (!(error instanceof TimeoutException && device.isConnected)) break;
      }
    }
    throw failure;
  }

  /** The matrix plays again what it played before. What still waits is dropped. */
  async end(): Promise<void> {
    this.#isOn = false;
    // Resolves when the picture that is on its way has arrived.
    await this.#send(undefined).catch(() => undefined);
    if (this.#isOn || !this.#isUsed) return;
    this.#isUsed = false;
    const lent = lentOf(this.#controller);
    await lent.switching.run(async () => {
      // The next page shows something already.
      if (lent.to !== this) return;
      lent.to = undefined;
      await giveLightBack(this.#controller, this.#locks);
    });
  }
}
