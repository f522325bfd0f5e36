/*
 * Plays a whole phone for a test: a data folder that outlasts the app, and the app itself, which
 * can be closed and opened again. A page builds the app's services around the folder, a test
 * platform and the cloud it is given, and its opened promise hands over the models to work with.
 * Requests, database calls and changes of preferences pass one gate, ask, which may hold them up
 * and leaves them unanswered once the page has ended. What a closed page has written stays in the
 * folder for the next one, unless the copy is put back.
 */
import { HostKeyStore } from '../../host/HostKeyStore';
import { SqliteDatabase } from '../../host/SqliteDatabase';
import { MemoryPreferences, testPlatform } from '../../tests/testPlatform';
import type { VirtualCloud } from '../../virtual/cloud/VirtualCloud';
import { Emitter } from '../base/Emitter';
import { AccountApi } from '../cloud/AccountApi';
import { CloudClientService } from '../cloud/CloudClient';
import { cloudModule } from '../cloud/cloudModule';
import { rootModelOf } from '../device/catalogue/DeviceModel';
import { type ModelCatalogue, ModelCatalogueService } from '../device/catalogue/ModelCatalogue';
import {
  type DeviceScanner,
  DeviceScannerService,
  type ScanResult,
} from '../device/discovery/DeviceScanner';
import { builtInModels } from '../device/discovery/discoveryFixture';
import { followNames } from '../device/discovery/followNames';
import { DeviceControllers, DeviceControllersService } from '../device/session/DeviceControllers';
import { registerPreferences } from '../device/session/sessionFixture';
import { MeshService } from '../light/mesh/meshService';
import type { Database, SqlExecutor } from '../platform/Database';
import type { Http } from '../platform/Http';
import type { News, OtherPhones } from '../platform/OtherPhones';
import { HomeEntriesService } from '../shell/HomeEntries';
import { Lifetime } from '../shell/Lifetime';
import { type Navigator, NavigatorService } from '../shell/Navigator';
import { homePage } from '../shell/pages/page';
import { PlatformService } from '../shell/platform';
import { Preferences, PreferencesService } from '../shell/preferences';
import { Services } from '../shell/services';
import { LocalStore } from '../store/LocalStore';
import { RootModelService, storeModule } from '../store/storeModule';
import { deviceGroupLinkTable, deviceTable, groupTable } from '../store/tables/devices';
import type { GroupEditModel } from './groups/GroupEditModel';
import { HomeModel } from './page/HomeModel';
import { homeParts } from './page/homeParts';

/** A light, as it tells everybody near. */
export interface HeardLight {
  readonly code: string;
  readonly model: number;
  name: string;
}

/** What the host keeps for a phone. */
interface Folder {
  database: SqliteDatabase;
  preferences: MemoryPreferences;
}

export interface PhoneOptions {
  cloud: VirtualCloud;
  /** The way to the cloud. */
  request: Http['request'];
  /** Whether the host answers the page at once this time. */
  isQuick: () => boolean;
  tellOthers: (uid: string) => void;
}

/** A phone whose app may be loaded anew at any moment: what it was doing then stays half done. */
export class Phone {
  readonly #options: PhoneOptions;
  #folder = { database: new SqliteDatabase(), preferences: new MemoryPreferences() };
  /** Of its data folder, made some time ago. */
  #copy: Folder | undefined;
  #page: Page | undefined;

  constructor(options: PhoneOptions) {
    this.#options = options;
  }

  /**
   * A page that is closed while it opens may never get ready. Its ended promise then wins the race
   * with undefined, and the loop makes another page; without that, the caller could wait forever.
   * A page that is open already is handed back as it is.
   */
  async open(): Promise<OpenPage> {
    for (;;) {
      this.#page ??= new Page(this.#options, this.#folder);
      const opened = await Promise.race([this.#page.opened, this.#page.ended]);
      if (opened) return opened;
    }
  }

  close(): void {
    this.#page?.end();
    this.#page = undefined;
  }

  /**
   * Reaches only a page that is there now; nothing is kept for one opened later.
   */
  hearOfChange(uid: string): void {
    this.#page?.news.emit({ id: uid, asked: [], crossed: [] });
  }

  async copyFolder(): Promise<void> {
    this.#copy = await copyOf(this.#folder);
  }

  /** False without a copy. */
  putBackFolder(): boolean {
    if (!this.#copy) return false;
    // The page holds the old folder, so it has to go: the next open makes one over the folder put
    // back. The copy is used up, since that page writes into it, and a second call gives false
    // until there is a new copy.
    this.close();
    this.#folder = this.#copy;
    this.#copy = undefined;
    return true;
  }

  /** The account has told it of this, and did so before its folder was copied. */
  knows(id: string): boolean {
    // Both folders have to know it. Without a copy the current one is asked twice, and where no
    // answer is stored, '{}' stands in and gives false.
    return [this.#folder, this.#copy ?? this.#folder].every(({ preferences }) => {
      const answer = preferences.stored.get('home:last_answer');
      return id in JSON.parse(String(answer ?? '{}'));
    });
  }
}

export type OpenPage = Awaited<Page['opened']>;

/** The app until it is closed. */
class Page {
  readonly opened;
  readonly news = new Emitter<News>();
  readonly ended: Promise<undefined>;
  /**
   * Replaced as soon as the constructor makes the promise, which runs its executor at once.
   */
  end: () => void = () => undefined;
  #isEnded = false;

  constructor(options: PhoneOptions, folder: Folder) {
    this.ended = new Promise((resolve) => {
      this.end = () => {
        this.#isEnded = true;
        resolve(undefined);
      };
    });
    this.opened = this.#open(options, folder);
  }

  async #open({ cloud, request, isQuick, tellOthers }: PhoneOptions, folder: Folder) {
    /** A phone that has gone asks nothing more, and hears no answer. */
    const ask = async <T>(work: () => Promise<T>): Promise<T> => {
      // Returned from an async function, this promise keeps the caller waiting for good: neither
      // an answer nor an error comes through.
      if (this.#isEnded) return never;
      const answer = work();
      // The answer may be dropped below when the page ends, and its failure would then count as an
      // unhandled rejection. A page that goes on still gets the failure, as the answer itself is
      // returned.
      answer.catch(() => undefined);
      // Lets a turn of the event loop pass, in which the page may be closed. The work was started
      // before, so the host may do something whose outcome the page doesn't hear.
      if (!isQuick()) await new Promise(setImmediate);
      const outcome = await Promise.allSettled([answer]);
      return this.#isEnded || !outcome ? never : answer;
    };
    const { database, preferences } = folder;
    const platform = testPlatform({
      http: { request: (asked) => ask(() => request(asked)) },
      keyStore: new HostKeyStore(new Uint8Array(32), cloud.signingKeys),
      settings: cloud.settings,
      databases: { open: async () => seenFromPage(database, ask, this.ended) },
      preferences: {
        load: () => preferences.load(),
        set: (key, value) => ask(() => preferences.set(key, value)),
      },
      otherPhones: {
        introduce: () => undefined,
        onChanged: (listener) => this.news.on(listener),
        tellChanged: tellOthers,
      } as Partial<OtherPhones> as OtherPhones,
    });
    registerPreferences();
    const heard = new Emitter<ScanResult>();
    const services = new Services();
    const loaded = await Preferences.load(platform.preferences);
    services.register(PlatformService, () => platform);
    services.register(PreferencesService, () => loaded);
    services.register(NavigatorService, () => onlyHome);
    services.register(HomeEntriesService, () => []);
    services.register(MeshService, () => () => Promise.reject(new Error('There is no mesh')));
    services.register(ModelCatalogueService, () => builtInModels as unknown as ModelCatalogue);
    services.register(
      RootModelService,
      () => (model) => rootModelOf(builtInModels.modelOf(model)).identifier,
    );
    services.register(DeviceControllersService, () => new DeviceControllers({}));
    services.register(DeviceScannerService, () => scannerThat((listener) => heard.on(listener)));
    storeModule.setUp?.(services);
    await cloudModule.setUp?.(services);
    const parts = homeParts(services);
    followNames(parts);
    // Nobody adds anything before they see what they have.
    await parts.lists.ensureLoaded();
    const { user } = parts;
    return {
      parts,
      user,
      api: new AccountApi(services.get(CloudClientService), user),
      model: new HomeModel(parts, new Lifetime()),
      ended: this.ended,
      isEnded: () => this.#isEnded,
      /** Open while the user chooses the members of a group, and other things happen. */
      dialog: undefined as GroupEditModel | undefined,
      isSigningIn: false,
      // Each light gets the time of this call and the name it has now, so a new name is told only
      // when the light is heard again. Listeners are reached without a scan, as startScan does
      // nothing here.
      hear: (lights: readonly HeardLight[]) =>
        heard.emit({
          kind: 'wifi',
          sightings: lights.map((light) => ({
            ...light,
            address: light.code,
            heardAt: performance.now(),
          })),
        }),
    };
  }
}

const never = new Promise<never>(() => undefined);

const onlyHome = {
  currentPath: homePage.path,
  popToHome: () => undefined,
  open: async () => undefined,
} as Partial<Navigator> as Navigator;

const scannerThat = (onResult: DeviceScanner['onResult']) =>
  ({
    onResult,
    startScan: () => ({ stop: () => undefined }),
    obstacleTo: () => undefined,
  }) as Partial<DeviceScanner> as DeviceScanner;

/** The host undoes what a page has begun that is gone. */
function seenFromPage(
  database: SqliteDatabase,
  ask: <T>(work: () => Promise<T>) => Promise<T>,
  ended: Promise<undefined>,
): Database {
  const gone = ended.then(() => Promise.reject(new Error('The page is gone')));
  // Without a transaction under way nobody waits for this rejection, and it would be reported as
  // unhandled.
  gone.catch(() => undefined);
  const over = (executor: SqlExecutor): SqlExecutor => ({
    query: (sql, values) => ask(() => executor.query(sql, values)),
    execute: (sql, values) => ask(() => executor.execute(sql, values)),
  });
  return {
    ...over(database),
    // Work whose statements are no longer answered would hang, and the transaction with it. The
    // race makes it fail when the page ends. The transaction and each statement in it pass the
    // gate separately.
    transaction: (work) =>
      ask(() => database.transaction((executor) => Promise.race([work(over(executor)), gone]))),
  };
}

async function copyOf({ database, preferences }: Folder): Promise<Folder> {
  const copy = new SqliteDatabase();
  await new LocalStore({ open: async () => copy }).open();
  for (const { name } of [deviceTable, groupTable, deviceGroupLinkTable]) {
    for (const row of await database.query(`SELECT * FROM ${name}`)) {
      // A row with the columns id and name gives "(id,name) VALUES (?,?)". Keys and values of an
      // object come in the same order, so each value meets its own column.
      const columns = Object.keys(row);
      const places = columns.map(() => '?').join();
      const sql = `INSERT INTO ${name} (${columns.join()}) VALUES (${places})`;
      await copy.execute(sql, Object.values(row));
    }
  }
  const stored = Object.fromEntries(preferences.stored);
  return { database: copy, preferences: new MemoryPreferences(stored) };
}
