import { Emitter } from '../../../base/Emitter';
import type { Bluetooth } from '../../../platform/Bluetooth';
import { MeshMessageTransport } from '../../mesh/messages/MeshMessageTransport';
import { ProxyBearer } from '../../mesh/messages/ProxyBearer';
import type { MeshManager } from '../../mesh/network/MeshManager';
import { RADIO_HEADER_LENGTH, SMALLEST_MTU } from '../../protocol';
import { BleTransport } from '../transports/BleTransport';
import { isJoiningService, meshProfile } from '../transports/gatt';

/** A radio link to one light, over which the phone takes part in the mesh. */
export class MeshLink {
  readonly bearer: ProxyBearer;
  readonly messages: MeshMessageTransport;
  /** The light belongs to no network yet, and can only be taken into one. */
  readonly isOutside: boolean;
  readonly #ble: BleTransport;
  readonly #closings = new Emitter<Error | undefined>();
  readonly onClosed = this.#closings.on.bind(this.#closings);

  private constructor(ble: BleTransport, manager: MeshManager) {
    this.#ble = ble;
    this.isOutside = isJoiningService(ble.service ?? '');
    this.bearer = new ProxyBearer({
      maxPacketSize: (ble.mtu ?? SMALLEST_MTU) - RADIO_HEADER_LENGTH,
      send: (packets, pauseMs) => ble.send(packets, pauseMs),
      onPacket: ble.onPacket,
    });
    this.messages = new MeshMessageTransport(manager, this.bearer);
    ble.onClosed((reason) => {
      this.#end();
      this.#closings.emit(reason);
    });
  }

  static async open(
    { bluetooth, manager }: { bluetooth: Bluetooth; manager: MeshManager },
    address: string,
    stepMs: number,
  ): Promise<MeshLink> {
    const ble = new BleTransport(bluetooth, address, meshProfile);
    await ble.open(stepMs);
    return new MeshLink(ble, manager);
  }

  async close(): Promise<void> {
    this.#end();
    await this.#ble.close();
  }

  #end(): void {
    this.messages.end();
    this.bearer.close();
  }
}
