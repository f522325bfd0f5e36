/*
 * Keeps one row for each network name and lets passwords reach the table only in the form that
 * protectText gives. Reading takes the opposite way through revealText, and a password still found
 * in plain form is saved again on the spot.
 */
import type { KeyStore } from '../platform/KeyStore';
import { PlatformService } from '../shell/platform';
import { serviceKey } from '../shell/services';
import { type LocalStore, LocalStoreService } from './LocalStore';
import { isProtected, protectText, revealText } from './protectedText';
import { wifiTable } from './tables/devices';

export interface WifiCredentials {
  ssid: string;
  password?: string;
}

/** Remembers the passwords of the user's Wi-Fi networks, for the controllers that join them. */
export class WifiRepository {
  readonly #store: LocalStore;
  readonly #keyStore: KeyStore;

  constructor(store: LocalStore, keyStore: KeyStore) {
    this.#store = store;
    this.#keyStore = keyStore;
  }

  async find(ssid: string): Promise<WifiCredentials | undefined> {
    const saved = await this.#store.table(wifiTable).find({ ssid });
    if (!saved) return undefined;
    if (saved.password === undefined) return { ssid };
    if (isProtected(saved.password)) {
      const password = await revealText(this.#keyStore, saved.password);
      // When the key store gives no text back, the network still counts as known, just without its
      // password.
      return password === undefined ? { ssid } : { ssid, password };
    }
    // Older app versions stored the password as it is.
    const credentials = { ssid, password: saved.password };
    // After this the next find takes the branch for protected text. A failed save also fails the
    // find.
    await this.save(credentials);
    return credentials;
  }

  async save({ ssid, password }: WifiCredentials): Promise<void> {
    // A network without a password empties the column, and find then gives the ssid alone.
    const stored = password === undefined ? undefined : await protectText(this.#keyStore, password);
    await this.#store.put(wifiTable, { ssid }, { ssid, password: stored });
  }
}

export const WifiRepositoryService = serviceKey(
  'WifiRepository',
  (services) =>
    new WifiRepository(services.get(LocalStoreService), services.get(PlatformService).keyStore),
);
