import { newestWins } from '../../base/newestWins';
import { getLightsConfigData } from '../../device/operations/lightsConfig';
import type { DeviceController } from '../../device/session/DeviceController';
import { previewRecScene } from '../../device/session/recordedScenes';
import { type MatrixEffect, renderedEffect } from './matrixEffect';

/** The page that shows something on each matrix. */
const shownBy = new WeakMap<DeviceController, MatrixPreview>();

/**
 * A packet that gets lost costs the whole picture, and the next one, too: the matrix takes its beginning
 * for the rest of the first.
 */
const MOST_TRIES = 4;

/**
 * Shows on a matrix what somebody is still drawing. While one picture is on its way, only the newest
 * waits.
 */
export class MatrixPreview {
  readonly #controller: DeviceController;
  #isOn = false;
  /** The matrix shows something of ours. */
  #isUsed = false;
  readonly #send = newestWins(async (effect: MatrixEffect | undefined) => {
    for (let tries = 1; effect && this.#isOn; tries += 1) {
      this.#isUsed = true;
      try {
        await previewRecScene(this.#controller, renderedEffect(effect));
        return;
      } catch (error) {
        if (tries === MOST_TRIES || !this.#controller.device.isConnected) throw error;
      }
    }
  });

  constructor(controller: DeviceController) {
    this.#controller = controller;
  }

  /** Rejects when the matrix hasn't got it. */
  show(effect: MatrixEffect): Promise<void> {
    this.#isOn = true;
    shownBy.set(this.#controller, this);
    return this.#send(effect);
  }

  /** The matrix plays again what it played before. What still waits is dropped. */
  async end(): Promise<void> {
    this.#isOn = false;
    // Resolves when the picture that is on its way has arrived.
    await this.#send(undefined).catch(() => undefined);
    if (this.#isOn || !this.#isUsed) return;
    this.#isUsed = false;
    // The next page shows something already.
    if (shownBy.get(this.#controller) !== this) return;
    const { device, operations } = this.#controller;
    const { lfx, lfxLoopMode, lfxDurationInLoop } = getLightsConfigData(device.config);
    await Promise.all([
      operations.setLfxMode(lfx.modeType, lfx.modeId),
      lfxLoopMode !== 'single' && operations.setLfxLoopMode(lfxLoopMode, lfxDurationInLoop),
    ]);
  }
}
