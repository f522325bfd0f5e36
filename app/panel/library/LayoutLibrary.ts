import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import { madeOnce } from '../../base/madeOnce';
import type { Files } from '../../platform/Files';
import { readText, writeText } from '../../platform/textFiles';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type LocalStore, LocalStoreService } from '../../store/LocalStore';
import type { Stored } from '../../store/TableStore';
import {
  deviceDefaultLayoutTable,
  layoutDiagramTable,
  type StoredLayoutDiagram,
} from '../../store/tables/media';
import type { LayoutDiagram } from '../layouts/LayoutDiagram';
import { readLayout, writeLayout } from '../layouts/layoutText';

export type StoredLayout = LayoutDiagram & { readonly id: number };

const pathOf = ({ filePath }: StoredLayoutDiagram) => `layout_diagrams/${filePath}`;

/** The layouts that the user has made, and which light has which. All pages follow its list. */
export class LayoutLibrary {
  /** In the order in which they were made; none until `load` has read them. */
  layouts: readonly StoredLayout[] | undefined = undefined;
  readonly #store: LocalStore;
  readonly #files: Files;
  /** Each change finds the list as the one before has left it. */
  readonly #changes = new Mutex();

  constructor(store: LocalStore, files: Files) {
    this.#store = store;
    this.#files = files;
    makeAutoObservable(this, { layouts: observableRef });
  }

  load(): Promise<readonly StoredLayout[]> {
    return this.#changes.run(async () => {
      const rows = await this.#rows.list();
      const read = await Promise.all(rows.map((row) => this.#read(row)));
      const layouts = read.filter((layout) => layout !== undefined);
      this.#show(layouts);
      return layouts;
    });
  }

  /** Gives the layout as it is stored: with its id, which a new one gets. */
  save(layout: LayoutDiagram): Promise<StoredLayout> {
    return this.#changes.run(() => this.#save(layout));
  }

  async #save(layout: LayoutDiagram): Promise<StoredLayout> {
    const { id, name, width, height } = layout;
    const known = id === undefined ? undefined : await this.#rows.find({ id });
    const row = { name, width, height, filePath: known?.filePath ?? (await this.#newFile()) };
    await writeText(this.#files, pathOf(row), writeLayout(layout));
    if (known) await this.#rows.update({ id: known.id }, row);
    const stored = { ...layout, id: known?.id ?? (await this.#rows.insert(row)).id };
    const others = this.layouts ?? [];
    const isListed = others.some((each) => each.id === stored.id);
    this.#show(
      isListed
        ? others.map((each) => (each.id === stored.id ? stored : each))
        : [...others, stored],
    );
    return stored;
  }

  /** Named after its moment, as all versions of the app do. */
  async #newFile(): Promise<string> {
    let moment = Date.now();
    while (await this.#rows.find({ filePath: `${moment}.json` })) moment += 1;
    return `${moment}.json`;
  }

  remove(layout: StoredLayout): Promise<void> {
    return this.#changes.run(() => this.#remove(layout));
  }

  async #remove({ id }: StoredLayout): Promise<void> {
    const row = await this.#rows.find({ id });
    await this.#store.transaction(async (tables) => {
      await tables.table(deviceDefaultLayoutTable).remove({ layoutDiagramId: id });
      await tables.table(layoutDiagramTable).remove({ id });
    });
    this.#show((this.layouts ?? []).filter((each) => each.id !== id));
    // Nothing leads to the file any more.
    if (row) await this.#files.remove(pathOf(row));
  }

  /** Names what is edited in a layout and not yet saved; ids are given again, file names aren't. */
  async fileNameOf(id: number): Promise<string | undefined> {
    return (await this.#rows.find({ id }))?.filePath;
  }

  /** What a light, known by its code, shows its effects on: the first one there is unless chosen. */
  async layoutOf(light: string): Promise<StoredLayout | undefined> {
    const chosen = await this.#store.table(deviceDefaultLayoutTable).find({ deviceId: light });
    const row = chosen && (await this.#rows.find({ id: chosen.layoutDiagramId }));
    const layout = row && (await this.#read(row));
    if (layout) return layout;
    const [first] = await this.load();
    if (first) await this.choose(light, first);
    return first;
  }

  async choose(light: string, { id }: StoredLayout): Promise<void> {
    const row = { deviceId: light, layoutDiagramId: id };
    await this.#store.put(deviceDefaultLayoutTable, { deviceId: light }, row);
  }

  get #rows() {
    return this.#store.table(layoutDiagramTable);
  }

  #show(layouts: readonly StoredLayout[]): void {
    runInAction(() => {
      this.layouts = layouts;
    });
  }

  /** One broken file must not hide all others. */
  async #read(row: Stored<StoredLayoutDiagram>): Promise<StoredLayout | undefined> {
    // A host that doesn't answer isn't a broken file: this fails, and the page that waits for the list tells so.
    const text = await readText(this.#files, pathOf(row));
    try {
      if (text === undefined) throw new Error('the file is gone');
      const layout = readLayout(text);
      return { ...layout, id: row.id, name: row.name || layout.name };
    } catch (error) {
      logWarn('LayoutLibrary', `left out: ${pathOf(row)}: ${error}`);
      return undefined;
    }
  }
}

const libraryIn = madeOnce(
  (store: LocalStore) => new LayoutLibrary(store, services.get(PlatformService).files),
);

/** The running app's layouts. Made when a page first needs them. */
export const layoutLibrary = (): LayoutLibrary => libraryIn(services.get(LocalStoreService));
