/*
 * Builds a house of virtual lights on one mesh and opens the app on phones in it, for tests of
 * mesh links. `HouseWithMesh` owns the mesh, the account and the lights; `open` starts a phone and
 * wraps its manager in an `OpenApp` with a radio and links of its own. The app has no controller
 * for a light until `find` is called, which also writes onto the device what discovery would have
 * noticed. All phones opened without an argument share the house's account.
 */
import { runInAction } from 'mobx';
import { meshStrip } from '../../../../virtual/controllers/models';
import type { VirtualController } from '../../../../virtual/controllers/VirtualController';
import { VirtualMesh } from '../../../../virtual/mesh/VirtualMesh';
import { VirtualRadio } from '../../../../virtual/radio/VirtualRadio';
import { builtInModels } from '../../discovery/discoveryFixture';
import { readMeshAdvert } from '../../discovery/meshAdvert';
import { createDevice } from '../../families/reports';
import { heardGroups } from '../../mesh/network/KeptNetwork';
import type { MeshManager } from '../../mesh/network/MeshManager';
import { nodeOf } from '../../mesh/network/MeshNetWork';
import { PhoneWithMesh, SharedAccount } from '../../mesh/network/phonesFixture';
import type { Device } from '../../records/Device';
import { DeviceController } from '../../session/DeviceController';
import { MeshTransport } from '../transports/MeshTransport';
import { MeshLinks } from './MeshLinks';

const makersSecret = new Uint8Array(12).fill(0x4c);

/** A house with lights that hear each other, and people with phones in it. */
export class HouseWithMesh {
  readonly mesh = new VirtualMesh(makersSecret);
  readonly account = new SharedAccount();
  readonly lights: VirtualController[];

  constructor(lightCount: number) {
    this.lights = Array.from({ length: lightCount }, () => this.place(meshStrip()));
  }

  place(light: VirtualController): VirtualController {
    this.mesh.equip(light);
    return light;
  }

  /** Somebody opens the app, on a phone of their own if none is given. */
  async open(phone = new PhoneWithMesh(this.account)): Promise<OpenApp> {
    const manager = await phone.start();
    return new OpenApp(this, manager, phone);
  }
}

/** The app on one phone, as far as it is about lights of the mesh. */
export class OpenApp {
  readonly manager: MeshManager;
  readonly phone: PhoneWithMesh;
  readonly radio = new VirtualRadio();
  readonly links: MeshLinks;
  readonly closing = new AbortController();
  /** The groups that a light belongs to, by its code. Any other light hears what it has heard. */
  readonly groups = new Map<string, readonly number[]>();
  /**
   * An entry in `groups` wins even when it is an empty list, since `??` passes over undefined
   * only. A light without an entry or a node belongs to no group.
   */
  groupsOf = (code: string): readonly number[] => {
    const node = nodeOf(this.manager.network, code);
    return this.groups.get(code) ?? (node ? heardGroups(node) : []);
  };
  readonly #house: HouseWithMesh;
  readonly #controllers = new Map<VirtualController, DeviceController>();

  constructor(house: HouseWithMesh, manager: MeshManager, phone: PhoneWithMesh) {
    this.#house = house;
    this.manager = manager;
    this.phone = phone;
    // This runs once, so lights have to be in the mesh before the app is opened to be placed on
    // its radio here.
    for (const node of house.mesh.nodes) this.radio.place(node.controller, { mesh: node });
    this.links = new MeshLinks({
      bluetooth: this.radio,
      manager,
      // Read anew on each call, so a light found after the app was opened counts too.
      lights: () => [...this.#controllers.values()].map(({ device }) => device),
      listen: async () => undefined,
      groupsOf: (code) => this.groupsOf(code),
      makersSecret: () => makersSecret,
    });
  }

  /** What the app has of a light. It is heard, unless it is too far away. */
  find(light: VirtualController, { isHeard = true } = {}): DeviceController {
    const known = this.#controllers.get(light);
    // Finding a light twice gives the same controller and device, with only the hearing renewed.
    // So `find` with `isHeard: false` can later take a known light out of reach.
    const controller = known ?? this.#meet(light);
    this.#hear(controller.device, light, isHeard);
    return controller;
  }

  device(light: VirtualController): Device | undefined {
    return this.#controllers.get(light)?.device;
  }

  #meet(light: VirtualController): DeviceController {
    const { code, name, model } = light;
    const device = createDevice({ code, name, model: builtInModels.modelOf(model) });
    const controller = new DeviceController(device, {
      bleMesh: (request) =>
        new MeshTransport(this.manager, this.links, request.device, request.address),
    });
    this.#controllers.set(light, controller);
    return controller;
  }

  /** What discovery does. */
  #hear(device: Device, light: VirtualController, isHeard: boolean): void {
    const peripheral = this.radio.peripheralOf(light);
    const advert = readMeshAdvert(this.#house.mesh.nodeOf(light)?.serviceData);
    // One action, so that observers never see the new address together with the old signal
    // strength or standing.
    runInAction(() => {
      // A light that isn't heard has no radio identifier to go by, so its code stands in as the
      // address.
      device.addresses.set('bleMesh', isHeard ? (peripheral?.id as string) : device.code);
      device.rssi = isHeard ? -60 : undefined;
      const isOutside = isHeard && advert !== undefined && 'isOutside' in advert;
      // `standingOf` compares this time with the stored node's `createdAt`. Undefined counts as 0
      // there, so a light that is not heard outside is never a stranger.
      device.outsideMeshAt = isOutside ? Date.now() : undefined;
      device.reachable.add('bleMesh');
    });
  }
}
