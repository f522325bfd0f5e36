import type { PageEvents } from '../app/platform/host/protocol';
import type { PreferencesStore, PreferenceValue } from '../app/platform/PreferencesStore';

type Phone = Pick<PageEvents, 'lightLent'>;

/** What phones have borrowed. It is stored, since phones and this machine may go at any moment. */
export class LentLights {
  readonly #store: PreferencesStore;
  readonly #needs: Map<string, string>;
  readonly #phones = new Set<Phone>();
  /** Those that are still there. */
  readonly #users = new Map<string, Phone>();

  constructor(store: PreferencesStore, stored: Record<string, PreferenceValue> = {}) {
    this.#store = store;
    this.#needs = new Map(Object.entries(stored).map(([device, own]) => [device, String(own)]));
  }

  join(phone: Phone): void {
    this.#phones.add(phone);
    for (const device of this.#needs.keys()) this.#tell(device, phone);
  }

  leave(phone: Phone): void {
    this.#phones.delete(phone);
    for (const device of this.#users.keys()) this.abandon(device, phone);
  }

  abandon(device: string, phone: Phone): void {
    if (this.#users.get(device) !== phone) return;
    this.#users.delete(device);
    this.#tellOthers(device, phone);
  }

  async borrow(device: string, own: string, phone: Phone): Promise<void> {
    this.#needs.set(device, own);
    if (this.#phones.has(phone)) this.#users.set(device, phone);
    // Also this one: it may just hear that another has borrowed it, a moment before.
    for (const each of this.#phones) this.#tell(device, each);
    await this.#store.set(device, own);
  }

  /** Unless another phone has borrowed it meanwhile. */
  async giveBack(device: string, phone: Phone): Promise<void> {
    const user = this.#users.get(device);
    if (user && user !== phone) return;
    this.#users.delete(device);
    this.#needs.delete(device);
    this.#tellOthers(device, phone);
    await this.#store.set(device, undefined);
  }

  #tellOthers(device: string, phone: Phone): void {
    for (const other of this.#phones) if (other !== phone) this.#tell(device, other);
  }

  #tell(device: string, phone: Phone): void {
    const own = this.#needs.get(device);
    const isTaken = this.#users.has(device) && this.#users.get(device) !== phone;
    phone.lightLent(device, own === undefined ? undefined : { own, isTaken });
  }
}
