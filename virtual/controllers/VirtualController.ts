import { EndOfBytesException } from '../../app/base/ByteReader';
import type { ControllerCommand } from '../wire/commandNumbers';
import { ALL_MEMBERS, ALL_PORTS, CAR_LAMPS, MAKER_ID, REPLY_STATUS } from '../wire/numbers';
import { ControllerCore } from './ControllerCore';
import { type ControllerFamily, Misunderstanding, Refusal } from './ControllerFamily';

export interface ControllerIdentity {
  name: string;
  model: number;
  /** Twelve hexadecimal digits. */
  mac: string;
  family: ControllerFamily;
}

/** What a controller was told, for tests and for people who want to see it. */
export interface ReceivedCommand {
  /** The command's name, or its code where it has none. */
  command: ControllerCommand | number;
  args: readonly number[];
  /** What followed the arguments, once it is whole. */
  data?: Uint8Array;
  /** Milliseconds since the epoch. */
  at: number;
  over: ConnectionKind;
  /** Whom the leader of a set has passed it on to. */
  member?: number;
}

export type ConnectionKind = 'lan' | 'bluetooth' | 'mesh' | 'remote';

export interface CommandAnswer {
  status: number;
  payload: readonly number[];
}

/** Enough for any test; a home that runs for days forgets the oldest. */
const REMEMBERED_COMMANDS = 5000;

/**
 * A controller without a light. It speaks the device's side of the protocol, whatever carries the
 * packets, and what it was told shows in its `config`, in its reports and in `received`.
 */
export class VirtualController extends ControllerCore {
  readonly family: ControllerFamily;
  readonly received: ReceivedCommand[] = [];

  readonly members = new Map<number, VirtualController>();
  /** Other controllers that hear its radio, some of which may belong to its set. */
  nearby: () => readonly VirtualController[] = () => [];
  readonly lamps = new Map<number, VirtualController>();
  /** As the leader of a set, it tells only of lamps that it has already passed something on to. */
  tellsUsedLampsOnly = false;

  /** Commands that came in a form which no controller of the family takes. */
  readonly misunderstood: (ControllerCommand | 'unknown')[] = [];

  /** How long it thinks before each answer. */
  delayMs = 0;
  /** Picks packets, of those it gets and sends, that never arrive. */
  loses: (packet: Uint8Array) => boolean = () => false;
  /** Refuses commands with a status, for example `REPLY_STATUS.internalError`. */
  readonly refuses = new Map<ControllerCommand, number>();
  /** Refuses to go on at this block of streamed data, counted from 0. */
  refusesBlock: number | undefined;

  readonly #commandsByCode: ReadonlyMap<number, ControllerCommand>;

  constructor({ name, model, mac, family }: ControllerIdentity) {
    super({ name, model, mac });
    this.family = family;
    // Art-Net nodes use some numbers for other commands: the last one counts, which is the family's own.
    const known = Object.keys({ ...family.commands, ...family.streams }) as ControllerCommand[];
    const all = Object.keys(family.numbers) as ControllerCommand[];
    this.#commandsByCode = new Map(
      [...all, ...known].map((command) => [numberOf(command, family), command]),
    );
  }

  /** Under which apps and the cloud know it. */
  get code(): string {
    const [maker, model] = [MAKER_ID, this.model].map((part) => part.toString(16).padStart(4, '0'));
    return `${maker}${model}${this.mac}`.toUpperCase();
  }

  /** Whether its first port is lit, or any lamp that it leads. */
  get isOn(): boolean {
    const single = [...this.lamps].filter(([place]) => place >> 8 !== ALL_MEMBERS);
    if (single.length > 0) return single.some(([, lamp]) => lamp.isOn);
    return this.config.ports.values().next().value?.isLightOn ?? false;
  }

  /** Which processor its firmware is for, if it tells. */
  get mcuType(): number | undefined {
    return this.config.systemInfo?.mcuList[0]?.mcuType;
  }

  /** The commands that reached it, oldest first. */
  receivedOf(command: ControllerCommand): ReceivedCommand[] {
    return this.received.filter((entry) => entry.command === command);
  }

  report(): number[] {
    if (!this.tellsUsedLampsOnly) {
      for (const [address, ports] of CAR_LAMPS) {
        if (this.#heardBy(address).length > 0) this.#lampAt(address, ports);
      }
    }
    return this.family.report(this);
  }

  commandOf(code: number): ControllerCommand | undefined {
    return this.#commandsByCode.get(code);
  }

  remember(entry: ReceivedCommand): void {
    this.received.push(entry);
    if (this.received.length > REMEMBERED_COMMANDS) this.received.shift();
  }

  async execute(
    command: ControllerCommand | undefined,
    args: readonly number[],
  ): Promise<CommandAnswer> {
    const handler = command && this.family.commands[command];
    return this.answer(command, async () => {
      if (!handler) throw new Misunderstanding('unsupported');
      const ports = this.family.portsIn?.(command, args);
      const own = ports === undefined ? args : args.slice(1);
      return (await handler(this, own, ports ?? 1)) ?? [];
    });
  }

  /** To one member, a subgroup of them, or all. */
  async passOn(
    address: number,
    command: ControllerCommand | undefined,
    args: readonly number[],
  ): Promise<CommandAnswer> {
    const reached = this.#heardBy(address).filter(({ silent }) => !silent);
    if (reached.length === 0) return { status: REPLY_STATUS.notFound, payload: [] };
    const ports = command && this.family.portsIn?.(command, args);
    if (ports !== undefined && command !== 'turnOnOff') {
      Object.assign(this.config.compoundDevice ?? {}, {
        currentAddress: address,
        currentPort: ports,
      });
    }
    const lamps = this.#lampsFor(address, ports, command === 'turnOnOff');
    const answers = [...reached, ...lamps].map((each) => each.execute(command, args));
    const [first] = await Promise.all(answers);
    return first as CommandAnswer;
  }

  /** The controllers that take commands for this address, the leader itself among them. */
  #heardBy(address: number): VirtualController[] {
    const { compoundDevice } = this.config;
    const around = new Set([this, ...this.members.values(), ...this.nearby()]);
    return compoundDevice
      ? [...around].filter((other) => other.#listensTo(compoundDevice.groupId, address))
      : [];
  }

  othersIn(groupId: number): VirtualController[] {
    const others = new Set([...this.members.values(), ...this.nearby()]);
    return [...others].filter(({ memory, silent }) => memory.group?.groupId === groupId && !silent);
  }

  #listensTo(groupId: number, address: number): boolean {
    const { group, subgroups } = this.memory;
    if (group?.groupId !== groupId) return false;
    return address === ALL_MEMBERS || [group, ...subgroups].some((own) => own.address === address);
  }

  /** Each keeps what it was told alone, but for whether it is lit. */
  #lampsFor(address: number, ports: number | undefined, isPower: boolean): VirtualController[] {
    const isWhole = address === ALL_MEMBERS && (ports ?? ALL_PORTS) === ALL_PORTS;
    if (isWhole && (isPower || ports === undefined)) return [...this.lamps.values()];
    if (ports !== undefined) return [this.#lampAt(address, ports)];
    return [...this.lamps].filter(([place]) => place >> 8 === address).map(([, lamp]) => lamp);
  }

  /** Begins as the light that hangs there. */
  #lampAt(address: number, ports: number): VirtualController {
    const place = (address << 8) | ports;
    const known = this.lamps.get(place);
    if (known) return known;
    const { name, model, mac, family } = this;
    const lamp = new VirtualController({ name, model, mac, family });
    const outputs = this.#heardBy(address).flatMap(({ config }) => [...config.ports]);
    const lights = outputs.find(([port]) => port & ports)?.[1];
    if (lights) lamp.config.ports = new Map([[ports, structuredClone(lights)]]);
    this.lamps.set(place, lamp);
    return lamp;
  }

  /** Turns the outcome of some work for a command into the answer to it. */
  async answer(
    command: ControllerCommand | undefined,
    work: () => readonly number[] | Promise<readonly number[]>,
  ): Promise<CommandAnswer> {
    const status = command && this.refuses.get(command);
    if (status !== undefined) return { status, payload: [] };
    try {
      return { status: REPLY_STATUS.success, payload: await work() };
    } catch (error) {
      const reason = error instanceof EndOfBytesException ? new Misunderstanding() : error;
      if (reason instanceof Misunderstanding) this.misunderstood.push(command ?? 'unknown');
      if (reason instanceof Refusal) return { status: reason.status, payload: [] };
      throw error;
    }
  }
}

function numberOf(command: ControllerCommand, { numbers }: ControllerFamily): number {
  const number = numbers[command];
  if (number === undefined) throw new Error(`${command} has no number`);
  return number;
}
