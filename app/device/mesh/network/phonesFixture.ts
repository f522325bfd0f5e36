import { HostKeyStore } from '../../../../host/HostKeyStore';
import type { MeshCopy } from '../../../cloud/HomeAccount';
import type { BrowserNumber } from '../../../platform/browser/browserNumber';
import type { Files } from '../../../platform/Files';
import type { PreferenceValue } from '../../../platform/PreferencesStore';
import { Preferences } from '../../../shell/preferences';
import { MeshManager } from './MeshManager';
import type { MeshNetWork } from './MeshNetWork';
import { MeshNetworkFile } from './MeshNetworkFile';
import { networkJson, readNetwork } from './meshJson';

type Stored = ReturnType<typeof networkJson>;

/** The account that several phones share. It keeps what it is told, as text. */
export class SharedAccount {
  copy: string | undefined;
  isSilent = false;
  uploads = 0;
  /** Lights and groups that have left the user's lists. */
  readonly gone = new Set<string>();

  get json(): Record<string, unknown> | undefined {
    return this.copy === undefined ? undefined : JSON.parse(this.copy);
  }

  /** The account's copy, as it comes with the user's lights. */
  get meshCopy(): MeshCopy {
    return { uid: 'mara', network: this.json };
  }

  readonly cloud = {
    fetchRemoteNetwork: async () => {
      if (this.isSilent) throw new Error('no answer');
      return this.json && readNetwork(this.json);
    },
    uploadNetwork: async (network: MeshNetWork) => {
      if (this.isSilent) throw new Error('no answer');
      this.uploads += 1;
      this.copy = JSON.stringify(networkJson(network) satisfies Stored);
    },
  };
}

const numberOf = (first: number): BrowserNumber => {
  let number = first;
  return {
    get: () => number,
    set: (value) => {
      number = value;
    },
  };
};

/** A phone with its data folder, on which the app can be started again and again. */
export class PhoneWithMesh {
  readonly files = new Map<string, Uint8Array>();
  readonly preferences = new Map<string, PreferenceValue>();
  readonly account: SharedAccount;
  signedInUid: string | undefined = 'mara';
  /** Kept by the phone's browser, whatever becomes of the data folder. */
  guestsChangedAt = numberOf(0);
  /** The app has ended there: whatever it still had to do doesn't happen. */
  isClosed = false;
  /** The host's own, with which the keys are stored. */
  secret = new Uint8Array(32).fill(5);

  constructor(account = new SharedAccount()) {
    this.account = account;
  }

  /** As after a tap on the app's icon. */
  async start(): Promise<MeshManager> {
    const { account, files, preferences } = this;
    const store = {
      load: async () => Object.fromEntries(preferences),
      set: async (key: string, value: PreferenceValue | undefined) => {
        if (value === undefined) preferences.delete(key);
        else preferences.set(key, value);
      },
    };
    const folder: Pick<Files, 'read' | 'write' | 'remove'> = {
      read: async (path) => files.get(path),
      write: async (path, data) => void files.set(path, data),
      remove: async (path) => void files.delete(path),
    };
    const keyStore = new HostKeyStore(this.secret, {});
    const manager = new MeshManager({
      account: this,
      fileOf: (key) => new MeshNetworkFile(folder, keyStore, key),
      cloud: {
        fetchRemoteNetwork: () => this.#unlessClosed(account.cloud.fetchRemoteNetwork),
        uploadNetwork: (network) => this.#unlessClosed(() => account.cloud.uploadNetwork(network)),
      },
      preferences: await Preferences.load(store),
      isOwned: (id) => !account.gone.has(id),
      guestsChangedAt: this.guestsChangedAt,
    });
    await manager.load();
    return manager;
  }

  async #unlessClosed<T>(ask: () => Promise<T>): Promise<T> {
    if (this.isClosed) throw new Error('the app has ended');
    return ask();
  }

  wipe(): void {
    this.files.clear();
    this.preferences.clear();
  }
}
