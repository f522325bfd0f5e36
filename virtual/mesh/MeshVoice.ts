import { ByteReader } from '../../app/base/ByteReader';
import { ByteWriter } from '../../app/base/ByteWriter';
import { type AirKeys, type AirPacket, readAirPacket, writeAirPacket } from './AirPacket';
import { digitsOf, keyOf, type MeshMembership } from './MeshMembership';
import { airKeys, applicationIdOf, open, seal } from './meshCrypto';

/** What somebody says to somebody. */
export interface Saying {
  from: number;
  to: number;
  opcode: number;
  parameters: Uint8Array;
  /** The message was encrypted for this light alone. */
  isPrivate: boolean;
}

interface Assembly {
  begin: number;
  parts: Map<number, Uint8Array>;
  count: number;
  isDone: boolean;
}

/** What somebody hasn't confirmed yet of a long message. */
interface Waiting {
  readonly missing: Set<number>;
  tell: () => void;
}

const PART_LENGTH = 12;
const WHOLE_LENGTH = 15;
const REPEAT_MS = 300;
const ATTEMPTS = 8;
const TTL = 5;

const knownKeys = new Map<string, AirKeys>();

/** Every light of a network asks for them with every packet. */
function keysOf(networkKey: string): AirKeys {
  const keys = knownKeys.get(networkKey) ?? airKeys(keyOf(networkKey));
  knownKeys.set(networkKey, keys);
  return keys;
}

/** Speaks and hears for one light, with the keys and the address that it was given. */
export class MeshVoice {
  readonly #membership: MeshMembership;
  readonly #send: (packet: Uint8Array) => void;
  readonly #onSaying: (saying: Saying) => void;
  readonly #assemblies = new Map<number, Assembly>();
  readonly #unheard = new Map<number, Waiting>();

  constructor(
    membership: MeshMembership,
    { send, hear }: { send: (packet: Uint8Array) => void; hear: (saying: Saying) => void },
  ) {
    this.#membership = membership;
    this.#send = send;
    this.#onSaying = hear;
  }

  read(packet: Uint8Array): AirPacket | undefined {
    const { networkKey, epoch } = this.#membership;
    return readAirPacket(packet, keysOf(networkKey), epoch);
  }

  /** For lights that are too far away to have heard it. */
  relay(heard: AirPacket): Uint8Array {
    const { networkKey, epoch } = this.#membership;
    return writeAirPacket({ ...heard, ttl: heard.ttl - 1 }, keysOf(networkKey), epoch);
  }

  /**
   * A sender that begins anew with lower numbers isn't heard any more. The parts of a long message count as the first
   * of them, since they may overtake each other.
   */
  hear({ from, to, number, isControl, content, ttl }: AirPacket): void {
    const { heard, address } = this.#membership;
    const [first = 0] = content;
    if (!isControl && first >= 128) {
      this.#collect({ from, to, number, ttl, content }, to === address);
      return;
    }
    if (number <= (heard[from] ?? -1)) return;
    heard[from] = number;
    if (!isControl) {
      this.#open({ from, to, number, keyId: first, sealed: content.subarray(1), tagLength: 4 });
    } else if (first === 0) this.#takeReceipt(new ByteReader(content.subarray(1)));
  }

  async say({ to, opcode, parameters, isPrivate }: Omit<Saying, 'from'>): Promise<void> {
    const { address, epoch } = this.#membership;
    const key = this.#keys(isPrivate)[0];
    if (!key) return;
    const begin = this.#nextNumber();
    const text = new ByteWriter().bytes(opcodeBytes(opcode)).bytes(parameters).toBytes();
    const nonce = messageNonce(isPrivate, 0, { number: begin, from: address, to, epoch });
    const sealed = seal(key.bytes, nonce, text, 4);
    if (sealed.length <= WHOLE_LENGTH) {
      this.#transmit(to, begin, Uint8Array.of(key.id, ...sealed));
      return;
    }
    const count = Math.ceil(sealed.length / PART_LENGTH);
    const zero = begin % 8192;
    const missing = new Set(Array.from({ length: count }, (_, index) => index));
    const waiting: Waiting = { missing, tell: () => undefined };
    this.#unheard.set(zero, waiting);
    let number: number | undefined = begin;
    for (let attempt = 0; attempt < ATTEMPTS && missing.size > 0; attempt += 1) {
      for (const index of [...missing]) {
        const place = zero * 1024 + index * 32 + count - 1;
        const part = sealed.subarray(index * PART_LENGTH, (index + 1) * PART_LENGTH);
        const content = new ByteWriter()
          .u8(128 + key.id)
          .u24(place)
          .bytes(part)
          .toBytes();
        this.#transmit(to, number ?? this.#nextNumber(), content);
        number = undefined;
      }
      await new Promise<void>((resolve) => {
        const timer = setTimeout(resolve, REPEAT_MS);
        // What the other lacks follows at once.
        waiting.tell = () => {
          clearTimeout(timer);
          resolve();
        };
      });
    }
    this.#unheard.delete(zero);
  }

  #nextNumber(): number {
    this.#membership.number += 1;
    return this.#membership.number;
  }

  #transmit(to: number, number: number, content: Uint8Array, isControl = false): void {
    const { networkKey, epoch, address } = this.#membership;
    const packet = { isControl, ttl: TTL, number, from: address, to, content };
    this.#send(writeAirPacket(packet, keysOf(networkKey), epoch));
  }

  #takeReceipt(reader: ByteReader): void {
    const waiting = this.#unheard.get((reader.u16() % 32_768) >> 2);
    const heard = reader.u32();
    if (!waiting) return;
    for (const index of [...waiting.missing]) {
      if (Math.floor(heard / 2 ** index) % 2 === 1) waiting.missing.delete(index);
    }
    waiting.tell();
  }

  #collect(
    { from, to, number, content }: Pick<AirPacket, 'from' | 'to' | 'number' | 'ttl' | 'content'>,
    isForMe: boolean,
  ): void {
    const place = new ByteReader(content.subarray(1)).u24();
    const zero = Math.floor(place / 1024) % 8192;
    const [index, count] = [Math.floor(place / 32) % 32, (place % 32) + 1];
    const begin = number - ((number - zero + 8192) % 8192);
    const { heard } = this.#membership;
    let assembly = this.#assemblies.get(from);
    if (!assembly || assembly.begin !== begin) {
      if (begin <= Math.max(heard[from] ?? -1, assembly?.begin ?? -1)) return;
      assembly = { begin, parts: new Map(), count, isDone: false };
      this.#assemblies.set(from, assembly);
    }
    assembly.parts.set(index, content.subarray(4));
    const isWhole = assembly.parts.size === count;
    if (isForMe && (isWhole || index === count - 1)) {
      const arrived = [...assembly.parts.keys()].reduce((sum, part) => sum + 2 ** part, 0);
      const receipt = new ByteWriter()
        .u8(0)
        .u16(zero * 4)
        .u32(arrived)
        .toBytes();
      this.#transmit(from, this.#nextNumber(), receipt, true);
    }
    if (!isWhole || assembly.isDone) return;
    assembly.isDone = true;
    heard[from] = Math.max(heard[from] ?? -1, begin);
    const parts = [...assembly.parts].sort(([one], [other]) => one - other);
    const sealed = Buffer.concat(parts.map(([, part]) => part));
    const tagLength = place >= 2 ** 23 ? 8 : 4;
    const keyId = (content[0] as number) % 128;
    this.#open({ from, to, number: begin, keyId, sealed, tagLength });
  }

  #open(message: {
    from: number;
    to: number;
    number: number;
    keyId: number;
    sealed: Uint8Array;
    tagLength: number;
  }): void {
    const { from, to, number, keyId, sealed, tagLength } = message;
    const isPrivate = keyId < 64;
    const { epoch } = this.#membership;
    const second = tagLength === 8 ? 128 : 0;
    const nonce = messageNonce(isPrivate, second, { number, from, to, epoch });
    for (const key of this.#keys(isPrivate).filter(({ id }) => id === keyId)) {
      const text = open(key.bytes, nonce, sealed, tagLength);
      if (!text) continue;
      const { opcode, length } = readOpcode(text);
      this.#onSaying({ from, to, opcode, parameters: text.subarray(length), isPrivate });
      return;
    }
  }

  #keys(isPrivate: boolean): { id: number; bytes: Uint8Array }[] {
    const { deviceKey, applicationKeys } = this.#membership;
    if (isPrivate) return [{ id: 0, bytes: keyOf(deviceKey) }];
    return Object.values(applicationKeys).map((digits) => ({
      id: 64 + applicationIdOf(keyOf(digits)),
      bytes: keyOf(digits),
    }));
  }
}

function messageNonce(
  isPrivate: boolean,
  second: number,
  place: { number: number; from: number; to: number; epoch: number },
): Uint8Array {
  const { number, from, to, epoch } = place;
  const nonce = new ByteWriter()
    .u8(isPrivate ? 2 : 1)
    .u8(second)
    .u24(number);
  return nonce.u16(from).u16(to).u32(epoch).toBytes();
}

function opcodeBytes(opcode: number): number[] {
  if (opcode < 0x80) return [opcode];
  if (opcode < 0x1_0000) return [opcode >> 8, opcode & 255];
  return [opcode >> 16, opcode & 255, (opcode >> 8) & 255];
}

function readOpcode([first = 0, second = 0, third = 0]: Uint8Array) {
  if (first < 0x80) return { opcode: first, length: 1 };
  if (first < 0xc0) return { opcode: first * 256 + second, length: 2 };
  return { opcode: first * 65_536 + third * 256 + second, length: 3 };
}

export const newMembership = (
  networkKey: Uint8Array,
  deviceKey: Uint8Array,
  place: { address: number; epoch: number },
): MeshMembership => ({
  ...place,
  networkKey: digitsOf(networkKey),
  deviceKey: digitsOf(deviceKey),
  applicationKeys: {},
  number: 0,
  heard: {},
  bound: {},
  groups: [],
});
