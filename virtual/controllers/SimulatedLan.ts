import type { SimulatedMachine, SimulatedNetwork } from '../SimulatedNetwork';
import { LanPresence } from './LanPresence';
import type { VirtualController } from './VirtualController';

const FIRST_FREE_NUMBER = 20;

interface Place {
  machine: SimulatedMachine;
  presence: LanPresence;
}

/** The controllers on a simulated network, each with an address of its own. */
export class SimulatedLan {
  readonly #network: SimulatedNetwork;
  readonly #subnet: string;
  readonly #places = new Map<VirtualController, Place>();
  #nextNumber = FIRST_FREE_NUMBER;

  /** `subnet` are the first three numbers of all addresses. */
  constructor(network: SimulatedNetwork, subnet = '10.0.0') {
    this.#network = network;
    this.#subnet = subnet;
  }

  get controllers(): VirtualController[] {
    return [...this.#places.keys()];
  }

  addressOf(controller: VirtualController): string | undefined {
    return this.#places.get(controller)?.machine.address;
  }

  /**
   * Gives a controller power. If it has that already, it moves to the new address, as after a router's restart. A new
   * controller takes the place of an older one with the same number: otherwise phones would speak now with one of
   * them, now with the other.
   */
  async plugIn<T extends VirtualController>(
    controller: T,
    address = this.#freeAddress(),
  ): Promise<T> {
    const isSame = ({ code }: VirtualController) => code === controller.code;
    for (const before of this.controllers.filter(isSame)) await this.unplug(before);
    const machine = this.#network.join(address);
    this.#places.set(controller, {
      machine,
      presence: await LanPresence.join(controller, machine),
    });
    return controller;
  }

  async unplug(controller: VirtualController): Promise<void> {
    const place = this.#places.get(controller);
    if (!place) return;
    this.#places.delete(controller);
    await place.presence.leave();
    place.machine.leave();
  }

  #freeAddress(): string {
    return `${this.#subnet}.${this.#nextNumber++}`;
  }
}
