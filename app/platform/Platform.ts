import type { Bluetooth } from './Bluetooth';
import type { DatabaseOpener } from './Database';
import type { Files } from './Files';
import type { FirmwareWriter } from './FirmwareWriter';
import type { Http } from './Http';
import type { KeyStore } from './KeyStore';
import type { Network } from './Network';
import type { OtherPhones } from './OtherPhones';
import type { PhoneInfo } from './PhoneInfo';
import type { PreferencesStore } from './PreferencesStore';
import type { Settings } from './Settings';
import type { SharedLocks } from './SharedLocks';

/** Everything that the app reaches outside its own page. */
export interface Platform {
  network: Network;
  bluetooth: Bluetooth;
  firmware: FirmwareWriter;
  databases: DatabaseOpener;
  files: Files;
  http: Http;
  keyStore: KeyStore;
  preferences: PreferencesStore;
  locks: SharedLocks;
  phone: PhoneInfo;
  settings: Settings;
  /** Absent where the phone is alone. */
  readonly otherPhones?: OtherPhones;
  /** Nothing of this can be reached now. Observable. */
  readonly isCutOff?: boolean;
}
