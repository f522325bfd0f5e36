import type { RawData, WebSocket } from 'ws';
import { CLOSED_FULL, CLOSED_OUTDATED, CLOSED_REPLACED } from '../app/platform/host/protocol';
import type { HostPlatform } from './HostPlatform';
import { leaveTime } from './leaveTime';
import { logProblem } from './logProblem';
import { type Caller, PageSession } from './PageSession';

const SILENT_CHECKS_UNTIL_LOST = 3;
/** A phone that doesn't come back for a few minutes needs no open files. */
const CHECKS_UNTIL_PUT_AWAY = 100;

/** A page that reads so little of what it has asked for would fill the host's memory. */
const MOST_UNREAD_BYTES = 256 * 1024 * 1024;

/** What a phone has on this host. */
export interface OpenPhone {
  platform: HostPlatform;
  /** The page that was served last, also before the host has started: phones sleep for long. */
  lastPage?: string | undefined;
  keepLastPage(page: Pick<Visitor, 'id' | 'name'>): Promise<void>;
  close(): Promise<void>;
}

export interface Visitor extends Caller {
  socket: WebSocket;
  /** Of the page. */
  id: string;
  takeOver: boolean;
}

interface ServedPage extends Pick<Caller, 'address'> {
  socket: WebSocket;
  session?: PageSession;
  /** Since it was last heard. */
  silentChecks: number;
}

/** Serves the platform to one page of a phone at a time. */
export class ServedPhone {
  readonly #open: () => Promise<OpenPhone>;
  #opened: Promise<OpenPhone> | undefined;
  #current: ServedPage | undefined;
  /** Only this page may come back by itself: others don't know what it has changed. */
  #lastPage: string | undefined;
  #lastEnding: Promise<unknown> = Promise.resolve();
  #idleChecks = 0;

  constructor(open: () => Promise<OpenPhone>) {
    this.#open = open;
  }

  get isHere(): boolean {
    return this.#current !== undefined;
  }

  /** From where it uses the app. */
  get address(): string | undefined {
    return this.#current?.address;
  }

  /** Another one needs its place. */
  giveWay(): void {
    this.#current?.socket.close(CLOSED_FULL);
    void this.#end(this.#current);
  }

  async admit({ socket, id, takeOver, ...caller }: Visitor): Promise<void> {
    this.#idleChecks = 0;
    const phone = await this.#openOnce();
    if (socket.readyState !== socket.OPEN) return;
    // This page comes back by itself, as after its phone has slept. It must not push out the page that is in use, nor
    // go on with old knowledge after another page has changed things.
    if (this.#lastPage !== id && !takeOver) {
      socket.close(this.#current ? CLOSED_REPLACED : CLOSED_OUTDATED);
      return;
    }
    this.#lastPage = id;
    phone
      .keepLastPage({ id, name: caller.name })
      .catch((error) => logProblem('The last page is not kept', error));
    const previous = this.#current;
    const page: ServedPage = { socket, address: caller.address, silentChecks: 0 };
    this.#current = page;
    socket.on('close', () => void this.#end(page));
    const hear = () => {
      page.silentChecks = 0;
    };
    socket.on('pong', hear);
    socket.on('message', (data: RawData) => {
      // A busy host reads the page's answer to its ping only after all that the page has asked before.
      hear();
      this.#receive(page, data as Buffer);
    });
    previous?.socket.close(CLOSED_REPLACED);
    await this.#end(previous);
    if (this.#current !== page) return;
    const send = (message: Uint8Array) => {
      if (socket.bufferedAmount > MOST_UNREAD_BYTES) socket.terminate();
      else socket.send(message);
    };
    page.session = new PageSession(phone.platform, send, caller);
  }

  /** Runs every few seconds. */
  check(): void {
    const page = this.#current;
    if (!page) {
      this.#idleChecks += 1;
      if (this.#idleChecks === CHECKS_UNTIL_PUT_AWAY) this.close().catch(logClosing);
      return;
    }
    page.silentChecks += 1;
    if (page.silentChecks > SILENT_CHECKS_UNTIL_LOST) {
      page.socket.terminate();
      return;
    }
    page.socket.ping();
    page.session?.sayAlive();
  }

  /**
   * Puts the phone's things away. To be called once its page is gone. If the page comes back, it finds all as it was.
   */
  async close(): Promise<void> {
    const opened = this.#opened;
    if (!opened) {
      // The phone may just be put away, and still be written. The caller who does that hears of failures.
      await this.#lastEnding.catch(() => undefined);
      return;
    }
    const closing = this.#end(this.#current).then(async () => (await opened).close());
    this.#lastEnding = closing;
    this.#opened = undefined;
    await closing;
  }

  #openOnce(): Promise<OpenPhone> {
    if (this.#opened) return this.#opened;
    const opening = this.#lastEnding
      .catch(() => undefined)
      .then(async () => {
        const phone = await this.#open();
        this.#lastPage = phone.lastPage;
        return phone;
      });
    this.#opened = opening;
    opening.catch(() => {
      // Its next page may find that the cause is gone.
      if (this.#opened === opening) this.#opened = undefined;
    });
    return opening;
  }

  #receive(page: ServedPage, data: Buffer): void {
    const { socket } = page;
    leaveTime((restMs) => {
      socket.pause();
      setTimeout(() => socket.resume(), restMs);
    });
    try {
      page.session?.receive(data);
    } catch (error) {
      logProblem('The page sent what the host does not understand', error);
      page.socket.terminate();
    }
  }

  #end(page: ServedPage | undefined): Promise<unknown> {
    if (page && this.#current === page) this.#current = undefined;
    if (page?.session) {
      this.#lastEnding = Promise.all([this.#lastEnding, page.session.end()]);
      delete page.session;
    }
    return this.#lastEnding;
  }
}

const logClosing = (error: unknown) => logProblem('Not everything of a phone is kept', error);
