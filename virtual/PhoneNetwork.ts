import type { Network, NetworkInfo, UdpOptions, UdpSocket } from '../app/platform/Network';
import type { SimulatedMachine, SimulatedNetwork } from './SimulatedNetwork';

/** A phone, which can be in one Wi-Fi network after the other. */
export class PhoneNetwork implements Network {
  #machine: SimulatedMachine;
  #network: SimulatedNetwork;

  constructor(network: SimulatedNetwork, address: string) {
    this.#network = network;
    this.#machine = network.join(address);
  }

  isIn(network: SimulatedNetwork): boolean {
    return this.#network === network;
  }

  /** Whatever the phone had open in its old network ends. */
  join(network: SimulatedNetwork, address: string): void {
    this.#machine.leave();
    this.#network = network;
    this.#machine = network.join(address);
  }

  info(): Promise<NetworkInfo> {
    return this.#machine.info();
  }

  wifiName(): Promise<string | undefined> {
    return this.#machine.wifiName();
  }

  gateway(): Promise<string | undefined> {
    return this.#machine.gateway();
  }

  openUdp(options?: UdpOptions): Promise<UdpSocket> {
    return this.#machine.openUdp(options);
  }
}
