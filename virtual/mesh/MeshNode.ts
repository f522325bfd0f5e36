import { randomBytes } from 'node:crypto';
import { ByteWriter } from '../../app/base/ByteWriter';
import { bytesOfHex } from '../controllers/reportItems';
import type { VirtualController } from '../controllers/VirtualController';
import { COMMAND_NUMBERS } from '../wire/commandNumbers';
import {
  ALL_NODES,
  CARRIED,
  COMMAND_KIND,
  COMMAND_MESSAGE,
  COMMAND_MODEL,
  MESH_SERVICES,
  MODEL_GROUPS,
  PART,
} from '../wire/meshNumbers';
import type { AirPacket } from './AirPacket';
import { Joining } from './joinNetwork';
import { keyOf } from './MeshMembership';
import { MeshVoice, newMembership, type Saying } from './MeshVoice';
import { encryptBlock, identityKeyOf, networkIdOf } from './meshCrypto';
import { answerSetting } from './settings';

export interface MeshNodeOptions {
  elementCount: number;
  /** The node tells its network who it is, instead of telling everyone to which network it belongs. */
  tellsIdentity: boolean;
}

/** Between the lights. */
export interface Air {
  readonly makersSecret: Uint8Array;
  /** Not all lights hear each other: each says again what it hears. */
  readonly needsRelays: boolean;
  broadcast(packet: Uint8Array, from: MeshNode): void;
}

/** Of so many packets, a light knows that it has heard them before. */
const REMEMBERED = 200;

/** What a phone says to the light to which it is connected. */
export interface PhoneLink {
  take(packet: Uint8Array): void;
  end(): void;
}

type Tell = (characteristic: string, packet: Uint8Array) => void;

interface Phone {
  packetSize: number;
  tell: Tell;
  /** Whom it has spoken for: only what is for them is passed on to it. */
  readonly addresses: Set<number>;
  parts: number[];
  joining: Joining | undefined;
}

/** A light's part in the mesh: it joins, is set up, obeys, and passes on what is for others. */
export class MeshNode {
  readonly controller: VirtualController;
  readonly options: MeshNodeOptions;
  readonly #air: Air;
  #voice: { of: object; voice: MeshVoice } | undefined;
  readonly #phones = new Set<Phone>();
  /** What has come through the air lately, by sender and number. */
  readonly #relayed = new Set<string>();

  constructor(
    controller: VirtualController,
    air: Air,
    { elementCount = 1, tellsIdentity = false }: Partial<MeshNodeOptions>,
  ) {
    this.controller = controller;
    this.#air = air;
    this.options = { elementCount, tellsIdentity };
  }

  get isInNetwork(): boolean {
    return this.controller.memory.mesh !== undefined;
  }

  /** Somebody holds the button on its housing: it belongs to nobody any more. */
  forget(): void {
    this.controller.memory.mesh = undefined;
  }

  /** What it offers to a phone that connects. */
  get services(): Readonly<Record<string, readonly string[]>> {
    const { uuid, write, notify } = this.#service;
    return { [uuid]: [write, notify] };
  }

  /** By which phones find it. */
  get serviceData(): Readonly<Record<string, Uint8Array>> {
    const { mesh } = this.controller.memory;
    if (!mesh) {
      const id = new ByteWriter().bytes(bytesOfHex(this.controller.code)).bytes(new Uint8Array(8));
      return { [MESH_SERVICES.joining.uuid]: id.toBytes() };
    }
    const networkKey = keyOf(mesh.networkKey);
    const data = new ByteWriter();
    if (this.options.tellsIdentity) {
      const random = randomBytes(8);
      const block = new ByteWriter().bytes(new Uint8Array(6)).bytes(random).u16(mesh.address);
      const hash = encryptBlock(identityKeyOf(networkKey), block.toBytes()).subarray(8);
      data.u8(1).bytes(hash).bytes(random);
    } else data.u8(0).bytes(networkIdOf(networkKey));
    return { [MESH_SERVICES.proxy.uuid]: data.toBytes() };
  }

  connect(packetSize: number, tell: Tell): PhoneLink {
    const phone = { packetSize, tell, addresses: new Set<number>(), parts: [], joining: undefined };
    this.#phones.add(phone);
    return {
      take: (packet) => this.#take(phone, packet),
      end: () => this.#phones.delete(phone),
    };
  }

  owns(characteristic: string): boolean {
    return Object.values(MESH_SERVICES).some(({ write, notify }) =>
      [write, notify].includes(characteristic as never),
    );
  }

  #take(phone: Phone, packet: Uint8Array): void {
    const [first = 0, ...data] = packet;
    const part = first & 0xc0;
    if (part === PART.whole || part === PART.first) phone.parts = [];
    phone.parts.push(...data);
    if (part === PART.first || part === PART.middle) return;
    const message = Uint8Array.from(phone.parts);
    const carried = first & 0x3f;
    if (carried === CARRIED.joining) this.#join(phone, message);
    if (carried !== CARRIED.network) return;
    const heard = this.#ownVoice?.read(message);
    if (!heard) return;
    phone.addresses.add(heard.from);
    this.#isRepeated(heard);
    this.#air.broadcast(message, this);
    this.#listen(heard);
  }

  /** From other lights. */
  hear(packet: Uint8Array): void {
    const heard = this.#ownVoice?.read(packet);
    if (!heard || this.controller.silent) return;
    if (this.#air.needsRelays) {
      if (this.#isRepeated(heard) || heard.from === this.controller.memory.mesh?.address) return;
      const again = heard.ttl > 1 && this.#ownVoice?.relay(heard);
      if (again) this.#air.broadcast(again, this);
    }
    this.#passOn(packet, heard.to);
    this.#listen(heard);
  }

  /** The same packet comes from each light that repeats it. */
  #isRepeated({ from, number }: AirPacket): boolean {
    const name = `${from} ${number}`;
    if (this.#relayed.has(name)) return true;
    this.#relayed.add(name);
    const [oldest] = this.#relayed;
    if (this.#relayed.size > REMEMBERED && oldest) this.#relayed.delete(oldest);
    return false;
  }

  /**
   * Somebody holds a button of the remote control for long: it takes all new lights around it into its network, as
   * many as it has addresses for.
   */
  takeIn(lights: readonly MeshNode[]): void {
    const { mesh, allotment } = this.controller.memory;
    if (!mesh || !allotment) return;
    for (const { controller, isInNetwork, options } of lights) {
      if (isInNetwork || controller.silent || allotment.left < options.elementCount) continue;
      const address = allotment.high - allotment.left + 1;
      allotment.left -= options.elementCount;
      const { networkKey, epoch, applicationKeys } = mesh;
      controller.memory.mesh = {
        ...newMembership(keyOf(networkKey), randomBytes(16), { address, epoch }),
        applicationKeys: { ...applicationKeys },
      };
    }
  }

  /** Somebody presses a button of a remote control. */
  async pressZone(zone: number, isOn: boolean): Promise<void> {
    const to = this.controller.memory.zones.find(([number]) => number === zone)?.[1];
    if (to === undefined) return;
    const parameters = Uint8Array.of(COMMAND_KIND, COMMAND_NUMBERS.turnOnOff, 1, Number(isOn));
    await this.#ownVoice?.say({ to, opcode: COMMAND_MESSAGE.tell, parameters, isPrivate: false });
  }

  get #service() {
    return this.isInNetwork ? MESH_SERVICES.proxy : MESH_SERVICES.joining;
  }

  get #ownVoice(): MeshVoice | undefined {
    const { mesh } = this.controller.memory;
    if (!mesh) return undefined;
    if (this.#voice?.of !== mesh) {
      const voice = new MeshVoice(mesh, {
        send: (packet) => {
          const to = this.#ownVoice?.read(packet)?.to;
          if (to !== undefined) this.#passOn(packet, to);
          this.#air.broadcast(packet, this);
        },
        hear: (saying) => void this.#obey(saying),
      });
      this.#voice = { of: mesh, voice };
    }
    return this.#voice.voice;
  }

  #listen(heard: AirPacket): void {
    const { mesh } = this.controller.memory;
    const { model } = this.controller;
    if (!mesh || heard.from === mesh.address) return;
    const ownGroup = MODEL_GROUPS.find(([first, last]) => first <= model && model <= last);
    const addresses = [
      ALL_NODES,
      ...mesh.groups,
      ...(ownGroup ? [ownGroup[2] - (model - ownGroup[0])] : []),
    ];
    const offset = heard.to - mesh.address;
    const isOwn = offset >= 0 && offset < this.options.elementCount;
    if (isOwn || addresses.includes(heard.to)) this.#ownVoice?.hear(heard);
  }

  async #obey(saying: Saying): Promise<void> {
    const { from: to, opcode, parameters, isPrivate } = saying;
    const voice = this.#ownVoice;
    if (isPrivate) {
      const { mesh } = this.controller.memory;
      const { elementCount } = this.options;
      const answer = mesh && answerSetting({ mesh, elementCount }, opcode, parameters);
      if (answer) await voice?.say({ to, isPrivate, ...answer });
      if (answer?.isLast) this.forget();
      return;
    }
    const asks = opcode === COMMAND_MESSAGE.ask || opcode === COMMAND_MESSAGE.askWith;
    if (!asks && opcode !== COMMAND_MESSAGE.tell) return;
    const [kind, code = 0, ...args] = parameters;
    const { controller } = this;
    const isSetUp = controller.memory.mesh?.bound[COMMAND_MODEL] !== undefined;
    if (kind !== COMMAND_KIND || !isSetUp) return;
    const command = controller.commandOf(code);
    controller.remember({ command: command ?? code, args, at: Date.now(), over: 'mesh' });
    const { payload } = await controller.execute(command, args);
    if (!asks) return;
    const answer = Uint8Array.of(COMMAND_KIND, code, ...payload);
    await voice?.say({ to, opcode: COMMAND_MESSAGE.answer, parameters: answer, isPrivate });
  }

  #join(phone: Phone, message: Uint8Array): void {
    if (this.isInNetwork) return;
    phone.joining ??= new Joining({
      elementCount: this.options.elementCount,
      secret: this.#secret,
      say: (answer) => tellPhone(phone, CARRIED.joining, answer, MESH_SERVICES.joining.notify),
      onJoined: (membership) => {
        this.controller.memory.mesh = membership;
      },
    });
    phone.joining.take(message);
  }

  /** Half of it is the same for all lights, the rest is the model. */
  get #secret(): Uint8Array {
    return new ByteWriter().bytes(this.#air.makersSecret).u32(this.controller.model).toBytes();
  }

  #passOn(packet: Uint8Array, to: number): void {
    for (const phone of this.#phones) {
      if (phone.addresses.has(to)) {
        tellPhone(phone, CARRIED.network, packet, MESH_SERVICES.proxy.notify);
      }
    }
  }
}

function tellPhone(
  { packetSize, tell }: Phone,
  carried: number,
  message: Uint8Array,
  characteristic: string,
): void {
  const length = packetSize - 1;
  const count = Math.ceil(message.length / length);
  for (let index = 0; index < count; index += 1) {
    let part: number = PART.middle;
    if (index === count - 1) part = PART.last;
    if (index === 0) part = count === 1 ? PART.whole : PART.first;
    const data = message.subarray(index * length, (index + 1) * length);
    tell(characteristic, Uint8Array.of(part + carried, ...data));
  }
}
