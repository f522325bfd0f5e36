/*
 * Plays a Bluetooth radio in memory, with virtual controllers as the devices around it. A
 * controller is placed first; the start of a scan then emits `discover` for those that can be
 * heard, and connecting one builds a `ControllerLink` after 100 ms. Packets written to the
 * characteristic go through that link to the controller, and its own packets come back as `data`
 * events once somebody has subscribed. Connecting ends the scan, and a radio that is no longer on
 * drops its devices, so the code above has to cope with both.
 */
import { EventEmitter } from 'node:events';
import type { AdapterState, Noble } from '@stoprocent/noble';
import { pause } from '../../app/base/waiting';
import { writeAdvertisement } from '../../virtual/controllers/advertisement';
import { ControllerLink } from '../../virtual/controllers/ControllerLink';
import type { VirtualController } from '../../virtual/controllers/VirtualController';

/**
 * Three bytes of each packet go to the header of the protocol, which leaves 244 for the data.
 */
const MTU = 247;

/** Stands in for the library, with as much of its manners as its documentation and code tell. */
export class FakeNoble extends EventEmitter {
  state: AdapterState;
  isScanning = false;
  /** Ids of all that it has heard and not been told to forget. */
  readonly remembered = new Set<string>();
  readonly #peripherals: FakePeripheral[] = [];

  constructor(state: AdapterState = 'poweredOn') {
    super();
    this.state = state;
  }

  get asNoble(): Noble {
    return this as unknown as Noble;
  }

  place(controller: VirtualController): FakePeripheral {
    const peripheral = new FakePeripheral(this, controller);
    this.#peripherals.push(peripheral);
    return peripheral;
  }

  change(state: AdapterState): void {
    this.state = state;
    // Connected devices report their end before the new state is told. One that was still
    // connecting gets no `connect` event from this, so its `connectAsync` stays pending.
    if (state !== 'poweredOn') for (const each of this.#peripherals) each.drop('cleanup');
    this.emit('stateChange', state);
  }

  async startScanningAsync(): Promise<void> {
    if (this.state !== 'poweredOn') throw new Error(`state is ${this.state}`);
    this.isScanning = true;
    // A device is reported once for each start, not again and again as over the air. To be heard
    // later it needs a new start or a call of `hear`.
    for (const peripheral of this.#peripherals) {
      if (peripheral.state === 'disconnected' && !peripheral.isDeaf) this.hear(peripheral);
    }
  }

  hear(peripheral: EventEmitter & { id: string }): void {
    this.remembered.add(peripheral.id);
    this.emit('discover', peripheral);
  }

  /**
   * Only the id is forgotten. The peripheral stays in its place, and the next scan can find it
   * again.
   */
  _cleanupPeriperals(id: string): void {
    this.remembered.delete(id);
  }

  async stopScanningAsync(): Promise<void> {
    this.isScanning = false;
  }

  stopScanning(whenStopped: () => void): void {
    this.stopScanningAsync().then(whenStopped);
  }
}

class FakePeripheral extends EventEmitter {
  readonly id: string;
  readonly rssi = -50;
  mtu: number | null = null;
  state = 'disconnected';
  /** The device is too far away to be heard. */
  isDeaf = false;
  readonly #noble: FakeNoble;
  readonly #controller: VirtualController;
  #link: ControllerLink | undefined;
  /**
   * Looks up the link anew for each packet, so the same characteristic serves one connection after
   * another. Packets that arrive without a link are dropped.
   */
  readonly #data = new FakeCharacteristic((packet) => this.#link?.receive(packet));

  constructor(noble: FakeNoble, controller: VirtualController) {
    super();
    this.#noble = noble;
    this.#controller = controller;
    this.id = controller.mac.toLowerCase();
  }

  get advertisement() {
    return {
      localName: this.#controller.name,
      manufacturerData: Buffer.from(writeAdvertisement(this.#controller)),
      serviceData: [{ uuid: '1828', data: Buffer.of(1) }],
    };
  }

  /**
   * Success and failure both come as a `connect` event, the latter with an error. A deaf device
   * never answers, so the promise waits until `cancelConnect` ends it.
   */
  connectAsync(): Promise<void> {
    this.state = 'connecting';
    // A radio either looks for devices or connects to one.
    this.#noble.isScanning = false;
    return new Promise((resolve, reject) => {
      this.once('connect', (error) => (error ? reject(error) : resolve()));
      if (!this.isDeaf) setTimeout(() => this.#accept(), 100);
    });
  }

  cancelConnect(): void {
    if (this.state !== 'connecting') return;
    this.state = 'disconnected';
    this.emit('connect', new Error('connection canceled!'));
  }

  /**
   * For 100 ms the state is `disconnecting`, in which a new connection has to wait for the
   * `disconnect` event.
   */
  disconnect(): void {
    this.state = 'disconnecting';
    setTimeout(() => this.drop(0x16), 100);
  }

  drop(reason: string | number): void {
    if (this.state === 'disconnected') return;
    this.state = 'disconnected';
    this.#link = undefined;
    this.emit('disconnect', reason);
  }

  async discoverServicesAsync() {
    const discoverCharacteristicsAsync = async () => [this.#data];
    return [
      { uuid: '1800', discoverCharacteristicsAsync: async () => [] },
      { uuid: 'ffe0', discoverCharacteristicsAsync },
    ];
  }

  #accept(): void {
    // The attempt may have been cancelled, or the radio switched off, during the 100 ms.
    if (this.state !== 'connecting') return;
    this.state = 'connected';
    this.mtu = MTU;
    this.#link = new ControllerLink(this.#controller, {
      kind: 'bluetooth',
      packetSize: MTU - 3,
      send: (packet) => {
        // What the controller sends before anyone has subscribed is lost.
        if (this.#data.isSubscribed) this.#data.emit('data', Buffer.from(packet), true);
      },
    });
    this.emit('connect', undefined);
  }
}

class FakeCharacteristic extends EventEmitter {
  readonly uuid = 'ffe1';
  readonly properties = ['writeWithoutResponse', 'notify'];
  isSubscribed = false;
  readonly #take: (packet: Uint8Array) => void;
  #isWriting = false;

  constructor(take: (packet: Uint8Array) => void) {
    super();
    this.#take = take;
  }

  async subscribeAsync(): Promise<void> {
    this.isSubscribed = true;
  }

  async writeAsync(data: Buffer, withoutResponse: boolean): Promise<void> {
    if (!withoutResponse) throw new Error('Not permitted');
    // Fails loudly where a write would get lost, so a caller that doesn't wait for the one before
    // is noticed.
    if (this.#isWriting) throw new Error('The write before is forgotten');
    this.#isWriting = true;
    await pause(5);
    // Cleared before the packet is handed over, so that an answer to it may already lead to the
    // next write.
    this.#isWriting = false;
    this.#take(data);
  }
}
