import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import { randomUuid } from '../../base/randomUuid';
import { logDebug, logError } from '../../shell/log';
import { type Preferences, preference } from '../../shell/preferences';
import type { UsageRecord, UsageTracker } from '../../shell/usage';
import type { LocalStore } from '../../store/LocalStore';
import { type QueuedUsageEvent, usageEventTable } from '../../store/tables/usageEvents';
import type { AccountStore } from '../AccountStore';
import type { CloudClient } from '../CloudClient';
import type { CloudConfig } from '../CloudConfig';
import { CloudCode } from '../CloudResponse';
import { nothing } from '../json';
import { type PublicKey, readPublicKey } from './rsaEncrypt';
import { sealEvent } from './sealEvent';

const EVENTS_FOR_UPLOAD = 35;
const LONGEST_WAIT_MS = 30 * 60_000;
const RECEIVE_TIMEOUT_MS = 15_000;
/** A phone that never meets the cloud forgets the oldest. */
const MOST_QUEUED = 1000;
/** The phone tells web pages nothing that stays the same. */
const DEVICE_ID = 'none';

/** Sends what the app's parts record of its use, sealed and in batches. */
export class UsageLog implements UsageTracker {
  readonly #address: string;
  readonly #publicKey: PublicKey;
  readonly #cloud: CloudClient;
  readonly #account: AccountStore;
  readonly #store: LocalStore;
  readonly #lastUpload;
  #pending: QueuedUsageEvent[] = [];
  #isUploading = false;

  constructor(
    { address, publicKey }: NonNullable<CloudConfig['usageLog']>,
    cloud: CloudClient,
    account: AccountStore,
    store: LocalStore,
    preferences: Preferences,
  ) {
    this.#address = address;
    this.#publicKey = readPublicKey(publicKey);
    this.#cloud = cloud;
    this.#account = account;
    this.#store = store;
    this.#lastUpload = preference('global:els:last_time', 'integer', 0, preferences);
  }

  /** What earlier starts could not send. */
  async load(): Promise<void> {
    this.#pending = await this.#store.table(usageEventTable).list();
  }

  track(record: UsageRecord): void {
    this.#take(record).catch((error: unknown) => logError('UsageLog', error));
  }

  async #take({ area, name, parameters, time, urgent }: UsageRecord): Promise<void> {
    const eventName = `${area}:${name}`;
    logDebug('UsageLog', `track: ${eventName}`);
    const uid = this.#account.signedInUid ?? 'anonymous';
    const origin = [uid, DEVICE_ID, eventName, time, randomUuid()].join('_');
    const event = sealEvent(
      {
        trackId: bytesToHex(sha256(new TextEncoder().encode(origin))),
        eventName,
        eventTime: time,
        eventProperties: parameters,
      },
      this.#publicKey,
    );
    this.#pending.push(event);
    await this.#store.table(usageEventTable).insert(event);
    await this.#forget(this.#pending.slice(0, -MOST_QUEUED));
    if (!this.#isUploading && (urgent || this.#isDue())) await this.#upload();
  }

  #isDue(): boolean {
    const waited = Date.now() - this.#lastUpload.get();
    return this.#pending.length >= EVENTS_FOR_UPLOAD || waited >= LONGEST_WAIT_MS;
  }

  async #upload(): Promise<void> {
    this.#isUploading = true;
    try {
      const batch = [...this.#pending];
      const ets = batch.map(({ trackId, sealedEvent, sealedKey }) => ({
        tid: trackId,
        eld: sealedEvent,
        ec: sealedKey,
      }));
      const { code } = await this.#cloud.askAsUser({
        url: `${this.#address}/post`,
        body: { aid: DEVICE_ID, ets },
        read: nothing,
        receiveTimeoutMs: RECEIVE_TIMEOUT_MS,
      });
      if (code === CloudCode.success) await this.#forget(batch);
    } finally {
      this.#isUploading = false;
      await this.#lastUpload.set(Date.now());
    }
  }

  async #forget(events: readonly QueuedUsageEvent[]): Promise<void> {
    if (events.length === 0) return;
    const trackIds = new Set(events.map(({ trackId }) => trackId));
    this.#pending = this.#pending.filter(({ trackId }) => !trackIds.has(trackId));
    await this.#store.table(usageEventTable).remove({ trackId: [...trackIds] });
  }
}
