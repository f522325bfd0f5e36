/*
 * Builds all that the app needs from outside without a browser, a phone or a real network. Files,
 * preferences and databases live in maps, so their content is gone with the object, while the
 * locks, the key store and the SQLite databases are the host's own classes. testPlatform puts
 * these together with a simulated network, and a test passes its own parts to replace some. To let
 * two platforms share something, such as stored files or locks, give both the same object. Tests
 * that need a real disk take a temporary folder instead.
 */
import { randomBytes } from 'node:crypto';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import type { Database, DatabaseOpener } from '../app/platform/Database';
import type { Files } from '../app/platform/Files';
import type { Http } from '../app/platform/Http';
import { remoteLocks } from '../app/platform/host/RemoteLocks';
import type { Platform } from '../app/platform/Platform';
import type { PreferencesStore, PreferenceValue } from '../app/platform/PreferencesStore';
import { HostKeyStore } from '../host/HostKeyStore';
import { SharedLocks } from '../host/SharedLocks';
import { SqliteDatabase } from '../host/SqliteDatabase';
import { unpackArchive } from '../host/unpackArchive';
import { whenWritten } from '../host/writeWhole';
import { SimulatedNetwork } from '../virtual/SimulatedNetwork';
import { noBluetooth } from './noBluetooth';

/**
 * Folders exist only as the first part of a name: a/b.bin is in folder a, and an empty folder
 * can't be kept.
 */
export class MemoryFiles implements Files {
  readonly stored = new Map<string, Uint8Array>();

  async read(path: string): Promise<Uint8Array | undefined> {
    // Hands out a copy, and write stores one, so a caller that changes its bytes later doesn't
    // change the file.
    return this.stored.get(path)?.slice();
  }

  async write(path: string, data: Uint8Array): Promise<void> {
    this.stored.set(path, data.slice());
  }

  async remove(path: string): Promise<void> {
    for (const name of this.stored.keys()) {
      // The slash matters: removing a takes a/b along but leaves ab. Deleting from a Map while
      // walking through its keys is allowed.
      if (name === path || name.startsWith(`${path}/`)) this.stored.delete(name);
    }
  }

  async unpack(folder: string, archive: Uint8Array): Promise<void> {
    // Unpacks before it removes, so an archive that can't be read leaves the old folder as it was.
    const files = await unpackArchive(archive);
    await this.remove(folder);
    for (const [name, content] of files) this.stored.set(`${folder}/${name}`, content);
  }

  async move(from: string, to: string): Promise<void> {
    // What was at the target goes first, so old files don't mix with the moved ones.
    await this.remove(to);
    // Walks through a copy, as names added on the way would otherwise be visited too.
    for (const [name, content] of [...this.stored]) {
      if (name !== from && !name.startsWith(`${from}/`)) continue;
      this.stored.delete(name);
      // Only the beginning is replaced: from a to b, a/x.bin keeps /x.bin and becomes b/x.bin.
      this.stored.set(to + name.slice(from.length), content);
    }
  }

  /**
   * Gives direct children only, each once and sorted: with a/b/c and a/b/d stored, folder a has
   * just b. An empty name lists the top, and an unknown folder gives an empty list.
   */
  async list(folder: string): Promise<string[]> {
    const prefix = folder === '' ? '' : `${folder}/`;
    const inside = [...this.stored.keys()].filter((name) => name.startsWith(prefix));
    return [...new Set(inside.map((name) => name.slice(prefix.length).split('/')[0] ?? ''))].sort();
  }
}

export class MemoryPreferences implements PreferencesStore {
  readonly stored: Map<string, PreferenceValue>;

  constructor(stored: Record<string, PreferenceValue> = {}) {
    this.stored = new Map(Object.entries(stored));
  }

  async load(): Promise<Record<string, PreferenceValue>> {
    return Object.fromEntries(this.stored);
  }

  async set(key: string, value: PreferenceValue | undefined): Promise<void> {
    // Undefined removes the key, so load doesn't give it back with an empty value.
    if (value === undefined) this.stored.delete(key);
    else this.stored.set(key, value);
  }
}

/** Databases in memory, by name. */
export class MemoryDatabases implements DatabaseOpener {
  readonly #open = new Map<string, SqliteDatabase>();

  async open(name: string): Promise<Database> {
    // A second open of the same name gets the same database with all its data.
    const database = this.#open.get(name) ?? new SqliteDatabase();
    this.#open.set(name, database);
    return database;
  }
}

/** One phone of those that use a host, until it is gone. */
export function phoneWithLocks(host = new SharedLocks(new MemoryPreferences())) {
  // The events object stands for this phone at the host: the same one joins, takes, releases and
  // leaves. Without a host passed in, each call makes a new one, so phones compete for locks only
  // when they are given the same host.
  const { locks, events } = remoteLocks(
    {
      takeLock: (name, note) => host.take(name, note, events),
      releaseLock: (name) => host.release(name, events),
    },
    (name) => host.abandon(name, events),
  );
  host.join(events);
  return { locks, go: () => host.leave(events) };
}

const noHttp: Http = {
  // Being async, it rejects rather than throws, as a failed request would; a test that needs
  // answers passes its own http.
  request: async ({ url }) => {
    throw new Error(`No test server answers ${url}`);
  },
};

export interface TestPlatform extends Platform {
  firmware: FirmwareJobs;
  /** Where virtual controllers join; the app's own address on it is 10.0.0.2. */
  simulated: SimulatedNetwork;
}

/** Everything the app needs from outside, in memory; a test puts its own in place of a part. */
export function testPlatform(parts: Partial<TestPlatform> = {}): TestPlatform {
  // Parts are spread last, so they win over the defaults. Replacing simulated alone leaves network
  // joined to the one made here, so a test that brings its own has to pass both.
  const simulated = new SimulatedNetwork({ wifiName: 'Home', gateway: '10.0.0.1' });
  return {
    simulated,
    network: simulated.join('10.0.0.2'),
    bluetooth: noBluetooth,
    firmware: new FirmwareJobs(noBluetooth, {}),
    databases: new MemoryDatabases(),
    files: new MemoryFiles(),
    http: noHttp,
    keyStore: new HostKeyStore(randomBytes(32)),
    preferences: new MemoryPreferences(),
    locks: phoneWithLocks().locks,
    phone: {
      appVersion: '1.0.0',
      buildNumber: 1,
      systemName: 'test',
      systemVersion: '1',
      screen: [375, 667],
      languages: ['en'],
    },
    settings: {},
    ...parts,
  };
}

/** A folder of the test's own, gone when the test has ended. */
export async function temporaryFolder(
  onTestFinished: (clean: () => Promise<void>) => void,
): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), 'lights-test-'));
  onTestFinished(async () => {
    // A host that is just ending may still write there.
    await whenWritten(folder);
    // The retries help when something in the folder is still busy, and force accepts that it is
    // gone already.
    await rm(folder, { recursive: true, force: true, maxRetries: 10 });
  });
  return folder;
}
