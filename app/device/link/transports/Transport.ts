import type { Listener, Unsubscribe } from '../../../base/events';
import type { LinkHolder } from '../../../platform/Bluetooth';
import type { PacketCodec } from '../../command/PacketCodec';
import type { ConnectionCapability } from '../../enumerations';
import type { LoaderKind } from '../../loaders';

/** A controller loses commands that come faster. */
export const COMMAND_PAUSE_MS = 80;

/** Who gets a message in the mesh network, if not the controller itself. */
export interface Recipient {
  /** The address of a group. */
  readonly group?: number | undefined;
  /** The code of another light. */
  readonly light?: string | undefined;
}

/** What only some links have to know of a message. */
export interface Delivery {
  readonly recipient?: Recipient | undefined;
  /** Somebody waits for the answer, which a mesh has to know. */
  readonly isAsked?: boolean;
  /**
   * Where the transport `keepsNewest`, the packet takes the place of an earlier one of the same topic that still
   * waits.
   */
  readonly topic?: string | undefined;
}

/** One way to one controller. It carries packets and knows nothing of what they mean. */
export interface Transport {
  readonly kind: ConnectionCapability;
  readonly address: string;
  /** Bytes of one write over a radio, the radio's own three included, once they are agreed. */
  readonly mtu?: number | undefined;
  /** How the controller at the other end wants firmware, when it takes nothing else. */
  readonly loader?: LoaderKind | undefined;
  /** Who has the controller's only link, if that is why the transport couldn't be opened. */
  readonly heldBy?: LinkHolder | undefined;
  /** Only for links that have a packet form of their own. */
  readonly codec?: PacketCodec;
  /** What waits for its turn gives way to what is newer. */
  readonly keepsNewest?: boolean;
  /** How long the controller needs between two commands. */
  readonly pauseMs: number;
  /** The pause after packets that may get lost, if that is shorter. */
  readonly passingPauseMs?: number;

  /** Resolves when the controller has answered. Rejects when it has not done so in time. */
  open(timeoutMs: number): Promise<void>;
  /**
   * The packets leave `pauseMs` apart, and so long after the last one before them. Resolves when
   * all have left.
   */
  send(packets: readonly Uint8Array[], pauseMs: number, delivery?: Delivery): Promise<void>;
  onPacket(listener: Listener<Uint8Array>): Unsubscribe;
  /** Called once when the link has ended without `close`. */
  onClosed(listener: Listener<Error | undefined>): Unsubscribe;
  close(): Promise<void>;

  /** Sends nothing by itself until told otherwise. */
  setQuiet?(quiet: boolean): void;
  /** Finds out whether the controller is still there, and ends the link when it isn't. */
  checkAlive?(): void;
}
