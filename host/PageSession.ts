import { Mutex } from '../app/base/Mutex';
import { within } from '../app/base/waiting';
import type { Bluetooth } from '../app/platform/Bluetooth';
import type { Database, SqlExecutor } from '../app/platform/Database';
import {
  type HostCalls,
  type PageEvents,
  type PassedThrough,
  passedThrough,
} from '../app/platform/host/protocol';
import { type AnyFunction, Rpc } from '../app/platform/host/Rpc';
import { jsonLengthOf, MOST_TOGETHER, messagesIn } from '../app/platform/host/wire';
import type { UdpSocket } from '../app/platform/Network';
import type { HostPlatform } from './HostPlatform';
import { logProblem } from './logProblem';
import type { RadioShare } from './radio/SharedRadio';
import { checkStatement } from './statements';

/** For what a page had asked to send before it went. */
const LAST_WORDS_MS = 1000;
/** A page that sleeps doesn't answer. */
const AWAKE_MS = 1000;
const LONGEST_NAME = 40;
/** What is larger travels as bytes. The host serves nobody else while it reads JSON. */
const LONGEST_JSON = 2_000_000;

/*
 * A phone's share of the host, far more than the app needs: a guest's phone may run anything, and the others are not
 * to notice it.
 */
/** A home has some two hundred lights. */
const MOST_SOCKETS = 400;
const SHORTEST_REPEAT_MS = 1000;
/** What these give is held in memory. */
const MOST_AT_ONCE = { 'files.read': 8, 'http.request': 32 };

interface OpenTransaction {
  executor: SqlExecutor;
  /** Keeps or undoes the changes. */
  end(keep: boolean): Promise<void>;
}

/** The phone that the page is on. */
export interface Caller {
  /** The name of the phone, for people who want a light that it has. */
  name: string;
  /** Nothing for a browser on the host's own machine. */
  address?: string | undefined;
}

class Undone extends Error {}

/** Serves the platform to one page, and puts everything back that the page held when it ends. */
export class PageSession {
  readonly #platform: HostPlatform;
  readonly #rpc: Rpc<PageEvents>;
  readonly #sockets = new Map<number, UdpSocket>();
  readonly #transactions = new Map<number, OpenTransaction>();
  readonly #radio: RadioShare;
  readonly #phone: string;
  /** What others read of it. */
  readonly #holder: { phone: string };
  /** Packets on their way to lights. */
  readonly #sending = new Set<Promise<void>>();
  readonly #subscriptions: (() => void)[];
  readonly #news: Pick<PageEvents, 'changedElsewhere' | 'busyElsewhere' | 'lockChanged'> = {
    changedElsewhere: (news) => this.#rpc.tell('changedElsewhere', news),
    busyElsewhere: (device, isBusy) => this.#rpc.tell('busyElsewhere', device, isBusy),
    lockChanged: (name, lock) => this.#rpc.tell('lockChanged', name, lock),
  };
  #lastId = 0;
  #ended = false;

  constructor(
    platform: HostPlatform,
    send: (message: Uint8Array) => void,
    { name = '', address }: Partial<Caller> = {},
  ) {
    this.#platform = platform;
    this.#phone = name;
    this.#holder = { phone: name };
    const bluetooth = platform.radio.join({
      holder: this.#holder,
      isAwake: () => this.#isAwake(),
    });
    this.#radio = bluetooth;
    const functions = functionsFor({ ...platform, bluetooth }, this.#calls());
    functions.set('bluetooth.write', (...args: Parameters<Bluetooth['write']>) =>
      this.#send(bluetooth.write(...args)),
    );
    for (const [name, most] of Object.entries(MOST_AT_ONCE)) {
      const call = functions.get(name) as AnyFunction;
      const turns = new Mutex(most);
      functions.set(name, (...args) => turns.run(() => call(...args)));
    }
    this.#rpc = new Rpc(send, (name) => functions.get(name));
    const { firmware, settings, problems } = platform;
    this.#subscriptions = [
      bluetooth.onAdapterState((on) => this.#rpc.tell('adapterState', on)),
      bluetooth.onDevicesFound((devices) => this.#rpc.tell('devicesFound', devices)),
      bluetooth.onCharacteristicValue((value) => this.#rpc.tell('characteristicValue', value)),
      bluetooth.onConnectionState((state) => this.#rpc.tell('connectionState', state)),
      bluetooth.onShown((light) => this.#rpc.tell('shownElsewhere', light)),
      () => platform.news.leave(this.#news),
      () => platform.locks.leave(this.#news),
      firmware.onState((state) => this.#rpc.tell('firmwareState', state)),
    ];
    this.#rpc.tell('welcome', { phone: { ...platform.phone, address }, settings, problems });
    platform.news.join(this.#news);
    platform.locks.join(this.#news);
  }

  receive(wire: Uint8Array): void {
    let count = 0;
    let length = 0;
    for (const message of messagesIn(wire)) {
      count += 1;
      length += jsonLengthOf(message);
      if (count > MOST_TOGETHER || length > LONGEST_JSON)
        throw new Error('The message is too long');
      this.#rpc.receive(message);
    }
  }

  sayAlive(): void {
    this.#rpc.tell('alive');
  }

  /** Settles when the page's ports and databases are free for the next one. */
  async end(): Promise<void> {
    this.#ended = true;
    this.#rpc.close(new Error('The page is gone'));
    for (const unsubscribe of this.#subscriptions) unsubscribe();
    // When somebody switches a light and closes the page at once, the light is to get all of it.
    await within(LAST_WORDS_MS, Promise.allSettled(this.#sending)).catch(() => undefined);
    void settled([this.#radio.leave()]);
    await settled([
      ...[...this.#sockets.values()].map((socket) => socket.close()),
      ...[...this.#transactions.values()].map((transaction) => transaction.end(false)),
    ]);
  }

  /** Finds out at the same time how to call it. */
  async #isAwake(): Promise<boolean> {
    try {
      const { isThere, name } = await within(AWAKE_MS, this.#rpc.call('whoLooks'));
      this.#holder.phone = name ? `${name.slice(0, LONGEST_NAME)} (${this.#phone})` : this.#phone;
      return isThere;
    } catch {
      return false;
    }
  }

  #calls(): HostCalls {
    const { network, locks } = this.#platform;
    return {
      networkInfo: () => network.info(),
      wifiName: () => network.wifiName(),
      gateway: () => network.gateway(),
      tellChanged: async (news) => this.#platform.news.tellChanged(news, this.#news),
      tellBusy: async (device, isBusy) => this.#platform.news.tellBusy(device, isBusy, this.#news),
      tellShown: async (light) => this.#radio.tellShown(light),
      follow: async (addresses) => this.#radio.follow(addresses),
      takeLock: (name, note) => locks.take(name, note, this.#news),
      releaseLock: (name) => locks.release(name, this.#news),
      abandonLock: async (name) => locks.abandon(name, this.#news),

      openUdp: async (options) => {
        const socket = await network.openUdp(options);
        const refusal = this.#ended
          ? 'The page is gone'
          : this.#sockets.size >= MOST_SOCKETS && 'The phone has too many sockets';
        if (refusal) {
          await socket.close();
          throw new Error(refusal);
        }
        const id = ++this.#lastId;
        this.#sockets.set(id, socket);
        socket.onDatagram(({ address, port, data }) =>
          this.#rpc.tell('datagram', id, address, port, data),
        );
        socket.onClosed((error) => {
          this.#sockets.delete(id);
          this.#rpc.tell('udpClosed', id, error?.message ?? 'The socket has ended');
        });
        return id;
      },
      sendUdp: (id, packets, address, port, pauseMs, topic) =>
        this.#send(this.#socket(id).send(packets, address, port, pauseMs, topic)),
      repeatUdp: (id, packet, address, port, everyMs) =>
        this.#socket(id).repeat(
          packet,
          address,
          port,
          Math.max(Number(everyMs) || 0, SHORTEST_REPEAT_MS),
        ),
      closeUdp: async (id) => {
        const socket = this.#sockets.get(id);
        this.#sockets.delete(id);
        await socket?.close();
      },

      query: async (database, transaction, sql, values) => {
        checkStatement(sql);
        return this.#on(database, transaction, (executor) => executor.query(sql, values));
      },
      execute: async (database, transaction, sql, values) => {
        checkStatement(sql);
        return this.#on(database, transaction, (executor) => executor.execute(sql, values));
      },
      begin: async (name) => this.#begin(await this.#platform.databases.open(name)),
      end: (id, keep) => this.#transaction(id).end(keep),
    };
  }

  #send(sending: Promise<void>): Promise<void> {
    this.#sending.add(sending);
    return sending.finally(() => this.#sending.delete(sending));
  }

  #socket(id: number): UdpSocket {
    const socket = this.#sockets.get(id);
    if (!socket) throw new Error('The socket is closed');
    return socket;
  }

  /** In the order in which the page has asked: a transaction must not overtake what came before. */
  async #on<T>(
    database: string,
    transaction: number | undefined,
    work: (executor: SqlExecutor) => Promise<T>,
  ): Promise<T> {
    if (transaction !== undefined) return work(this.#transaction(transaction).executor);
    return work(await this.#platform.databases.open(database));
  }

  #transaction(id: number): OpenTransaction {
    const transaction = this.#transactions.get(id);
    if (!transaction) throw new Error('The transaction has ended');
    return transaction;
  }

  /** Answers when the transaction has the file, which it then keeps until the page ends it. */
  #begin(database: Database): Promise<number> {
    const id = ++this.#lastId;
    return new Promise((begun, failed) => {
      const work = (executor: SqlExecutor) =>
        new Promise<void>((keep, undo) => {
          const end = (kept: boolean) => {
            if (kept) keep();
            else undo(new Undone());
            return finished;
          };
          this.#transactions.set(id, { executor, end });
          if (this.#ended) undo(new Undone());
          begun(id);
        });
      const finished = database
        .transaction(work)
        .catch((error: unknown) => {
          if (!(error instanceof Undone)) throw error;
        })
        .finally(() => this.#transactions.delete(id));
      // Only matters before the transaction has begun; later the page hears it from its next call.
      finished.catch(failed);
    });
  }
}

async function settled(endings: Promise<void>[]): Promise<void> {
  for (const ending of await Promise.allSettled(endings)) {
    if (ending.status === 'rejected') logProblem('After a page had gone', ending.reason);
  }
}

/** By their names on the wire. */
function functionsFor(platform: PassedThrough, calls: HostCalls): Map<string, AnyFunction> {
  const functions = new Map<string, AnyFunction>(Object.entries(calls));
  for (const area of Object.keys(passedThrough) as (keyof PassedThrough)[]) {
    const target = platform[area];
    for (const name of passedThrough[area]) {
      const call = target[name as keyof typeof target] as AnyFunction;
      functions.set(`${area}.${name}`, (...args) => call.apply(target, args));
    }
  }
  return functions;
}
