import { makeObservable, observable, reaction, runInAction } from 'mobx';
import { Fetched } from '../../../common/state/Fetched';
import type { RecordedScene, ScenePlaylist } from '../../../device/operations/DeviceOperations';
import type { Device } from '../../../device/records/Device';
import type { DeviceController } from '../../../device/session/DeviceController';
import { makeSure } from '../../../device/session/makeSure';
import type { Light } from '../../../light/Light';
import type { Lifetime } from '../../../shell/Lifetime';
import { onChangedElsewhere } from '../onChangedElsewhere';
import { playedOf } from './played';

/** A node counts them in one byte. */
export const MOST_PLAYLISTS = 255;

interface Kept {
  readonly id: number;
  readonly name: string;
  readonly orderKey: number;
}

const inOrder = <Entry extends Kept>(entries: readonly Entry[]) =>
  entries.toSorted((one, other) => one.orderKey - other.orderKey || one.id - other.id);

/** Numbers are used again: under the same one, another phone may have something else by now. */
const isScene = (one: RecordedScene) => (other: RecordedScene) =>
  one.id === other.id && one.orderKey === other.orderKey;

/** Another phone may have changed the playlist's name or its scenes meanwhile, but hardly both. */
const isPlaylist = (one: ScenePlaylist) => (other: ScenePlaylist) =>
  one.id === other.id && (one.name === other.name || one.sceneIds.join() === other.sceneIds.join());

const textOf = ({ id, name, orderKey, sceneIds }: ScenePlaylist) =>
  JSON.stringify([id, name, orderKey, sceneIds]);

/**
 * What a node keeps: scenes that were recorded into it, and lists that play several of them. The node
 * doesn't say whether it has taken a change, so that its list is read after each.
 */
export class NodeLibrary {
  readonly scenes: Fetched<readonly RecordedScene[]>;
  readonly playlists: Fetched<readonly ScenePlaylist[]>;
  /** Number of the one that was added last. */
  newPlaylist: number | undefined = undefined;
  readonly #operations: DeviceController['operations'];

  constructor({ operations }: Pick<DeviceController, 'operations'>) {
    this.#operations = operations;
    this.scenes = new Fetched(async () => inOrder(await operations.getRecSceneList()));
    this.playlists = new Fetched(async () => inOrder(await operations.getPlaylistList()));
    makeObservable(this, { newPlaylist: observable });
  }

  /** Scenes and playlists also change on other phones, or when something is recorded. */
  async load(): Promise<void> {
    await Promise.all([this.scenes.load(), this.playlists.load()]);
  }

  async renameScene(renamed: RecordedScene, name: string): Promise<void> {
    const { id } = await findIn(this.scenes, isScene(renamed));
    await changeIn(
      this.scenes,
      () => this.#operations.renameRecScene(id, name),
      (scenes) => scenes.some((scene) => scene.id === id && scene.name === name),
    );
  }

  async removeScene(removed: RecordedScene): Promise<void> {
    if (!(await readAnew(this.scenes)).some(isScene(removed))) return;
    const { id } = removed;
    await changeIn(
      this.scenes,
      () => this.#operations.removeRecScene([id]),
      (scenes) => scenes.every((scene) => scene.id !== id),
    );
  }

  /** A new playlist, which comes first; it has to have a scene. */
  async addPlaylist(name: string, sceneIds: readonly number[]): Promise<void> {
    // Other phones add playlists, too: a number that looks free in an older list would replace theirs.
    const playlists = await readAnew(this.playlists);
    const used = new Set(playlists.map(({ id }) => id));
    let id = 1;
    while (used.has(id)) id += 1;
    if (id > MOST_PLAYLISTS) throw new Error('There are as many playlists as can be');
    const orderKey = Math.min(0, ...playlists.map((each) => each.orderKey)) - 1;
    const playlist = { id, name, orderKey, sceneIds: [...sceneIds] };
    await this.#store(playlist, () => this.#operations.addPlaylist(playlist));
    runInAction(() => {
      this.newPlaylist = id;
    });
  }

  /** What others have changed about it meanwhile stays. */
  async changePlaylist(
    changed: ScenePlaylist,
    changes: Partial<Pick<ScenePlaylist, 'name' | 'sceneIds'>>,
  ): Promise<void> {
    const now = await findIn(this.playlists, isPlaylist(changed));
    const playlist = { ...now, ...changes };
    await this.#store(playlist, () => this.#operations.updatePlaylist(playlist));
  }

  /** Gives them the order in which they are handed over. Those that others have made meanwhile keep their places. */
  async arrangePlaylists(arranged: readonly ScenePlaylist[]): Promise<void> {
    runInAction(() => {
      this.playlists.value = arranged;
    });
    // Until all have their places, the page shows nothing else: its list would jump.
    await this.#storeOrder(arranged).finally(() => this.playlists.load());
  }

  async #storeOrder(arranged: readonly ScenePlaylist[]): Promise<void> {
    const now = await this.#operations.getPlaylistList();
    const inNewOrder = arranged.flatMap((each) => now.find(isPlaylist(each)) ?? []);
    const keys = inNewOrder.map(({ orderKey }) => orderKey).sort((one, other) => one - other);
    let last = Number.NEGATIVE_INFINITY;
    const moved = inNewOrder.flatMap((playlist, place) => {
      // Two may have had the same.
      last = Math.max(keys[place] ?? 0, last + 1);
      return last === playlist.orderKey ? [] : { ...playlist, orderKey: last };
    });
    const send = async () => {
      for (const playlist of moved) await this.#operations.updatePlaylist(playlist);
    };
    await makeSure(send, async () => {
      const stored = (await this.#operations.getPlaylistList()).map(textOf);
      return moved.every((playlist) => stored.includes(textOf(playlist)));
    });
  }

  async removePlaylist(removed: ScenePlaylist): Promise<void> {
    if (!(await readAnew(this.playlists)).some(isPlaylist(removed))) return;
    const { id } = removed;
    await changeIn(
      this.playlists,
      () => this.#operations.removePlaylist([id]),
      (playlists) => playlists.every((playlist) => playlist.id !== id),
    );
  }

  #store(stored: ScenePlaylist, send: () => Promise<void>): Promise<void> {
    return changeIn(this.playlists, send, (playlists) =>
      playlists.some((playlist) => textOf(playlist) === textOf(stored)),
    );
  }
}

async function readAnew<Entry>(list: Fetched<readonly Entry[]>): Promise<readonly Entry[]> {
  await list.load();
  if (list.hasFailed) throw new Error('The node doesn’t tell what it keeps');
  return list.value ?? [];
}

async function findIn<Entry>(
  list: Fetched<readonly Entry[]>,
  isWanted: (entry: Entry) => boolean,
): Promise<Entry> {
  const found = (await readAnew(list)).find(isWanted);
  if (!found) throw new Error('It has been deleted meanwhile');
  return found;
}

const changeIn = <Entry extends Kept>(
  list: Fetched<readonly Entry[]>,
  send: () => Promise<void>,
  isMade: (entries: readonly Entry[]) => boolean,
) => makeSure(send, async () => isMade(await readAnew(list)));

const libraries = new WeakMap<Device, NodeLibrary>();

/**
 * To be called whenever a node's page opens: an earlier library is old by then. Pages that are opened from there
 * share this one.
 */
export function openLibrary(light: Light, lifetime: Lifetime): NodeLibrary | undefined {
  const { controller } = light;
  if (!controller) return undefined;
  const library = new NodeLibrary(controller);
  libraries.set(controller.device, library);
  lifetime.add(onChangedElsewhere(controller, () => void library.load()));
  lifetime.add(
    reaction(
      () => playedOf(light, 'recScene'),
      (played) => {
        const isKnown = library.scenes.value?.some(({ id }) => id === played);
        // Somebody has just recorded it.
        if (played !== undefined && !isKnown) void library.scenes.load();
      },
    ),
  );
  return library;
}

export function libraryOf({ device }: DeviceController): NodeLibrary {
  const library = libraries.get(device);
  if (!library) throw new Error('The page of the node isn’t open');
  return library;
}
