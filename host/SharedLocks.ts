import type { PageEvents } from '../app/platform/host/protocol';

type Phone = Pick<PageEvents, 'lockChanged'>;

interface NoteStore {
  /** Removes the note when there is none. */
  set(name: string, note: unknown): Promise<void>;
}

/** The notes are stored, since phones and this machine may go at any moment. */
export class SharedLocks {
  readonly #store: NoteStore;
  readonly #notes: Map<string, unknown>;
  readonly #phones = new Set<Phone>();
  /** Those that are still there. */
  readonly #holders = new Map<string, Phone>();

  constructor(store: NoteStore, stored: Record<string, unknown> = {}) {
    this.#store = store;
    this.#notes = new Map(Object.entries(stored));
  }

  join(phone: Phone): void {
    this.#phones.add(phone);
    for (const name of this.#notes.keys()) this.#tell(name, phone);
  }

  leave(phone: Phone): void {
    this.#phones.delete(phone);
    for (const name of this.#holders.keys()) this.abandon(name, phone);
  }

  abandon(name: string, phone: Phone): void {
    if (this.#holders.get(name) !== phone) return;
    this.#holders.delete(name);
    this.#tellOthers(name, phone);
  }

  async take(name: string, note: unknown, phone: Phone): Promise<void> {
    this.#notes.set(name, note);
    if (this.#phones.has(phone)) this.#holders.set(name, phone);
    // Also this one: it may just hear that another has taken it, a moment before.
    for (const each of this.#phones) this.#tell(name, each);
    await this.#store.set(name, note);
  }

  /** Unless another phone has taken it meanwhile. */
  async release(name: string, phone: Phone): Promise<void> {
    const holder = this.#holders.get(name);
    if (holder && holder !== phone) return;
    this.#holders.delete(name);
    this.#notes.delete(name);
    this.#tellOthers(name, phone);
    await this.#store.set(name, undefined);
  }

  #tellOthers(name: string, phone: Phone): void {
    for (const other of this.#phones) if (other !== phone) this.#tell(name, other);
  }

  #tell(name: string, phone: Phone): void {
    const isTaken = this.#holders.has(name) && this.#holders.get(name) !== phone;
    const lock = { isTaken, note: this.#notes.get(name) };
    phone.lockChanged(name, this.#notes.has(name) ? lock : undefined);
  }
}
