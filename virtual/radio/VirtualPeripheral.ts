import { Mutex } from '../../app/base/Mutex';
import { pause } from '../../app/base/waiting';
import { writeAdvertisement } from '../controllers/advertisement';
import { ControllerLink } from '../controllers/ControllerLink';
import type { VirtualController } from '../controllers/VirtualController';
import type { RadioLoader } from '../firmware/RadioLoader';
import type { MeshNode, PhoneLink } from '../mesh/MeshNode';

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
  /** Takes its firmware over the radio. */
  loader?: RadioLoader | undefined;
  /** Its part in a mesh. */
  mesh?: MeshNode | undefined;
}

type Notify = (packet: Uint8Array) => void;

/** A controller as radios meet it, with switches for what goes wrong in the air. */
export class VirtualPeripheral {
  readonly controller: VirtualController;
  readonly id: string;
  readonly mtu: number;
  readonly loader: RadioLoader | undefined;
  readonly mesh: MeshNode | undefined;
  rssi = -58;
  /** By the UUID of their service, while it isn't in its loader. */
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
  #meshLink: PhoneLink | undefined;
  readonly #notified = new Map<string, Notify>();
  #isNear = true;
  #onLost: (() => void) | undefined;

  constructor(controller: VirtualController, options: PeripheralOptions) {
    const { id, mtu = LARGEST_MTU, loader, mesh } = options;
    this.controller = controller;
    this.id = id;
    this.mtu = mtu;
    this.loader = loader;
    this.mesh = mesh;
    controller.onRestart(() => this.breakLink());
  }

  get isConnected(): boolean {
    return this.#link !== undefined;
  }

  /** What it offers now. */
  get services(): Readonly<Record<string, readonly string[]>> {
    const { controller, characteristics, loader, mesh } = this;
    const own = { ...characteristics, ...mesh?.services };
    return { ...(!controller.waitsForFirmware && own), ...loader?.characteristics };
  }

  /** Whether the light has power, and the radio is near enough. */
  get isHeard(): boolean {
    return this.#isNear && !this.controller.silent;
  }

  /** What the light sends to everyone around. While it is connected, it says nothing. */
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
    this.#link = new ControllerLink(this.controller, {
      kind: 'bluetooth',
      packetSize: this.mtu - RADIO_HEADER_LENGTH,
      send: (packet) => this.#say(packet),
    });
    this.#meshLink = this.mesh?.connect(this.mtu - RADIO_HEADER_LENGTH, (from, packet) =>
      this.#notified.get(from)?.(packet),
    );
  }

  disconnect(): void {
    if (this.#link) this.loader?.linkEnded();
    this.#meshLink?.end();
    this.#meshLink = undefined;
    this.#link = undefined;
    this.#notified.clear();
    this.#onLost = undefined;
  }

  /** Until then, what it says gets lost. */
  enableNotifications(characteristic: string, notify: Notify): void {
    this.#notified.set(characteristic, notify);
  }

  /** Gives whether the packet has left the radio. */
  take(characteristic: string, packet: Uint8Array): Promise<boolean> {
    return this.#writes.run(async () => {
      if (this.writeMs > 0) await pause(this.writeMs);
      if (!this.isHeard) this.breakLink();
      if (!this.#link || packet.length > this.mtu - RADIO_HEADER_LENGTH) return false;
      if (this.failsToSend(packet)) return false;
      if (this.#isOfLoader(characteristic)) {
        this.loader?.take(characteristic, packet.slice(), (from, answer) =>
          this.#say(answer, from),
        );
      } else if (this.mesh?.owns(characteristic)) this.#meshLink?.take(packet.slice());
      else this.#link.receive(packet.slice());
      return true;
    });
  }

  /** All packets of one answer are handed over at once. */
  #say(packet: Uint8Array, from?: string): void {
    this.#answer.push(packet);
    if (this.#answer.length > 1) return;
    queueMicrotask(() => {
      const notify = from === undefined ? this.#notifyOfLight : this.#notified.get(from);
      for (const each of this.arrange(this.#answer.splice(0))) notify?.(each);
    });
  }

  get #notifyOfLight(): Notify | undefined {
    const listening = [...this.#notified];
    return listening.find(
      ([characteristic]) => !this.#isOfLoader(characteristic) && !this.mesh?.owns(characteristic),
    )?.[1];
  }

  #isOfLoader(characteristic: string): boolean {
    return Object.values(this.loader?.characteristics ?? {}).some((each) =>
      each.includes(characteristic),
    );
  }
}
