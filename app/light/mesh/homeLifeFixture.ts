import { observable, runInAction } from 'mobx';
import { vi } from 'vitest';
import { meshRemoteControl, meshStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import type { MeshNode } from '../../../virtual/mesh/MeshNode';
import { COMMAND_NUMBERS } from '../../../virtual/wire/commandNumbers';
import { COMMAND_KIND, COMMAND_MESSAGE } from '../../../virtual/wire/meshNumbers';
import { pause, within } from '../../base/waiting';
import { HouseWithMesh, type OpenApp } from '../../device/link/mesh/meshFixture';
import { PhoneWithMesh } from '../../device/mesh/network/phonesFixture';
import type { DeviceController } from '../../device/session/DeviceController';
import { dice, soon } from '../../device/session/sessionFixture';
import type { Mesh } from './Mesh';
import { copyOf, end, start } from './startFixture';

const HOUR_MS = 3_600_000;
const NOT_NOW = 'not now';
const ZONES = [1, 2, 3, 4, 5, 6];

interface Person {
  phone: PhoneWithMesh;
  /** Groups as this phone has them, while it tells the lights. The account hears of them afterwards. */
  readonly changing: Map<string, ReadonlySet<VirtualController>>;
  open: { app: OpenApp; mesh: Mesh } | undefined;
  opening: ReturnType<typeof start> | undefined;
  /** Of the phone's data folder, made some time ago. */
  copy: FolderCopy | undefined;
}

interface FolderCopy {
  phone: PhoneWithMesh;
  /** The lists of a guest, which lie in the data folder, too. */
  lights: readonly VirtualController[];
  groups: readonly (readonly [string, ReadonlySet<VirtualController>])[];
  gone: readonly string[];
}

type Happening = [name: string, happen: (person: Person) => unknown];

/** A home with lights of a mesh, its people with their phones, and what happens to them in years. */
export class HomeLife {
  readonly house: HouseWithMesh;
  readonly remote: VirtualController;
  readonly people: readonly Person[];
  /** As the account knows them. */
  readonly lights = observable.set<VirtualController>([], { deep: false });
  readonly groups = observable.map<string, ReadonlySet<VirtualController>>([], { deep: false });
  readonly events: string[] = [];
  readonly #next: () => number;
  /** Nobody else knows of the home then. */
  readonly #isGuest: boolean;
  /** Lights that a guest has to add once more, with an older copy of the folder. */
  readonly #forgotten = new Set<VirtualController>();

  constructor(seed: number) {
    this.#next = dice(seed * 7919);
    for (let count = 0; count < 5; count += 1) this.#next();
    const isLarge = this.#roll(8) === 0;
    this.house = new HouseWithMesh(0);
    const count = isLarge ? 20 : 2 + this.#roll(6);
    // An address that is the same for the same seed, whatever else has been made before.
    const macOf = (index: number) => (0xa0_b0_c0_d0_00_00 + index).toString(16).toUpperCase();
    for (let index = 1; index <= count; index += 1) {
      const light = meshStrip({ name: `light ${index}`, mac: macOf(index) });
      this.house.lights.push(this.house.place(light));
    }
    this.remote = this.house.place(meshRemoteControl({ name: 'remote', mac: macOf(0) }));
    for (const { code } of [...this.house.lights, this.remote]) this.house.account.gone.add(code);
    this.#isGuest = this.#roll(5) === 0;
    this.people = Array.from({ length: this.#isGuest ? 1 : 1 + this.#roll(3) }, () => {
      const phone = new PhoneWithMesh(this.house.account);
      if (this.#isGuest) phone.signedInUid = undefined;
      const changing = observable.map<string, ReadonlySet<VirtualController>>([], { deep: false });
      return { phone, changing, open: undefined, opening: undefined, copy: undefined };
    });
  }

  /** One thing happens after the other, or two at once. */
  async live(steps: number): Promise<void> {
    const { mesh } = this.house;
    // The account has a network before anything happens: who makes another one meanwhile may lose its keys.
    const [first] = this.people as [Person];
    await soon(this.#openApp(first).then(({ mesh: { manager } }) => manager.share()));
    mesh.delayMs = () => 20 * this.#next();
    mesh.loses = () => this.#next() < 0.1;
    for (let count = this.house.lights.length >> 1; count > 0; count -= 1) {
      await soon(this.#try('at first', () => this.#add(first)));
    }
    for (let step = 0; step < steps; step += 1) {
      const count = this.#roll(4) === 0 ? 2 : 1;
      await soon(Promise.all(Array.from({ length: count }, () => this.#happen())));
      await vi.advanceTimersByTimeAsync(this.#roll(4) === 0 ? HOUR_MS : 8000);
    }
  }

  /** Everything has power again, and everybody opens the app and uses each light. */
  async settle(): Promise<void> {
    this.house.account.isSilent = false;
    this.house.mesh.loses = () => false;
    this.events.push('--- settles');
    for (const light of this.house.lights) light.silent = false;
    for (let round = 0; round < 2; round += 1) {
      for (const person of this.people) {
        await this.#start(person);
        for (const light of this.#forgotten)
          await soon(this.#try(`settle: add ${light.name}`, () => this.#addLight(person, light)));
        for (const light of this.lights)
          await soon(this.#try('settle', () => this.#dim(person, light)));
        await soon((person.open as { mesh: Mesh }).mesh.manager.share());
      }
    }
    const [first] = this.people as [Person];
    if (!this.house.account.gone.has(this.remote.code)) {
      await soon(this.#try('settle', async () => (await this.#openRemote(first)).disconnect()));
    }
    for (const person of this.people) await this.#start(person);
    await vi.advanceTimersByTimeAsync(60_000);
  }

  /** What is wrong at last. */
  async faults(): Promise<string[]> {
    return [...this.#clashes(), ...(await this.#lost()), ...(await this.#liars())];
  }

  #clashes(): string[] {
    const { lights, account } = this.house;
    // A guest who has put back an older copy of the data folder has forgotten lights. They get other addresses when
    // they are added anew.
    const nodes = [...lights, this.remote]
      .filter(({ memory }) => memory.mesh)
      .filter(({ code }) => !this.#isGuest || !account.gone.has(code));
    const names = new Map<string, string>();
    const faults: string[] = [];
    for (const { name, memory } of nodes) {
      const place = `${memory.mesh?.networkKey} ${memory.mesh?.address}`;
      const other = names.get(place);
      if (other) faults.push(`${name} and ${other} have the address ${memory.mesh?.address}`);
      names.set(place, name);
    }
    return faults;
  }

  async #lost(): Promise<string[]> {
    const faults: string[] = [];
    for (const person of this.people) {
      for (const light of this.lights) {
        const others = this.#shown(light);
        const level = (1 + this.#roll(9)) / 10;
        try {
          await soon(this.#dim(person, light, level));
        } catch (error) {
          faults.push(`${light.name} doesn't obey ${this.#nameOf(person)}: ${error}`);
        }
        if (this.#shown(light) !== others) faults.push(`others obey what is for ${light.name}`);
      }
    }
    return faults;
  }

  /** What all other lights show. */
  #shown(light: VirtualController): string {
    const others = [...this.lights].filter((each) => each !== light);
    return others.map(({ config }) => config.ports.values().next().value?.lfx.brightness).join();
  }

  async #liars(): Promise<string[]> {
    const faults: string[] = [];
    const check = async (
      name: string,
      wanted: Iterable<VirtualController>,
      press: (isOn: boolean) => Promise<void>,
    ) => {
      for (const isOn of [false, true]) {
        for (const light of this.lights) await light.execute('turnOnOff', [1, Number(!isOn)]);
        await soon(press(isOn));
        await vi.advanceTimersByTimeAsync(1000);
        const switched = [...this.lights].filter((light) => light.isOn === isOn);
        const namesOf = (lights: Iterable<VirtualController>) =>
          [...lights]
            .map((light) => light.name)
            .sort()
            .join();
        if (namesOf(switched) === namesOf(wanted)) continue;
        faults.push(`${name} switches ${namesOf(switched)}, not ${namesOf(wanted)}`);
        return;
      }
    };
    for (const person of this.people) {
      const { app, mesh } = person.open as { app: OpenApp; mesh: Mesh };
      for (const [uuid, members] of this.groups) {
        const dst = mesh.manager.groupAddress(uuid);
        const [first] = members;
        if (!first) continue;
        if (dst === undefined) {
          faults.push(`${this.#nameOf(person)} has no address for ${uuid}`);
          continue;
        }
        await check(`${uuid} of ${this.#nameOf(person)}`, members, async (isOn) => {
          const lease = await app.links.reach(this.#find(person, first).device);
          const parameters = Uint8Array.of(
            COMMAND_KIND,
            COMMAND_NUMBERS.turnOnOff,
            1,
            Number(isOn),
          );
          await lease.link.messages.send({ dst, opcode: COMMAND_MESSAGE.tell, parameters });
          await lease.release();
        });
      }
    }
    const [person] = this.people as [Person];
    const { manager } = (person.open as { mesh: Mesh }).mesh;
    for (const [zone, address] of this.remote.memory.mesh ? this.remote.memory.zones : []) {
      const light = [...this.lights].find(
        ({ code }) => manager.network.nodes.find(({ uuid }) => uuid === code)?.address === address,
      );
      const group = [...this.groups].find(([uuid]) => manager.groupAddress(uuid) === address)?.[1];
      await check(`zone ${zone}`, light ? [light] : (group ?? []), async (isOn) =>
        this.house.mesh.nodeOf(this.remote)?.pressZone(zone, isOn),
      );
    }
    return faults;
  }

  async #happen(): Promise<void> {
    for (let attempt = 0; attempt < 5; attempt += 1) {
      const person = this.#pick(this.people) as Person;
      const happening = this.#pick(Object.entries(this.#happenings));
      const [name, happen] = happening as Happening;
      const result = await this.#try(`${this.#nameOf(person)}: ${name}`, () => happen(person));
      if (result !== NOT_NOW) return;
    }
  }

  async #try(name: string, work: () => unknown): Promise<unknown> {
    const index = this.events.push(name) - 1;
    try {
      const result = await within(HOUR_MS, Promise.resolve(work()));
      this.events[index] += result === undefined ? '' : ` ${result}`;
      return result;
    } catch (error) {
      this.events[index] += `, but ${error}`;
      return undefined;
    }
  }

  readonly #happenings = {
    add: (person: Person) => this.#add(person),
    addAnother: (person: Person) => this.#add(person),
    use: async (person: Person) => {
      const light = this.#pick([...this.lights]);
      if (light) await this.#dim(person, light);
      return light?.name ?? NOT_NOW;
    },
    remove: async (person: Person) => {
      const light = this.#pick([...this.lights]);
      if (!light) return NOT_NOW;
      const { mesh } = await this.#openApp(person);
      const { device } = this.#find(person, light);
      await mesh.expectToLeave([device]);
      this.#forget(light);
      await this.#find(person, light).disconnect();
      const missed = await mesh.removeLights([device]);
      // The app tells the user, who resets the light by its button before anybody else gets it.
      if (missed.length > 0) this.house.mesh.nodeOf(light)?.forget();
      return `${light.name} ${missed.length ? 'is missed' : ''}`;
    },
    group: (person: Person) => this.#changeGroup(person),
    groupAgain: (person: Person) => this.#changeGroup(person),
    removeGroup: async (person: Person) => {
      const uuid = this.#pick([...this.groups.keys()]);
      if (!uuid) return NOT_NOW;
      const { mesh } = await this.#openApp(person);
      const members = [...(this.groups.get(uuid) ?? [])];
      runInAction(() => this.groups.delete(uuid));
      this.house.account.gone.add(uuid);
      await mesh.changeGroup(
        uuid,
        members.map((light) => this.#find(person, light).device),
      );
      return uuid;
    },
    openRemote: (person: Person) => this.#openRemote(person),
    teachRemote: async (person: Person) => {
      const controller = await this.#openRemote(person);
      const { manager } = (person.open as { mesh: Mesh }).mesh;
      const light = this.#pick([...this.lights]);
      const group = this.#pick([...this.groups.keys()]);
      const address =
        group && this.#roll(2) === 0
          ? manager.groupAddress(group)
          : manager.network.nodes.find(({ uuid }) => uuid === light?.code)?.address;
      const zone = this.#pick(ZONES) as number;
      const slots = controller.device.config.remoteControl?.zoneSlots ?? [];
      const others = slots.filter((slot) => slot.zone !== zone);
      if (address) {
        await controller.operations.configZoneKeyAddrMapping([...others, { zone, address }]);
      }
      await controller.disconnect();
      return `${zone} to ${address}`;
    },
    holdRemote: async () => {
      const near = this.house.lights.map((light) => this.house.mesh.nodeOf(light) as MeshNode);
      const before = near.filter(({ isInNetwork }) => isInNetwork).length;
      this.house.mesh.nodeOf(this.remote)?.takeIn(near);
      return near.filter(({ isInNetwork }) => isInNetwork).length - before;
    },
    reset: async () => {
      const light = this.#pick(this.house.lights) as VirtualController;
      this.house.mesh.nodeOf(light)?.forget();
      return light.name;
    },
    resetInUse: async (person: Person) => {
      const light = this.#pick([...this.lights].filter(({ silent }) => !silent));
      if (!light) return NOT_NOW;
      const using = this.#dim(person, light);
      await Promise.race([using.catch(() => undefined), pause(this.#roll(3000))]);
      this.house.mesh.nodeOf(light)?.forget();
      await using;
      return light.name;
    },
    flicker: async () => {
      for (const light of this.house.lights) if (!light.silent) light.restart(() => undefined);
    },
    cutPower: async () => {
      const light = this.#pick(this.house.lights) as VirtualController;
      light.silent = true;
      return light.name;
    },
    bringPower: async () => {
      for (const light of this.house.lights) light.silent = false;
    },
    close: async (person: Person) => this.#close(person),
    copyFolder: async (person: Person) => {
      const { lights, groups, house } = this;
      const lists = { lights: [...lights], groups: [...groups], gone: [...house.account.gone] };
      person.copy = { phone: copyOf(person.phone), ...lists };
    },
    putBackFolder: async (person: Person) => {
      const { copy } = person;
      if (!copy || !(this.#isGuest || (await this.#isShared(person)))) return NOT_NOW;
      this.#close(person);
      person.phone = copyOf(copy.phone);
      if (this.#isGuest) this.#putBackLists(copy);
      return undefined;
    },
    wipe: async (person: Person) => {
      if (this.#roll(4) > 0 || !(await this.#isShared(person))) return NOT_NOW;
      this.#close(person);
      person.phone.wipe();
      return undefined;
    },
    cloudIsAway: async () => {
      const { account } = this.house;
      account.isSilent = !account.isSilent;
      for (const { open } of this.people) await open?.mesh.manager.takeCloudCopy(account.meshCopy);
      return account.isSilent;
    },
  };

  #putBackLists({ lights, groups, gone }: FolderCopy): void {
    const later = [...this.groups.keys()].filter((uuid) => !groups.some(([id]) => id === uuid));
    for (const light of this.lights) if (!lights.includes(light)) this.#forgotten.add(light);
    this.house.account.gone.clear();
    for (const id of [...gone, ...later]) this.house.account.gone.add(id);
    runInAction(() => {
      this.lights.replace(lights);
      this.groups.replace(groups);
    });
  }

  /** What only one phone knew is lost with that phone: nobody could say then which addresses it has given. */
  async #isShared(person: Person): Promise<boolean> {
    if (this.#isGuest) return false;
    const { manager } = (await this.#openApp(person)).mesh;
    const { copy = '' } = this.house.account;
    const { nodes, groups } = manager.network;
    const ranges = nodes.flatMap(({ provisioner }) => provisioner?.unicast.start ?? []);
    const known = [
      ...[...nodes, ...groups].map(({ uuid }) => `"uuid":"${uuid}"`),
      ...nodes.map(({ address }) => `"address":${address},"seq`),
      ...ranges.map((start) => `"unicast_address_start":${start},`),
    ];
    return known.every((text) => copy.includes(text));
  }

  async #add(person: Person): Promise<string | undefined> {
    const light = this.#pick(
      this.house.lights.filter((each) => !this.lights.has(each) && !each.silent),
    );
    return light ? this.#addLight(person, light) : NOT_NOW;
  }

  async #addLight(person: Person, light: VirtualController): Promise<string> {
    await this.#openApp(person);
    const controller = this.#find(person, light);
    controller.device.hasLeftHome = false;
    await controller.connect();
    this.house.account.gone.delete(light.code);
    runInAction(() => this.lights.add(light));
    this.#forgotten.delete(light);
    await controller.disconnect();
    return `${light.name} at ${light.memory.mesh?.address}`;
  }

  async #changeGroup(person: Person): Promise<string | undefined> {
    const uuid = this.#pick(['garden', 'upstairs', 'new']) as string;
    const id =
      uuid === 'new' || this.house.account.gone.has(uuid) ? `g${this.events.length}` : uuid;
    const before = this.groups.get(id) ?? new Set();
    const wanted = new Set([...this.lights].filter(() => this.#roll(2) === 0));
    if (wanted.size < 2) return NOT_NOW;
    const { mesh } = await this.#openApp(person);
    const changed = [...before, ...wanted].filter((each) => before.has(each) !== wanted.has(each));
    const devices = changed.map((light) => this.#find(person, light).device);
    runInAction(() => person.changing.set(id, wanted));
    const absent = await mesh.changeGroup(id, devices);
    const codes = absent.map(({ code }) => code);
    const joined = [...wanted].filter((light) => before.has(light) || !codes.includes(light.code));
    const members = new Set(joined.filter((light) => this.lights.has(light)));
    // Somebody may have removed it meanwhile.
    const isThere = joined.length > 0 && !this.house.account.gone.has(id);
    runInAction(() => {
      person.changing.delete(id);
      if (isThere) this.groups.set(id, members);
    });
    return `${id}: ${joined.map(({ name }) => name)}, without ${codes.length}`;
  }

  /** What the page of the remote control does when it opens. */
  async #openRemote(person: Person): Promise<DeviceController> {
    const { mesh } = await this.#openApp(person);
    const controller = this.#find(person, this.remote);
    this.house.account.gone.delete(this.remote.code);
    await controller.connect();
    const { provisioner } = controller.device.config.remoteControl ?? {};
    const range = await mesh.allotAddresses(this.remote.code, provisioner);
    if (range) await controller.operations.configProvisoner(range.start, range.end);
    return controller;
  }

  async #dim(person: Person, light: VirtualController, level = 0.5): Promise<void> {
    await this.#openApp(person);
    const controller = this.#find(person, light);
    await controller.connect();
    await controller.operations.setLightsBrightness(level);
    await controller.disconnect();
    const shown = light.config.ports.values().next().value?.lfx.brightness ?? 0;
    if (Math.abs(shown - level) > 0.05) throw new Error(`it shows ${shown} instead of ${level}`);
  }

  /** Takes a light off the user's lists, on all phones. */
  #forget(light: VirtualController): void {
    this.house.account.gone.add(light.code);
    runInAction(() => {
      this.lights.delete(light);
      for (const [uuid, members] of this.groups) {
        this.groups.set(uuid, new Set([...members].filter((member) => member !== light)));
      }
    });
  }

  async #start(person: Person): Promise<void> {
    this.#close(person);
    await soon(this.#openApp(person));
  }

  async #openApp(person: Person) {
    if (!person.open) {
      // Two things that happen at once happen in the same app.
      const { lights, groups } = this;
      person.opening ??= start(this.house, person.phone, {
        lights,
        groups: () => new Map([...groups, ...person.changing]),
      });
      person.open = await person.opening.finally(() => {
        person.opening = undefined;
      });
    }
    for (const light of this.house.lights) this.#find(person, light);
    return person.open;
  }

  #close(person: Person): void {
    if (person.open) person.phone = end(person.open.app);
    person.open = undefined;
  }

  #find(person: Person, light: VirtualController): DeviceController {
    const controller = (person.open as { app: OpenApp }).app.find(light, {
      isHeard: !light.silent,
    });
    runInAction(() => {
      controller.device.hasLeftHome = false;
    });
    return controller;
  }

  #nameOf(person: Person): string {
    return `phone ${this.people.indexOf(person)}`;
  }

  #roll(sides: number): number {
    return Math.floor(this.#next() * sides);
  }

  #pick<T>(things: readonly T[]): T | undefined {
    return things[this.#roll(things.length)];
  }
}
