import type { PageEvents } from '../app/platform/host/protocol';

type Phone = Pick<PageEvents, 'lockChanged'>;

/** By one phone, which draws on one light after the other. */
const MOST_HELD = 100;
/** How many notes are kept, also of phones that have gone. Beyond that, the oldest is forgotten. */
const MOST_NOTES = 1000;
/** In letters. A note says what a light needs to play by itself again. */
const LONGEST_NOTE = 10_000;

interface NoteStore {
  /** Removes the note when there is none. */
  set(name: string, note: unknown): Promise<void>;
}

/** The notes are stored, since phones and this machine may go at any moment. */
export class SharedLocks {
  readonly #store: NoteStore;
  readonly #notes: Map<string, unknown>;
  readonly #phones = new Set<Phone>();
  /** By lock, the phone that has it, if that is still there. */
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
    this.#checkShare(name, note, phone);
    this.#notes.set(name, note);
    if (this.#phones.has(phone)) this.#holders.set(name, phone);
    // All phones are told, this one too: it may just hear that another has taken the lock, a moment before.
    for (const each of this.#phones) this.#tell(name, each);
    await this.#store.set(name, note);
    const oldest = [...this.#notes.keys()].find((each) => !this.#holders.has(each));
    if (this.#notes.size > MOST_NOTES && oldest !== undefined) await this.release(oldest, phone);
  }

  #checkShare(name: string, note: unknown, phone: Phone): void {
    const held = [...this.#holders.values()].filter((holder) => holder === phone);
    const isLong = name.length + (JSON.stringify(note) ?? '').length > LONGEST_NOTE;
    if (isLong || held.length >= MOST_HELD) throw new Error('The phone takes too much');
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
