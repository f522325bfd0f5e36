import { Mutex } from '../../app/base/Mutex';
import { writeAdvertisement } from '../controllers/advertisement';
import type { ControllerLink } from '../controllers/ControllerLink';
import type { VirtualController } from '../controllers/VirtualController';

const DATA_SERVICE = '0000FFE0-0000-1000-8000-00805F9B34FB';
export const DATA_CHARACTERISTIC = '0000FFE1-0000-1000-8000-00805F9B34FB';
const DEVICE_INFORMATION = '180a';

const RADIO_HEADER_LENGTH = 3;
const LARGEST_MTU = 247;

export interface PeripheralOptions {
  /** The radio's own identifier of it. */
  id: string;
  /** Bytes of one write, headers included; 23 for the oldest controllers. */
  mtu?: number;
}

/** A controller as radios meet it, with switches for what goes wrong in the air. */
export class VirtualPeripheral {
  readonly controller: VirtualController;
  readonly id: string;
  readonly mtu: number;
  rssi = -58;
  /** By the UUID of their service. */
  characteristics: Readonly<Record<string, readonly string[]>> = {
    [DEVICE_INFORMATION]: ['2a29'],
    [DATA_SERVICE]: [DATA_CHARACTERISTIC],
  };
  /** How long each write takes. */
  writeMs = 0;
  /** Picks the writes that never leave the radio. */
  failsToSend: (packet: Uint8Array) => boolean = () => false;
  /** How the packets of an answer arrive: in another order, say, or with others among them. */
  arrange: (answer: readonly Uint8Array[]) => readonly Uint8Array[] = (answer) => answer;

  readonly #writes = new Mutex();
  readonly #answer: Uint8Array[] = [];
  #link: ControllerLink | undefined;
  #notify: ((packet: Uint8Array) => void) | undefined;
  #isNear = true;
  #onLost: (() => void) | undefined;

  constructor(controller: VirtualController, { id, mtu = LARGEST_MTU }: PeripheralOptions) {
    this.controller = controller;
    this.id = id;
    this.mtu = mtu;
  }

  get isConnected(): boolean {
    return this.#link !== undefined;
  }

  /** It has power, and the radio is near enough. */
  get isHeard(): boolean {
    return this.#isNear && !this.controller.silent;
  }

  /** What it sends around; while it is connected it says nothing. */
  get advertisement(): Uint8Array | undefined {
    return this.isHeard && !this.isConnected ? writeAdvertisement(this.controller) : undefined;
  }

  /** Somebody carries it away, which breaks its link. */
  carryAway(): void {
    this.#isNear = false;
    this.breakLink();
  }

  bringBack(): void {
    this.#isNear = true;
  }

  /** As when a microwave oven is on for a moment. */
  breakLink(): void {
    const tell = this.#onLost;
    this.disconnect();
    tell?.();
  }

  connect(onLost: () => void): void {
    this.#onLost = onLost;
    this.#link = this.controller.openLink({
      kind: 'bluetooth',
      packetSize: this.mtu - RADIO_HEADER_LENGTH,
      send: (packet) => this.#say(packet),
    });
  }

  disconnect(): void {
    this.#link = undefined;
    this.#notify = undefined;
    this.#onLost = undefined;
  }

  /** Until then, what it says gets lost. */
  enableNotifications(notify: (packet: Uint8Array) => void): void {
    this.#notify = notify;
  }

  /** Gives whether the packet has left the radio. */
  take(packet: Uint8Array): Promise<boolean> {
    return this.#writes.run(async () => {
      if (this.writeMs > 0) await new Promise((resolve) => setTimeout(resolve, this.writeMs));
      if (!this.isHeard) this.breakLink();
      if (!this.#link || packet.length > this.mtu - RADIO_HEADER_LENGTH) return false;
      if (this.failsToSend(packet)) return false;
      this.#link.receive(packet.slice());
      return true;
    });
  }

  /** All packets of one answer are handed over at once. */
  #say(packet: Uint8Array): void {
    this.#answer.push(packet);
    if (this.#answer.length > 1) return;
    queueMicrotask(() => {
      for (const each of this.arrange(this.#answer.splice(0))) this.#notify?.(each);
    });
  }
}
