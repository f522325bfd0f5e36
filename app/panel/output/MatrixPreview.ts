import { clamp } from '../../base/interpolation';
import { logDebug } from '../../base/log';
import { madeOnce } from '../../base/madeOnce';
import { newestWins } from '../../base/newestWins';
import { TimeoutException } from '../../base/waiting';
import { inPieces } from '../../device/link/pieces';
import { linkFacts } from '../../device/linkFacts';
import type { DeviceController } from '../../device/session/DeviceController';
import { previewRecScene, type RenderedEffect } from '../../device/session/recordedScenes';
import type { SharedLocks } from '../../platform/SharedLocks';
import { borrowMatrix, giveLightBack, lentOf } from './borrowedLight';
import { type MatrixEffect, renderedEffect } from './matrixEffect';
import { shortEffect } from './shortEffect';

/**
 * How long each try waits for a piece to be taken. Over a network, a piece that gets lost costs the whole
 * picture, and somebody looks on: it begins anew at once, and has more patience each time in case the
 * matrix is only slow.
 */
const patienceMs = {
  network: [400, 400, 400, 700, 700, 1000, 2000, 4000],
  radio: [4000, 4000],
};

/** After letting go of a slider, people may have to wait for two previews: the one on its way, and the last. */
const LONGEST_MS = 450;

/** In bytes. Some effects begin anew only after minutes: of those, the first 27 seconds or more have room. */
const LARGEST_WHOLE = 2 * 1024 * 1024;

/** Where packets get lost, a shortened effect is better than none. */
const WHOLE_PATIENCE_MS = [400, 400];

const PIECE_LENGTH = 1024;
const SLOWEST = 4;

/** Bytes in a millisecond. */
const usualPace = { network: 150, radio: 20 };

/**
 * How many bytes a matrix takes in a millisecond: at first a guess, then what the last ones have shown. Where
 * packets get lost, only small ones arrive.
 */
const paceOf = madeOnce((_: DeviceController) => ({ ...usualPace }));

/**
 * What the network and the matrix need for all pieces, without the phone's own work. A busy phone hears of some
 * answers late, so that the usual one stands for all.
 */
function linkMs(waits: readonly number[]): number {
  const usual = waits.toSorted((one, other) => one - other)[Math.floor(waits.length / 2)] ?? 0;
  return usual * waits.length;
}

/** Nobody waits for the rest of what isn't wanted any more. */
function sentWhile(isWanted: () => boolean, { data, length }: RenderedEffect): RenderedEffect {
  async function* wanted() {
    for await (const piece of inPieces(data, PIECE_LENGTH)) {
      if (!isWanted()) throw new Error('No longer wanted');
      yield piece;
    }
  }
  return { data: wanted(), length };
}

/** `isLast`: nothing newer waits. */
type Sending = (isLast: () => boolean) => Promise<void>;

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
  readonly #run = newestWins((send: Sending, isLast) => send(isLast));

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
    return this.#run(async (isLast) => {
      const isShortened = await this.#send(effect, isNewest);
      if (!isShortened || !isLast()) return;
      // Nobody waits for the rest.
      this.#run((isStillLast) =>
        this.#sendWhole(effect, () => this.#isOn && isNewest() && isStillLast()),
      ).catch(() => undefined);
    });
  }

  /** For people who have stopped changing an effect: until then, they have seen what could be sent quickly. */
  async #sendWhole(effect: MatrixEffect, isWanted: () => boolean): Promise<void> {
    const whole = shortEffect(effect, LARGEST_WHOLE);
    for (const timeoutMs of WHOLE_PATIENCE_MS) {
      if (!isWanted() || !this.#isOurs) return;
      try {
        const sent = sentWhile(isWanted, renderedEffect(whole));
        await previewRecScene(this.#controller, sent, { timeoutMs });
        return;
      } catch (error) {
        logDebug('MatrixPreview', `not sent as a whole: ${error}`);
      }
    }
  }

  /** Another phone may have drawn on it meanwhile, and given it back. */
  get #isOurs(): boolean {
    return this.#locks.all.get(this.#controller.device.code)?.isTaken === false;
  }

  /** Gives whether the matrix has got only a part, and can get the rest. */
  async #send(effect: MatrixEffect, isNewest: () => boolean): Promise<boolean> {
    const { device } = this.#controller;
    const losesPackets = device.linkKind && linkFacts[device.linkKind].resendMs !== undefined;
    const way = losesPackets ? 'network' : 'radio';
    const pace = paceOf(this.#controller);
    let failure: unknown;
    for (const timeoutMs of patienceMs[way]) {
      if (!this.#isOn || !isNewest()) return false;
      if (!this.#isUsed || !this.#isOurs) await borrowMatrix(this.#controller, this.#locks);
      this.#isUsed = true;
      try {
        const room = pace[way] * LONGEST_MS;
        const shown = shortEffect(effect, room);
        const rendered = renderedEffect(shown);
        const startedAt = performance.now();
        const mayFinish = () => this.#isOn && (rendered.length <= room || isNewest());
        // Over a radio, a matrix would take what comes next for the rest of it.
        const sent = way === 'network' ? sentWhile(mayFinish, rendered) : rendered;
        const waits: number[] = [];
        const onAnswer = (waitedMs: number) => void waits.push(waitedMs);
        await previewRecScene(this.#controller, sent, { timeoutMs, onAnswer });
        const tookMs = performance.now() - startedAt;
        // A short one spends most of its time on greetings.
        if (tookMs > LONGEST_MS || rendered.length > room / 2) {
          // However slow the phone is, people want to see all that a usual network carries.
          const carried = way === 'network' ? rendered.length / linkMs(waits) : 0;
          const now = Math.max(rendered.length / tookMs, Math.min(usualPace[way], carried));
          pace[way] = clamp(now, SLOWEST, 2 * pace[way]);
        }
        // Nothing that is on its way over a radio can be given up for something newer.
        return shown !== effect && way === 'network';
      } catch (error) {
        if (!this.#isOn || !isNewest()) return false;
        failure = error;
        if (!(error instanceof TimeoutException && device.isConnected)) break;
        pace[way] = Math.max(SLOWEST, pace[way] / 2);
      }
    }
    throw failure;
  }

  /** The matrix plays again what it played before. What still waits or is on its way is dropped. */
  async end(): Promise<void> {
    this.#isOn = false;
    // Resolves when nothing is on its way.
    await this.#run(async () => undefined).catch(() => undefined);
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
