import { Emitter } from '../../../base/Emitter';
import { logDebug, logError } from '../../../base/log';
import { pause } from '../../../base/waiting';
import type { Bluetooth } from '../../../platform/Bluetooth';
import type {
  FirmwareJob,
  FirmwareJobEnd,
  FirmwareJobState,
  FirmwareWriter,
} from '../../../platform/FirmwareWriter';
import { BleTransport, MissingServiceException } from '../transports/BleTransport';
import { type LoaderKeys, MissingKeyException } from './LoaderKeys';
import { LoaderRefusalException } from './LoaderLink';
import { planWriting, type WritingPlan } from './planWriting';

const TAG = 'FirmwareJobs';

/** For each step of connecting: a light that has just restarted takes a while. */
const STEP_MS = 20_000;
const RETRY_MS = 3000;
/** Before that, a light that becomes its loader may still be what it was. */
const RESTART_MS = 1000;
/** A light that hasn't been heard for so long has no power, or has been carried away. */
const PATIENCE_MS = 3 * 60_000;
/** So many links may end without bringing the image any further. */
const MOST_LINKS = 10;
const MOST_REFUSALS = 3;

/** Writes firmware over the radio, and goes on or begins anew whenever a link breaks. */
export class FirmwareJobs implements FirmwareWriter {
  readonly #bluetooth: Bluetooth;
  readonly #keys: LoaderKeys;
  readonly #states = new Map<string, FirmwareJobState>();
  readonly #changes = new Emitter<FirmwareJobState>();
  readonly #running = new Map<string, Promise<void>>();

  constructor(bluetooth: Bluetooth, keys: LoaderKeys) {
    this.#bluetooth = bluetooth;
    this.#keys = keys;
  }

  async start(job: FirmwareJob): Promise<void> {
    const { device, deviceId } = job;
    if (this.isWritingTo(deviceId)) return;
    this.#states.set(device, { device, isAway: false });
    const run = this.#run(job).then((end) => {
      this.#running.delete(deviceId);
      this.#tell(device, { isAway: false, end });
    });
    this.#running.set(deviceId, run);
  }

  async states(): Promise<FirmwareJobState[]> {
    return [...this.#states.values()];
  }

  readonly onState = this.#changes.on.bind(this.#changes);

  /** Nobody else may use the controller's link then, nor end it. */
  isWritingTo(deviceId: string): boolean {
    return this.#running.has(deviceId);
  }

  get isWriting(): boolean {
    return this.#running.size > 0;
  }

  /** Resolves when no controller is left in the middle of its firmware. */
  async settled(): Promise<void> {
    // A job may begin while others are waited for.
    while (this.isWriting) await Promise.all(this.#running.values());
  }

  async #run({ device, deviceId, ...image }: FirmwareJob): Promise<FirmwareJobEnd> {
    let plan: WritingPlan;
    try {
      plan = planWriting(image, this.#keys);
    } catch (error) {
      logError(TAG, error);
      return error instanceof MissingKeyException ? 'noKey' : 'damaged';
    }
    let links = 0;
    let furthest = 0;
    let refusals = 0;
    let heardAt = performance.now();
    while (links < MOST_LINKS && performance.now() - heardAt < PATIENCE_MS) {
      const outcome = await this.#attempt(plan, device, deviceId);
      if (outcome === 'written') return outcome;
      if (outcome === 'refused') refusals += 1;
      if (refusals === MOST_REFUSALS) return 'refused';
      if (outcome !== 'notHeard') {
        const { written = 0 } = this.#states.get(device) ?? {};
        links = written > furthest ? 0 : links + 1;
        furthest = Math.max(furthest, written);
        heardAt = performance.now();
      }
      const isExpected = outcome === 'restarted';
      this.#tell(device, { isAway: !isExpected });
      await pause(isExpected ? RESTART_MS : RETRY_MS);
    }
    return 'gone';
  }

  /** Leaves the controller free for others. */
  async #attempt({ profile, write }: WritingPlan, device: string, deviceId: string) {
    const link = new BleTransport(this.#bluetooth, deviceId, profile);
    try {
      await link.open(STEP_MS);
      this.#tell(device, { isAway: false });
      return await write(link, (sent, total) => this.#tell(device, { written: sent / total }));
    } catch (error) {
      logDebug(TAG, `${device}: ${error}`);
      const isRefusal =
        error instanceof LoaderRefusalException || error instanceof MissingServiceException;
      if (isRefusal) return 'refused';
      return link.mtu === undefined ? 'notHeard' : 'broken';
    } finally {
      await link.close();
    }
  }

  #tell(device: string, news: Partial<FirmwareJobState>): void {
    const state = { device, isAway: false, ...this.#states.get(device), ...news };
    this.#states.set(device, state);
    this.#changes.emit(state);
  }
}
