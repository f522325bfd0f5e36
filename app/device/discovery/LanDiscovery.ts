import { makeObservable, observable, runInAction } from 'mobx';
import { Emitter } from '../../base/Emitter';
import type { Listener, Unsubscribe } from '../../base/events';
import { logError, logVerbose } from '../../base/log';
import { ProblemLog } from '../../base/ProblemLog';
import type { Datagram, Network, UdpSocket } from '../../platform/Network';
import { Lifetime } from '../../shell/Lifetime';
import { DISCOVERY_PORT, discoveryMagic } from '../protocol';
import { poll, readPollReply } from './pollPackets';
import type { ScanObstacle } from './ScanObstacle';
import type { Sighting } from './Sighting';

const TAG = 'LanDiscovery';

export const POLL_PERIOD_MS = 3000;

/** Without a network, people look at a notice that says so, and see to it that the network comes back. */
const RETURN_PERIOD_MS = 500;

/**
 * Somebody has just opened the app and looks at the list. Wi-Fi loses broadcasts now and then, so
 * the first one is not left alone.
 */
const earlyPollsMs = [200, 600, 1500];

/** A controller is gone after so long, if it was asked meanwhile. */
const SILENCE_MS = 6000;
const SILENT_POLLS = 2;

/** Replies come all at once, and are told together. */
export const BATCH_MS = 50;

const EVERYONE = '255.255.255.255';

interface Answering {
  sighting: Sighting;
  /** Since when it has had the chance to answer. */
  silentSince: number;
  unansweredPolls: number;
}

/** Finds the controllers on the phone's own network, for as long as it runs. */
export class LanDiscovery {
  obstacle: ScanObstacle | undefined = undefined;
  readonly #network: Network;
  readonly #found = new Map<string, Answering>();
  readonly #changes = new Emitter<readonly Sighting[]>();
  #run: Lifetime | undefined;
  #socket: Promise<UdpSocket> | undefined;
  /** Resolves when the last socket is closed: a new one can't have the port before. */
  #closed: Promise<void> = Promise.resolve();
  #ownAddress: string | undefined;
  readonly #problems = new ProblemLog(TAG);
  #telling: ReturnType<typeof setTimeout> | undefined;

  constructor(network: Network) {
    this.#network = network;
    makeObservable(this, { obstacle: observable });
  }

  /** Tells everyone who is there, whenever somebody has answered or is gone. */
  onChange(listener: Listener<readonly Sighting[]>): Unsubscribe {
    return this.#changes.on(listener);
  }

  /** A search that runs already asks again at once. */
  start(): void {
    this.#run?.end();
    const run = new Lifetime();
    this.#run = run;
    // Controllers that were found earlier have as long to answer as any.
    for (const entry of this.#found.values()) {
      entry.silentSince = performance.now();
      entry.unansweredPolls = 0;
    }
    // Somebody may have joined the search since the last answer, and hears what is there.
    if (this.#found.size > 0) this.#tellSoon();
    this.#ask();
    for (const delay of earlyPollsMs) run.after(delay, () => this.#ask());
    run.every(POLL_PERIOD_MS, () => {
      this.#forgetSilent();
      this.#ask();
    });
    run.every(RETURN_PERIOD_MS, () => this.obstacle && this.#ask());
  }

  /** Keeps what was found: a list that nobody refreshes is better than none. */
  stop(): void {
    this.#run?.end();
    this.#run = undefined;
    this.#closeSocket();
  }

  async #ask(): Promise<void> {
    const run = this.#run;
    try {
      const { address, broadcast = EVERYONE } = await this.#network.info();
      if (run !== this.#run) return;
      this.#moveTo(address);
      runInAction(() => {
        this.obstacle = address === undefined ? 'off' : undefined;
      });
      const socket = await this.#openSocket();
      if (run !== this.#run) return;
      logVerbose(TAG, `send TavNet Poll Broadcast[${broadcast}] >>>`);
      // A controller that missed the last broadcast is asked by itself, which Wi-Fi makes sure of.
      const missing = [...this.#found.values()].filter((entry) => entry.unansweredPolls > 0);
      for (const entry of this.#found.values()) entry.unansweredPolls += 1;
      const targets = [broadcast, ...missing.map(({ sighting }) => sighting.address)];
      await Promise.all(targets.map((target) => socket.send([poll], target, DISCOVERY_PORT)));
      this.#problems.succeeded();
    } catch (error) {
      if (run === this.#run) this.#problems.failed(String(error));
    }
  }

  /** On another network, nobody of the old one is there. */
  #moveTo(address: string | undefined): void {
    if (this.#ownAddress !== undefined && address !== this.#ownAddress) {
      this.#found.clear();
      this.#tellSoon();
    }
    this.#ownAddress = address;
  }

  #openSocket(): Promise<UdpSocket> {
    if (this.#socket) return this.#socket;
    // The search may have ended, and another begun with a socket of its own.
    const forget = () => {
      if (this.#socket === opened) this.#socket = undefined;
    };
    const opened: Promise<UdpSocket> = this.#closed
      .then(() =>
        this.#network.openUdp({
          port: DISCOVERY_PORT,
          broadcast: true,
          // Lighting desks send whole shows to the same port, which the page needn't hear.
          startsWith: Uint8Array.from(discoveryMagic),
        }),
      )
      .then((socket) => {
        socket.onDatagram((datagram) => this.#take(datagram));
        socket.onClosed(forget);
        return socket;
      })
      .catch((error: unknown) => {
        forget();
        throw new Error(`socket bind error -> ${error}`, { cause: error });
      });
    this.#socket = opened;
    return opened;
  }

  #closeSocket(): void {
    const opened = this.#socket;
    this.#socket = undefined;
    if (!opened) return;
    this.#closed = opened
      .then((socket) => socket.close())
      .catch((error: unknown) => logError(TAG, `stopDiscovery() occur error: ${error}`));
  }

  #take({ data, address }: Datagram): void {
    // The phone hears its own broadcast.
    if (address === this.#ownAddress) return;
    const sighting = readPollReply(data, address);
    if (!sighting) return;
    // In a large house, hundreds answer several times a second: only those who are new there count.
    if (this.#found.get(sighting.code)?.sighting.address !== address) this.#forgetThoseAt(address);
    this.#found.set(sighting.code, {
      sighting,
      silentSince: sighting.heardAt,
      unansweredPolls: 0,
    });
    this.#tellSoon();
  }

  /** Controllers are somewhere else as soon as another one has their address. */
  #forgetThoseAt(address: string): void {
    for (const [code, { sighting }] of this.#found) {
      if (sighting.address === address) this.#found.delete(code);
    }
  }

  #forgetSilent(): void {
    const limit = performance.now() - SILENCE_MS;
    for (const [code, { silentSince, unansweredPolls }] of this.#found) {
      if (silentSince >= limit || unansweredPolls < SILENT_POLLS) continue;
      this.#found.delete(code);
      this.#tellSoon();
    }
  }

  #tellSoon(): void {
    this.#telling ??= setTimeout(() => {
      this.#telling = undefined;
      this.#changes.emit([...this.#found.values()].map(({ sighting }) => sighting));
    }, BATCH_MS);
  }
}
