import { listOfReadable, map, record, text } from '../base/json';
import { logWarn } from '../base/log';
import { type Preference, type Preferences, preference } from '../shell/preferences';
import type { Opinion } from '../store/AccountList';
import { type CloudDevice, type CloudGroup, readCloudDevice, readCloudGroup } from './homeRecords';
import { readOpinions } from './LastAnswer';

/** What an account hasn't heard of yet, by device code or group uuid where only an id is named. */
export interface Waiting {
  devices: readonly CloudDevice[];
  groups: readonly CloudGroup[];
  /** Things whose new places the account hasn't heard of. */
  moved: readonly string[];
  /** What the account had of each in its last answer. */
  before: ReadonlyMap<string, Opinion>;
}

type WaitingToKeep = Omit<Waiting, 'before'> & { before: Record<string, Opinion | undefined> };

const readWaiting = record<Waiting>({
  devices: listOfReadable(readCloudDevice),
  groups: listOfReadable(readCloudGroup),
  moved: listOfReadable(text),
  before: (json) => readOpinions(map(json)),
});

/** Keeps news for an account while somebody else uses the app, under the name of its user. */
export class WaitingNews {
  readonly #preferences: Preferences;

  constructor(preferences: Preferences) {
    this.#preferences = preferences;
  }

  /** Without news, what waits already stays. */
  async keep(uid: string, waiting: WaitingToKeep): Promise<void> {
    if (waiting.devices.length + waiting.groups.length === 0) return;
    await this.#of(uid).set(JSON.stringify(waiting));
  }

  find(uid: string): Waiting | undefined {
    const kept = this.#of(uid).get();
    if (kept === '') return undefined;
    try {
      return readWaiting(JSON.parse(kept));
    } catch (error) {
      logWarn('WaitingNews', error);
      return undefined;
    }
  }

  async forget(uid: string): Promise<void> {
    if (this.#of(uid).get() !== '') await this.#of(uid).set(undefined);
  }

  #of(uid: string): Preference<string, never> {
    return preference(`home:waiting:${uid}`, 'string', '', this.#preferences);
  }
}
