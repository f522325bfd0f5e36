import { when } from 'mobx';
import { Emitter } from '../../../base/Emitter';
import type { Bluetooth } from '../../../platform/Bluetooth';
import { DeviceDisconnectedException } from '../../command/DeviceExceptions';
import { MeshMessageTransport } from '../../mesh/messages/MeshMessageTransport';
import { ProxyBearer } from '../../mesh/messages/ProxyBearer';
import type { MeshManager } from '../../mesh/network/MeshManager';
import { isSameNetwork } from '../../mesh/network/MeshNetWork';
import { RADIO_HEADER_LENGTH, SMALLEST_MTU } from '../../protocol';
import { BleTransport } from '../transports/BleTransport';
import { isJoiningService, meshProfile } from '../transports/gatt';

/** Each step of opening a link to a light may take so long. */
export const STEP_MS = 5000;

/** What it takes to reach the lights of a network over the radio. */
export interface MeshRadio {
  bluetooth: Bluetooth;
  manager: MeshManager;
}

interface LinkOptions {
  stepMs?: number;
  /** Watched while the link is open: when this turns false, the link ends. */
  leadsOn?: () => boolean;
  signal?: AbortSignal | undefined;
}

/** A radio link to one light, over which the phone takes part in the mesh. */
export class MeshLink {
  readonly bearer: ProxyBearer;
  readonly messages: MeshMessageTransport;
  /** The light at the other end belongs to no network yet, and can only be taken into one. */
  readonly isOutside: boolean;
  /** The radio's own name for the light at the other end. */
  readonly address: string;
  /** How many visitors share this link now. */
  users = 0;
  readonly #ble: BleTransport;
  readonly #closings = new Emitter<Error | undefined>();
  /** Tells when the link has ended. Who still uses the link then looks for another one. */
  readonly onClosed = this.#closings.on.bind(this.#closings);
  readonly #stopWatching: () => void;

  private constructor(ble: BleTransport, manager: MeshManager, leadsOn: () => boolean) {
    this.#ble = ble;
    this.address = ble.address;
    this.isOutside = isJoiningService(ble.service ?? '');
    this.bearer = new ProxyBearer({
      maxPacketSize: (ble.mtu ?? SMALLEST_MTU) - RADIO_HEADER_LENGTH,
      send: (packets, pauseMs) => ble.send(packets, pauseMs),
      onPacket: ble.onPacket,
    });
    this.messages = new MeshMessageTransport(manager, this.bearer);
    ble.onClosed((reason) => this.#end(reason));
    const { network } = manager;
    // After somebody has signed in or out, the user's lights are others, and this link doesn't lead to them.
    this.#stopWatching = when(
      () => !isSameNetwork(manager.network, network) || !leadsOn(),
      () => void this.close(),
    );
  }

  /** The link ends by itself when `leadsOn` no longer holds, or the signal is aborted. */
  static async open(
    { bluetooth, manager }: MeshRadio,
    address: string,
    { stepMs = STEP_MS, leadsOn = () => true, signal }: LinkOptions = {},
  ): Promise<MeshLink> {
    const ble = new BleTransport(bluetooth, address, meshProfile);
    await ble.open(stepMs, signal);
    if (!leadsOn()) {
      // Somebody has removed the light meanwhile.
      await ble.close();
      throw new DeviceDisconnectedException();
    }
    return new MeshLink(ble, manager, leadsOn);
  }

  async close(): Promise<void> {
    this.#end(new DeviceDisconnectedException());
    await this.#ble.close();
  }

  #end(reason: Error | undefined): void {
    this.#stopWatching();
    this.messages.end();
    this.bearer.close();
    this.#closings.emit(reason);
  }
}
