import { observable, runInAction } from 'mobx';
import {
  ALIVE_EVERY_MS,
  CLOSED_FULL,
  CLOSED_OUTDATED,
  CLOSED_REPLACED,
  type HostCalls,
  type PageEvents,
  SOCKET_PATH,
  TOKEN_PATH,
  type TokenAnswer,
  type Welcome,
} from './protocol';
import { Rpc } from './Rpc';
import { sendTogether } from './wire';

const RETRY_AFTER_MS = 700;
/** A host that starts anew is back within a second, and somebody may wait for their lights. */
const KNOCK_EVERY_MS = 250;
const TOKEN_TIMEOUT_MS = 5_000;
const NEEDS_KEY = 401;
const SILENT_CHECKS_UNTIL_LOST = 3;

export type HostState =
  | 'connected'
  /** Tries again by itself; calls fail meanwhile. */
  | 'reconnecting'
  /** Another page has taken over. What it changes is only known to one that loads anew. */
  | 'replaced'
  /** As many phones use the host as it takes. This one tries again until one of them has gone. */
  | 'full';

export interface HostLinkOptions {
  /** Where the page came from, for example "http://127.0.0.1:4680". */
  origin: string;
  openSocket: (url: string) => WebSocket;
  /**
   * Called when the host has another version of the app than the page, or newer data. What the page couldn't
   * store while its host was away is stored by then, or can be while it goes.
   */
  reload: () => void;
}

export interface HostLinkEvents extends Omit<PageEvents, 'welcome' | 'alive'> {
  /** Settles when the host has been told what was changed while it was away. */
  connected(welcome: Welcome): Promise<void>;
  lost(error: Error): void;
}

/** The page's one connection to its host, kept up for as long as the page lives. */
export class HostLink {
  readonly #options: HostLinkOptions;
  readonly #events: HostLinkEvents;
  readonly #state = observable.box<HostState>('reconnecting');
  readonly #page = crypto.getRandomValues(new Uint32Array(2)).join('-');
  #rpc: Rpc<HostCalls>;
  #build: string | undefined;
  #hasTriedToLeave = false;
  #closed = false;
  #leave: () => void = () => undefined;

  constructor(options: HostLinkOptions, events: HostLinkEvents) {
    this.#options = options;
    this.#events = events;
    this.#rpc = new Rpc(
      () => undefined,
      () => undefined,
    );
    this.#rpc.close(new Error('The app has not reached its host yet'));
    void this.#connect(true);
  }

  /** Observable. */
  get state(): HostState {
    return this.#state.get();
  }

  /** Of the connection there is now, or of the last one: its calls fail. */
  get rpc(): Rpc<HostCalls> {
    return this.#rpc;
  }

  /** Leaves the host for good, as closing the page does. */
  close(): void {
    this.#closed = true;
    this.#leave();
  }

  async #connect(takeOver: boolean): Promise<void> {
    try {
      const answer = await this.#askToken();
      if (this.#closed) return;
      // The host's own page then asks for the key.
      this.#build ??= answer?.build;
      const isOutdated = answer?.build !== this.#build;
      // The new version may not understand this one.
      if (answer === undefined || (isOutdated && this.#hasTriedToLeave)) {
        this.#options.reload();
        return;
      }
      this.#hasTriedToLeave = isOutdated;
      this.#open(answer.token, takeOver, isOutdated);
    } catch {
      // The host is not there yet; the state says so all the while.
      this.#retry(takeOver, KNOCK_EVERY_MS);
    }
  }

  #retry(takeOver: boolean, pauseMs = RETRY_AFTER_MS): void {
    if (!this.#closed) setTimeout(() => void this.#connect(takeOver), pauseMs);
  }

  /** Gives none to browsers that have to show the host's key first. */
  async #askToken(): Promise<TokenAnswer | undefined> {
    const response = await fetch(this.#options.origin + TOKEN_PATH, {
      cache: 'no-store',
      signal: AbortSignal.timeout(TOKEN_TIMEOUT_MS),
    });
    if (response.status === NEEDS_KEY) return undefined;
    if (!response.ok) throw new Error(`The host answered ${response.status}`);
    return response.json();
  }

  /** A page of another version only hands over what it has. */
  #open(token: string, takeOver: boolean, isOutdated: boolean): void {
    const query = new URLSearchParams({ token, page: this.#page, takeOver: String(takeOver) });
    const address = this.#options.origin.replace(/^http/, 'ws');
    const socket = this.#options.openSocket(`${address}${SOCKET_PATH}?${query}`);
    socket.binaryType = 'arraybuffer';
    let hasHeld = false;
    const functions: PageEvents = {
      ...this.#events,
      alive: () => {
        hasHeld = true;
      },
      welcome: (welcome) => {
        this.#rpc = rpc;
        const told = this.#events.connected(welcome);
        if (isOutdated) void told.then(this.#options.reload);
        else this.#setState('connected');
      },
    };
    const rpc = new Rpc<HostCalls>(
      sendTogether((wire) => socket.send(wire as Uint8Array<ArrayBuffer>)),
      (name) => functions[name as keyof PageEvents],
    );

    // Counted in checks and not in time, so that a phone that slept hears what has arrived first.
    let silentChecks = 0;
    const watch = setInterval(() => {
      silentChecks += 1;
      if (silentChecks > SILENT_CHECKS_UNTIL_LOST) end(undefined);
    }, ALIVE_EVERY_MS);
    const end = (code: number | undefined) => {
      clearInterval(watch);
      socket.onclose = null;
      socket.onmessage = null;
      socket.close();
      const error = new Error('The connection to the host was lost');
      rpc.close(error);
      const wasServed = this.#rpc === rpc;
      const isReplaced = code === CLOSED_REPLACED;
      // First, so that nobody blames the lights, and looks for them in vain.
      this.#setState(stateAfter(code));
      if (wasServed) this.#events.lost(error);
      if (code === CLOSED_OUTDATED) this.#options.reload();
      else if (!isReplaced) {
        // Mostly the phone has slept, and somebody has woken it to change a light now.
        this.#retry(takeOver && !wasServed, hasHeld ? 0 : RETRY_AFTER_MS);
      }
    };
    socket.onmessage = ({ data }) => {
      silentChecks = 0;
      rpc.receive(new Uint8Array(data));
    };
    socket.onclose = ({ code }) => end(code);
    this.#leave = () => end(undefined);
  }

  #setState(state: HostState): void {
    runInAction(() => this.#state.set(state));
  }
}

function stateAfter(code: number | undefined): HostState {
  if (code === CLOSED_REPLACED) return 'replaced';
  return code === CLOSED_FULL ? 'full' : 'reconnecting';
}
