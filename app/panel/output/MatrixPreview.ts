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

/** In bytes: some effects begin anew only after minutes, and nobody looks on for so long. */
const LARGEST_WHOLE = 2 * 1024 * 1024;

/** Where packets get lost, what has been shortened is better than nothing. */
const TRIES_FOR_REST = 2;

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

interface Next {
  effect: MatrixEffect;
  isNewest: () => boolean;
  turn: number;
  /** Nobody changes it for now, and all of it may take its time. */
  isWhole?: boolean;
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
  /** Grows with everything that somebody wants to see. */
  #turn = 0;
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
    this.#turn += 1;
    lentOf(this.#controller).to = this;
    return this.#send({ effect, isNewest, turn: this.#turn });
  }

  /** Sends all of an effect that was shortened while people were changing it, once they have stopped. */
  #complete({ effect, isNewest, turn }: Next): void {
    const isWanted = () => this.#isOn && this.#turn === turn && isNewest();
    if (!isWanted() || renderedEffect(effect).length > LARGEST_WHOLE) return;
    this.#send({ effect, isNewest: isWanted, turn, isWhole: true }).catch((error) =>
      logDebug('MatrixPreview', `not completed: ${error}`),
    );
  }

  async #bring(next: Next): Promise<void> {
    const { effect, isNewest, isWhole = false } = next;
    const { device } = this.#controller;
    const losesPackets = device.linkKind && linkFacts[device.linkKind].resendMs !== undefined;
    const way = losesPackets ? 'network' : 'radio';
    const pace = paceOf(this.#controller);
    let failure: unknown;
    const tries = patienceMs[way].slice(0, isWhole ? TRIES_FOR_REST : undefined);
    for (const timeoutMs of tries) {
      if (!this.#isOn || !isNewest()) return;
      // Another phone may have drawn on it meanwhile, and given it back.
      const isOurs = this.#locks.all.get(device.code)?.isTaken === false;
      if (!this.#isUsed || !isOurs) await borrowMatrix(this.#controller, this.#locks);
      this.#isUsed = true;
      try {
        const room = pace[way] * LONGEST_MS;
        const shown = isWhole ? effect : shortEffect(effect, room);
        const rendered = renderedEffect(shown);
        const startedAt = performance.now();
        const mayFinish = () => this.#isOn && ((!isWhole && rendered.length <= room) || isNewest());
        // Over a radio, a matrix would take what comes next for the rest of it.
        const sent = way === 'network' ? sentWhile(mayFinish, rendered) : rendered;
        const waits: number[] = [];
        const onAnswer = (waitedMs: number) => void waits.push(waitedMs);
        await previewRecScene(this.#controller, sent, { timeoutMs, onAnswer });
        const tookMs = performance.now() - startedAt;
        if (isWhole) return;
        // Nothing that is on its way over a radio can be given up for something newer.
        if (shown !== effect && way === 'network') queueMicrotask(() => this.#complete(next));
        // A short one spends most of its time on greetings.
        if (tookMs > LONGEST_MS || rendered.length > room / 2) {
          // However slow the phone is, people want to see all that a usual network carries.
          const carried = way === 'network' ? rendered.length / linkMs(waits) : 0;
          const now = Math.max(rendered.length / tookMs, Math.min(usualPace[way], carried));
          pace[way] = clamp(now, SLOWEST, 2 * pace[way]);
        }
        return;
      } catch (error) {
        if (!this.#isOn || !isNewest()) return;
        failure = error;
        if (!(error instanceof TimeoutException && device.isConnected)) break;
        if (!isWhole) pace[way] = Math.max(SLOWEST, pace[way] / 2);
      }
    }
    throw failure;
  }

  /** The matrix plays again what it played before. What still waits or is on its way is dropped. */
  async end(): Promise<void> {
    this.#isOn = false;
    // Resolves when nothing is on its way.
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
