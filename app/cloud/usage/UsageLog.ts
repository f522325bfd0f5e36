/*
 * Collects usage events, seals each for the configured public key and uploads them together once
 * enough have gathered, enough time has passed or one is urgent. `track` starts the work without
 * waiting for it: `#take` seals and stores the event, drops the oldest beyond the limit and may
 * call `#upload`. The queue exists twice, as `#pending` in memory and as a table that outlasts a
 * restart; `#forget` removes from both. Call `load` before the first `track`, because it replaces
 * the list in memory.
 */
import { sha256 } from '@noble/hashes/sha2.js';
import { hexOf } from '../../base/digits';
import { nothing } from '../../base/json';
import { logDebug, logError } from '../../base/log';
import { randomUuid } from '../../base/randomUuid';
import type { KeyStore } from '../../platform/KeyStore';
import { type Preferences, preference } from '../../shell/preferences';
import type { UsageRecord, UsageTracker } from '../../shell/usage';
import type { LocalStore } from '../../store/LocalStore';
import { type QueuedUsageEvent, usageEventTable } from '../../store/tables/usageEvents';
import type { AccountStore } from '../AccountStore';
import type { CloudClient } from '../CloudClient';
import type { CloudConfig } from '../CloudConfig';
import { CloudCode } from '../CloudResponse';

const EVENTS_FOR_UPLOAD = 35;
const LONGEST_WAIT_MS = 30 * 60_000;
/** After a batch that wasn't taken; twice as long after each further one. */
const RETRY_MS = 60_000;
const RECEIVE_TIMEOUT_MS = 15_000;
/** Databases take only so many values at once. */
const MOST_REMOVED = 500;
/** A phone that never meets the cloud forgets the oldest. */
const MOST_QUEUED = 1000;
/** The phone tells web pages nothing that stays the same. */
const DEVICE_ID = 'none';

/** Sends what the app's parts record of its use, sealed and in batches. */
export class UsageLog implements UsageTracker {
  readonly #config: NonNullable<CloudConfig['usageLog']>;
  readonly #keyStore: KeyStore;
  readonly #cloud: CloudClient;
  readonly #account: AccountStore;
  readonly #store: LocalStore;
  readonly #lastUpload;
  #pending: QueuedUsageEvent[] = [];
  #isUploading = false;
  /**
   * Counts unsuccessful answers since the last success, in memory alone, so a restart begins at 0.
   */
  #refusals = 0;

  constructor(
    config: NonNullable<CloudConfig['usageLog']>,
    keyStore: KeyStore,
    cloud: CloudClient,
    account: AccountStore,
    store: LocalStore,
    preferences: Preferences,
  ) {
    this.#config = config;
    this.#keyStore = keyStore;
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
    // The random part keeps two equal events of the same moment apart, which matters because
    // events are removed by this id.
    const origin = [uid, DEVICE_ID, eventName, time, randomUuid()].join('_');
    const trackId = hexOf(sha256(new TextEncoder().encode(origin)));
    const json = { trackId, eventName, eventTime: time, eventProperties: parameters };
    const sealed = await this.#keyStore.seal(this.#config.publicKey, JSON.stringify(json));
    const event = { trackId, sealedEvent: sealed.text, sealedKey: sealed.key };
    this.#pending.push(event);
    await this.#store.table(usageEventTable).insert(event);
    // With 1001 events this takes the first; up to 1000 the slice is empty and nothing is removed.
    await this.#forget(this.#pending.slice(0, -MOST_QUEUED));
    // Nothing is awaited between this check and setting the flag in `#upload`, so two uploads
    // can't start together. An event that comes during an upload stays in the queue, even an
    // urgent one.
    if (!this.#isUploading && (urgent || this.#isDue())) await this.#upload();
  }

  #isDue(): boolean {
    const waited = Date.now() - this.#lastUpload.get();
    // Checked before the refusals, so however many there were, half an hour is the longest rest.
    // Without a stored time the last upload counts as 0, which makes the very first event due.
    if (waited >= LONGEST_WAIT_MS) return true;
    // One refusal asks for 60 seconds of rest, two for 120, three for 240.
    const isRested = this.#refusals === 0 || waited >= RETRY_MS * 2 ** (this.#refusals - 1);
    return this.#pending.length >= EVENTS_FOR_UPLOAD && isRested;
  }

  async #upload(): Promise<void> {
    this.#isUploading = true;
    try {
      // A copy, as further events may join the queue while the cloud answers; just those that were
      // sent are forgotten.
      const batch = [...this.#pending];
      const ets = batch.map(({ trackId, sealedEvent, sealedKey }) => ({
        tid: trackId,
        eld: sealedEvent,
        ec: sealedKey,
      }));
      // In the app's name: who uses it is none of the log's business.
      const { code } = await this.#cloud.askAsApp({
        url: `${this.#config.address}/post`,
        body: { aid: DEVICE_ID, ets },
        read: nothing,
        receiveTimeoutMs: RECEIVE_TIMEOUT_MS,
      });
      this.#refusals = code === CloudCode.success ? 0 : this.#refusals + 1;
      if (code === CloudCode.success) await this.#forget(batch);
    } finally {
      this.#isUploading = false;
      // A failed try counts as well; otherwise an overdue upload would be tried again with each
      // further event.
      await this.#lastUpload.set(Date.now());
    }
  }

  async #forget(events: readonly QueuedUsageEvent[]): Promise<void> {
    if (events.length === 0) return;
    const trackIds = new Set(events.map(({ trackId }) => trackId));
    // By id and not by position, since the list may have changed in the meantime.
    this.#pending = this.#pending.filter(({ trackId }) => !trackIds.has(trackId));
    const table = this.#store.table(usageEventTable);
    for (let first = 0; first < events.length; first += MOST_REMOVED) {
      const some = events.slice(first, first + MOST_REMOVED);
      await table.remove({ trackId: some.map(({ trackId }) => trackId) });
    }
  }
}
