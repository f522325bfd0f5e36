import { type IReactionDisposer, reaction, runInAction } from 'mobx';
import { logDebug, logError } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import { pause, unlessAborted } from '../../base/waiting';
import { Command } from '../command/Command';
import {
  DeviceConnectionException,
  DeviceDisconnectedException,
  DeviceNotOnlineException,
  isTold,
  NotConnectedException,
} from '../command/DeviceExceptions';
import type { ConnectionCapability } from '../enumerations';
import { familyOf } from '../families/familyOf';
import type { Connection } from '../link/Connection';
import { connectionOver } from '../link/connectionOver';
import type { Transport } from '../link/transports/Transport';
import type { TransportFactories } from '../link/transports/TransportFactory';
import { linkFacts } from '../linkFacts';
import type { Device, LinkState } from '../records/Device';

export const OPEN_TIMEOUT_MS = 5000;
export const RETRY_PAUSE_MS = 500;
/** In the local network, a light that is there answers within this time. */
const QUICK_OPEN_MS = 500;
const RETRIES = 2;

export interface ConnectOptions {
  /**
   * Only this kind of connection is tried. Without a kind, all on which the device answers are tried, one after the
   * other.
   */
  kind?: ConnectionCapability;
  /** Further attempts after the first, for each kind. */
  retries?: number;
  /**
   * Tries the local network briefly before the radio: a light that answers there opens sooner, gets drawings and
   * music in time, and stays free for other phones.
   */
  isNetworkFirst?: boolean;
}

export interface SessionEvents {
  /** The device goes on at another address. */
  onMoved(from: Connection): void;
  /** The device has stopped answering. */
  onLost(connection: Connection): void;
}

const replaced = new DeviceConnectionException('Another attempt has taken its place');

interface Attempt {
  work: Promise<unknown>;
  ending: AbortController;
}

/** Keeps one controller connected: finds a way that works, and follows the controller to a new address. */
export class DeviceSession {
  readonly #device: Device;
  readonly #transports: TransportFactories;
  readonly #events: SessionEvents;
  #connection: Connection | undefined;
  /** The open way is the one that somebody has asked for: it isn't left for another. */
  #isChosen = false;
  /** The attempt to connect that is under way. */
  #attempt: Attempt | undefined;
  readonly #waiting = new Mutex();
  #stopFollowing: IReactionDisposer | undefined;

  constructor(device: Device, transports: TransportFactories, events: SessionEvents) {
    this.#device = device;
    this.#transports = transports;
    this.#events = events;
  }

  get open(): Connection | undefined {
    return this.#connection;
  }

  /**
   * Goes on over another way, unless somebody has chosen or needs the present one. The old connection stays open
   * until the new one is.
   */
  async changeTo(kind: ConnectionCapability): Promise<void> {
    const old = this.#connection;
    if (!old || old.transport.kind === kind || this.#isChosen) return;
    await this.#replace(old, kind, QUICK_OPEN_MS, () => !this.#attempt && !old.isNeeded);
  }

  /** The open connection. If an attempt is under way, its end is waited for. */
  async connection(): Promise<Connection> {
    if (!this.#connection) await this.#attempt?.work.catch(() => undefined);
    if (!this.#connection) throw new NotConnectedException();
    return this.#connection;
  }

  /**
   * The connection, if a command can leave over it at once: the device has proved itself, and no earlier command
   * still waits.
   */
  get proven(): Connection | undefined {
    const isTried = this.#attempt && this.#device.link !== 'ready';
    return isTried || this.#waiting.isHeld ? undefined : this.#connection;
  }

  /** Waits until a command can leave. Commands leave in the order in which they came. */
  async whenProven(): Promise<Connection> {
    await this.#waiting.run(() => this.#attempt?.work.catch(() => undefined));
    return this.connection();
  }

  /** Does work that other commands wait for: they leave once it has ended. */
  holdOthers<T>(work: () => Promise<T>): Promise<T> {
    return this.#waiting.run(work);
  }

  /**
   * Opens a way to the device, unless one is open, and has `prepare` ask what is to be known first. When either
   * fails, the next way is tried; ways that couldn't be opened are tried again. An earlier attempt that still runs
   * ends, and its caller gets the outcome of this one. Nothing stays open once the signal is aborted.
   */
  async connect<T>(
    options: ConnectOptions,
    prepare: () => Promise<T>,
    signal?: AbortSignal,
  ): Promise<T> {
    signal?.throwIfAborted();
    this.#end(replaced);
    const ending = new AbortController();
    const abort = () => ending.abort(signal?.reason);
    signal?.addEventListener('abort', abort);
    const own = unlessAborted(ending.signal, this.#connect(options, prepare, ending.signal));
    const work = own.catch((error) => {
      const newer = this.#attempt?.work as Promise<T> | undefined;
      if (error !== replaced || !newer) throw error;
      return signal ? unlessAborted(signal, newer) : newer;
    });
    const attempt = { work, ending };
    this.#attempt = attempt;
    try {
      return await work;
    } finally {
      signal?.removeEventListener('abort', abort);
      if (this.#attempt === attempt) this.#attempt = undefined;
    }
  }

  async disconnect(): Promise<void> {
    this.#end(new DeviceDisconnectedException());
    await this.#drop('disconnected');
  }

  #end(reason: Error): void {
    this.#attempt?.ending.abort(reason);
    this.#attempt = undefined;
  }

  /**
   * To be called when an answer is missing. Where single packets get lost, the device is asked for a sign of life. A
   * radio link that doesn't answer is of no use, and ends.
   */
  async doubt(connection = this.#connection): Promise<void> {
    if (!connection) return;
    const { transport } = connection;
    if (transport.checkAlive) transport.checkAlive();
    else await this.#giveUp(connection);
  }

  async #drop(link: LinkState): Promise<void> {
    const connection = this.#connection;
    this.#use(undefined, link);
    await connection?.close().catch(logClosing);
  }

  async #connect<T>(
    { kind, retries = RETRIES, isNetworkFirst = false }: ConnectOptions,
    prepare: () => Promise<T>,
    signal: AbortSignal,
  ): Promise<T> {
    const open = this.#connection;
    if (open && (kind ?? open.transport.kind) === open.transport.kind) {
      try {
        return await prepare();
      } catch (error) {
        signal.throwIfAborted();
        logDebug('DeviceSession', `open, but of no use: ${error}`);
      }
    }
    this.#isChosen = kind !== undefined;
    const device = this.#device;
    const kinds = kind ? [kind].filter((asked) => device.answersOver(asked)) : device.usableKinds;
    const drop = () => {
      logAttempt('cancel connect!!!');
      return this.#drop('disconnected');
    };
    signal.addEventListener('abort', drop);
    try {
      await this.#drop('connecting');
      let failure: unknown = new DeviceNotOnlineException();
      const tried = new Set<ConnectionCapability>();
      const useless = new Set<ConnectionCapability>();
      let count = 0;
      const quick = isNetworkFirst ? quickTries(kinds) : [];
      for (const [candidate, timeoutMs] of [...quick, ...triesOver(kinds, retries)]) {
        if (useless.has(candidate)) continue;
        if (tried.has(candidate)) await pause(RETRY_PAUSE_MS, signal);
        tried.add(candidate);
        count += 1;
        logAttempt(`#connect(): ${count} times, over ${candidate}`);
        let connection: Connection | undefined;
        try {
          connection = await this.#open(candidate, signal, timeoutMs);
          this.#use(connection, 'open');
          logAttempt(`#connect(): connect successful in ${count} times`);
          const prepared = await prepare();
          logAttempt('#connect(): connected.');
          return prepared;
        } catch (error) {
          signal.throwIfAborted();
          logAttempt(`#connect()#asyncMap(): connect failed in ${count} times, ${error}`);
          logAttempt(`#connect(): connect failed in ${count - 1} times. ${error}`);
          failure = error;
          // A link that broke may hold the next time. But a device that says nothing over a good link, or refuses,
          // would do so again.
          if (connection && !hasBroken(error)) useless.add(candidate);
          await this.#drop('connecting');
        }
      }
      logAttempt('#stop reconnect >>>>>>>>>>>>>>>>>> ');
      await this.#drop('disconnected');
      throw asConnectionException(failure);
    } finally {
      signal.removeEventListener('abort', drop);
    }
  }

  async #open(
    kind: ConnectionCapability,
    signal?: AbortSignal,
    timeoutMs = OPEN_TIMEOUT_MS,
  ): Promise<Connection> {
    signal?.throwIfAborted();
    const transport = await this.#createTransport(kind);
    signal?.throwIfAborted();
    const close = () => transport.close().catch(logClosing);
    signal?.addEventListener('abort', close);
    try {
      await transport.open(timeoutMs);
      if (signal?.aborted) logAttempt('#connect(): disconnect if connected after cancel.');
      signal?.throwIfAborted();
    } catch (error) {
      // Only now the phone learns which other phone has the device: while it connects, it doesn't search.
      if (transport.heldBy) {
        runInAction(() => {
          this.#device.heldBy = transport.heldBy;
        });
      }
      await close();
      throw error;
    } finally {
      signal?.removeEventListener('abort', close);
    }
    const connection = connectionOver(transport, this.#device.model);
    transport.onClosed((reason) =>
      // If the user has already been told of the reason, the commands that still wait end with it, too, and nobody is
      // told again.
      this.#lose(connection, isTold(reason) ? reason : undefined),
    );
    return connection;
  }

  async #createTransport(kind: ConnectionCapability): Promise<Transport> {
    const device = this.#device;
    const address = device.addresses.get(kind);
    const create = this.#transports[kind];
    if (!create || address === undefined) throw new DeviceNotOnlineException(`No way over ${kind}`);
    const heartbeatCode = familyOf(device.model).codes.heartbeat ?? Command.codeOf('heartbeat');
    return create({ device, address, heartbeatCode });
  }

  #use(connection: Connection | undefined, link: LinkState): void {
    this.#stopFollowing?.();
    this.#connection = connection;
    runInAction(() => {
      const device = this.#device;
      // The device's last advertisement is from before the connection, and knows nothing of later changes.
      if (device.link === 'ready' && link !== 'ready') device.learnPower(device.isLightOn);
      device.link = link;
      device.linkKind = connection?.transport.kind;
      device.linkedLoader = connection?.transport.loader;
    });
    if (!connection) return;
    const { kind, address } = connection.transport;
    this.#stopFollowing = reaction(
      () => this.#device.addresses.get(kind),
      (newAddress) => {
        // The device loses its address as soon as another device is heard there.
        if (newAddress === undefined) void this.#giveUp(connection);
        else if (newAddress !== address) void this.#follow(connection);
      },
      { fireImmediately: true },
    );
  }

  /** The device has shown up elsewhere, as after a restart of the router. */
  async #follow(old: Connection): Promise<void> {
    try {
      await this.#replace(old, old.transport.kind);
    } catch (error) {
      logDebug('DeviceSession', `not at its new address yet: ${error}`);
      // Another device may have the old address by now.
      await this.#giveUp(old);
    }
  }

  async #replace(
    old: Connection,
    kind: ConnectionCapability,
    timeoutMs = OPEN_TIMEOUT_MS,
    isFree = () => true,
  ): Promise<void> {
    const other = await this.#open(kind, undefined, timeoutMs);
    if (this.#connection !== old || !isFree()) {
      await other.close();
      return;
    }
    this.#use(other, this.#device.link);
    await old.close().catch(logClosing);
    this.#events.onMoved(old);
  }

  async #giveUp(connection: Connection): Promise<void> {
    this.#lose(connection);
    await connection.close().catch(logClosing);
  }

  #lose(connection: Connection, reason?: Error): void {
    connection.end(reason);
    // An attempt that is under way goes on with the next way to the device.
    const link = this.#attempt ? 'connecting' : 'disconnected';
    if (this.#connection !== connection) return;
    this.#use(undefined, link);
    this.#events.onLost(connection);
  }
}

/** A way to a device, and how long that may take to open. */
type Try = readonly [kind: ConnectionCapability, timeoutMs: number];

/**
 * All near ways in turn, then all of them again: a light that is on the network, but too far for the radio, is there
 * at once. The long way through the cloud comes last and only once.
 */
function triesOver(kinds: readonly ConnectionCapability[], retries: number): Try[] {
  const near = kinds.filter((kind) => !linkFacts[kind].isFar);
  const rounds = Array.from({ length: retries + 1 }, () => near).flat();
  const far = kinds.filter((kind) => linkFacts[kind].isFar);
  return [...rounds, ...far].map((kind) => [kind, OPEN_TIMEOUT_MS]);
}

/** Over the local network, if there is a radio link to fall back on. */
function quickTries(kinds: readonly ConnectionCapability[]): Try[] {
  if (!kinds.some((kind) => linkFacts[kind].isRadio)) return [];
  return kinds
    .filter((kind) => !linkFacts[kind].isRadio && !linkFacts[kind].isFar)
    .map((kind) => [kind, QUICK_OPEN_MS]);
}

const hasBroken = (error: unknown) =>
  error instanceof DeviceDisconnectedException || error instanceof NotConnectedException;

function asConnectionException(error: unknown): DeviceConnectionException {
  if (error instanceof DeviceConnectionException) return error;
  return new DeviceConnectionException(String(error), { cause: error });
}

/** People who help users search the log for these texts. */
const logAttempt = (text: string) => logDebug('DeviceSession', text);

function logClosing(error: unknown): void {
  logError('DeviceSession', `disconnect error: ${error}`);
}
