import type { SimulatedHost, SimulatedNetwork } from '../SimulatedNetwork';
import { LanPresence } from './LanPresence';
import type { VirtualController } from './VirtualController';

const FIRST_FREE_HOST = 20;

interface Place {
  host: SimulatedHost;
  presence: LanPresence;
}

/** The controllers on a simulated network, each with an address of its own. */
export class SimulatedLan {
  readonly #network: SimulatedNetwork;
  readonly #subnet: string;
  readonly #places = new Map<VirtualController, Place>();
  #nextHost = FIRST_FREE_HOST;

  /** `subnet` are the first three numbers of all addresses. */
  constructor(network: SimulatedNetwork, subnet = '10.0.0') {
    this.#network = network;
    this.#subnet = subnet;
  }

  get controllers(): VirtualController[] {
    return [...this.#places.keys()];
  }

  addressOf(controller: VirtualController): string | undefined {
    return this.#places.get(controller)?.host.address;
  }

  /**
   * Gives it power; one that is there already moves to the new address, as after a router's restart. So does
   * one made anew with the same number: phones would speak now with one of them, now with the other.
   */
  async plugIn<T extends VirtualController>(
    controller: T,
    address = this.#freeAddress(),
  ): Promise<T> {
    const isSame = ({ code }: VirtualController) => code === controller.code;
    for (const before of this.controllers.filter(isSame)) await this.unplug(before);
    const host = this.#network.join(address);
    this.#places.set(controller, { host, presence: await LanPresence.join(controller, host) });
    return controller;
  }

  async unplug(controller: VirtualController): Promise<void> {
    const place = this.#places.get(controller);
    if (!place) return;
    this.#places.delete(controller);
    await place.presence.leave();
    place.host.leave();
  }

  #freeAddress(): string {
    return `${this.#subnet}.${this.#nextHost++}`;
  }
}
