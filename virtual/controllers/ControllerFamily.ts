import type { CommandNumbers, ControllerCommand } from '../wire/commandNumbers';
import { REPLY_STATUS } from '../wire/numbers';
import type { ControllerCore } from './ControllerCore';
import type { PacketFraming } from './PacketFraming';

type Answer = readonly number[] | undefined;

/** Does what a command asks and gives the answer's payload. */
export type CommandHandler = (
  controller: ControllerCore,
  args: readonly number[],
  /** The bits of those that it is for. */
  ports: number,
  // biome-ignore lint/suspicious/noConfusingVoidType: most commands are answered with nothing.
) => Answer | Promise<Answer> | void;

export type CommandTable = Readonly<Partial<Record<ControllerCommand, CommandHandler>>>;

/** A command behind whose arguments a long run of data follows. */
export interface StreamedCommand {
  /** How much follows, where the arguments and not the packet say so. */
  lengthIn(args: readonly number[]): number;
  take(controller: ControllerCore, args: readonly number[], data: Uint8Array): Answer;
}

/** What sets the controllers of one kind apart. */
export interface ControllerFamily {
  readonly numbers: CommandNumbers;
  readonly commands: CommandTable;
  /** The ports that the first argument names; all other commands are for the first port. */
  readonly portsIn?: (command: ControllerCommand, args: readonly number[]) => number | undefined;
  readonly streams: Readonly<Partial<Record<ControllerCommand, StreamedCommand>>>;
  /** Whether every block of streamed data is acknowledged, or only the whole. */
  readonly acknowledgesBlocks: boolean;
  report(controller: ControllerCore): number[];
  /** What a timer's number has it do, if there is more than off and on. */
  actByTimer?(controller: ControllerCore, action: number): void;
  /** Older ones say less of themselves to all who listen. */
  readonly advertisementVersion?: 0 | 1;
  /** For controllers whose packets look like nobody else's. */
  openFraming?(packetSize: number | undefined, controller: ControllerCore): PacketFraming;
}

/** Thrown by a handler to answer with a failure. */
export class Refusal extends Error {
  readonly status: number;

  constructor(reason: keyof typeof REPLY_STATUS) {
    super(reason);
    this.status = REPLY_STATUS[reason];
  }
}

/** No controller of this family takes the command in such a form: its sender is mistaken. */
export class Misunderstanding extends Refusal {
  constructor(reason: 'invalidSyntax' | 'unsupported' = 'invalidSyntax') {
    super(reason);
  }
}
