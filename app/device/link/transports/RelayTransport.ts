import { fromBase64, toBase64 } from '../../../base/base64';
import { Emitter } from '../../../base/Emitter';
import { text } from '../../../base/json';
import { logDebug, logError } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import { TimeoutException, within } from '../../../base/waiting';
import type { CloudClient } from '../../../cloud/CloudClient';
import { CloudCode, type CloudResponse } from '../../../cloud/CloudResponse';
import { CloudRefusalException, TavikException } from '../../command/DeviceExceptions';
import type { Transport } from './Transport';

/** The cloud takes one command at a time, whatever device it is for. */
const relayLock = new Mutex();
const LONGEST_WAIT_MS = 60_000;

/** Answers of the cloud that concern the device itself. */
const DEVICE_UNREACHABLE = 10006;
const DEVICE_REFUSED = 10007;
const DEVICE_OFFLINE = 10008;

const UNREADABLE_REPLY = 64;

/** For those who tell the user what happens far away. */
export interface RelayEvents {
  /** A command is on its way, which takes a while; called back when that is over. */
  onWaiting(): () => void;
  /** The light can't be had any more, or refuses. The cloud may say why. */
  onRefused(reason: string | undefined, isOutOfReach: boolean): void;
}

/** Commands that the cloud passes on to a controller elsewhere; its answer comes back with them. */
export class RelayTransport implements Transport {
  readonly kind = 'remote';
  readonly pauseMs = 0;
  /** The device's code. */
  readonly address: string;
  readonly #cloud: CloudClient;
  readonly #events: RelayEvents;
  readonly #packets = new Emitter<Uint8Array>();
  readonly #closings = new Emitter<Error | undefined>();
  #isOpen = false;
  /** Why the last command failed. The log has it once, however often the light is asked since. */
  #refusedFor: string | undefined;

  constructor(cloud: CloudClient, events: RelayEvents, deviceCode: string) {
    this.#cloud = cloud;
    this.#events = events;
    this.address = deviceCode;
  }

  async open(): Promise<void> {
    this.#isOpen = true;
  }

  async send(packets: readonly Uint8Array[]): Promise<void> {
    const bytes = packets.flatMap((packet) => [...packet]);
    const givenUpAt = performance.now() + LONGEST_WAIT_MS;
    const post = async () => {
      // Given up here, or the light would change long after the user was told that it doesn't.
      if (performance.now() >= givenUpAt) throw new TimeoutException(LONGEST_WAIT_MS);
      return this.#post(Uint8Array.from(bytes));
    };
    const response = await within(LONGEST_WAIT_MS, relayLock.run(post)).catch((error) => {
      logDebug('RelayTransport', `post value error: ${error}`);
      throw error;
    });
    if (response.code !== CloudCode.success) {
      const refusal = this.#refusal(response);
      const reason = String(refusal);
      if (reason !== this.#refusedFor) {
        logError('RelayTransport', `post device data failed: ${reason}`);
      }
      this.#refusedFor = reason;
      throw refusal;
    }
    this.#refusedFor = undefined;
    if (response.payload) this.#packets.emit(readReply(response.payload));
  }

  readonly onPacket = this.#packets.on.bind(this.#packets);
  readonly onClosed = this.#closings.on.bind(this.#closings);

  async close(): Promise<void> {
    this.#isOpen = false;
  }

  /** The cloud says with each command whether it still reaches the light. */
  checkAlive(): void {}

  async #post(bytes: Uint8Array): Promise<CloudResponse<string>> {
    const end = this.#events.onWaiting();
    try {
      return await this.#cloud.askAsUser({
        url: `${this.#cloud.config?.productAddress}/user/device/post/raw`,
        body: { deviceCode: this.address, stringValue: toBase64(bytes), mapValue: null },
        read: text,
      });
    } finally {
      end();
    }
  }

  #refusal({ code, desc }: CloudResponse<string>): CloudRefusalException {
    const isOfDevice = [DEVICE_UNREACHABLE, DEVICE_REFUSED, DEVICE_OFFLINE].includes(code);
    if (isOfDevice) this.#events.onRefused(desc, code === DEVICE_UNREACHABLE);
    const refusal = new CloudRefusalException(desc, isOfDevice);
    if (this.#isOpen && (code === DEVICE_UNREACHABLE || code === DEVICE_OFFLINE)) {
      this.#isOpen = false;
      // Those who wait for this command are to hear the reason first.
      queueMicrotask(() => this.#closings.emit(refusal));
    }
    return refusal;
  }
}

function readReply(payload: string): Uint8Array {
  try {
    return fromBase64(payload);
  } catch (error) {
    logError('RelayTransport', `base64 decode error: ${error}`);
    throw new TavikException(UNREADABLE_REPLY, 'base64 decode error');
  }
}
