import type { Network, NetworkInfo, UdpOptions, UdpSocket } from '../app/platform/Network';
import type { SimulatedHost, SimulatedNetwork } from './SimulatedNetwork';

/** A phone, which can be in one Wi-Fi network after the other. */
export class PhoneNetwork implements Network {
  #host: SimulatedHost;
  #network: SimulatedNetwork;

  constructor(network: SimulatedNetwork, address: string) {
    this.#network = network;
    this.#host = network.join(address);
  }

  isIn(network: SimulatedNetwork): boolean {
    return this.#network === network;
  }

  /** Whatever the phone had open in its old network ends. */
  join(network: SimulatedNetwork, address: string): void {
    this.#host.leave();
    this.#network = network;
    this.#host = network.join(address);
  }

  info(): Promise<NetworkInfo> {
    return this.#host.info();
  }

  wifiName(): Promise<string | undefined> {
    return this.#host.wifiName();
  }

  openUdp(options?: UdpOptions): Promise<UdpSocket> {
    return this.#host.openUdp(options);
  }
}
