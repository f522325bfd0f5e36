import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import type { Preference } from '../../shell/preferences';
import { serviceKey } from '../../shell/services';
import type { LocalStore } from '../../store/LocalStore';
import {
  buildCatalogue,
  type Catalogue,
  type CatalogueDocument,
  readCatalogueDocument,
} from './CatalogueDocument';
import { type DeviceCategory, type DeviceModel, unknownModel } from './DeviceModel';
import { hasCatalogue, loadCatalogue, saveCatalogue } from './storedCatalogue';

const TAG = 'ModelCatalogue';

export interface ModelCatalogueParts {
  store: LocalStore;
  /** Version of the stored catalogue; 0 for the one that came with the app. */
  version: Preference<number, never>;
  /** Asks for a catalogue newer than the version; gives nothing when there is none to be had. */
  fetchNewer: (version: number) => Promise<CatalogueDocument | undefined>;
}

/** Every controller model that the app knows, and the categories in which it shows them. */
export class ModelCatalogue {
  models: readonly DeviceModel[] = [];
  categories: readonly DeviceCategory[] = [];
  readonly #parts: ModelCatalogueParts;
  /** The newest version that came, stored or not. */
  #newest = 0;

  constructor(parts: ModelCatalogueParts) {
    this.#parts = parts;
    makeAutoObservable(this, { models: observableRef, categories: observableRef });
  }

  /** Reads the stored catalogue or, as long as no newer one has come, the one of the app. */
  async load(): Promise<void> {
    if (this.#parts.version.get() === 0) {
      await this.#showBuiltIn();
      return;
    }
    const stored = await loadCatalogue(this.#parts.store).catch((error: unknown) => {
      logWarn(TAG, `stored catalogue not read: ${error}`);
      return undefined;
    });
    if (stored && stored.models.length > 0) {
      this.#show(stored);
      return;
    }
    // The stored catalogue is lost. Without this, the cloud would only be asked for a newer one.
    this.#parts.version.set(0).catch((error) => logWarn(TAG, error));
    await this.#showBuiltIn();
  }

  /** Browsers keep the built-in catalogue as code, while a stored one comes anew from the host with every start. */
  async #showBuiltIn(): Promise<void> {
    const { default: document } = await import('./builtInCatalogue.json');
    this.#show(buildCatalogue(readCatalogueDocument({ version: 0, ...document })));
    this.#saveFirst().catch((error: unknown) =>
      logWarn(TAG, `built-in catalogue not stored: ${error}`),
    );
  }

  async #saveFirst(): Promise<void> {
    if (!(await hasCatalogue(this.#parts.store))) await this.#save();
  }

  /** Takes over a newer catalogue, when there is one. */
  async refresh(): Promise<void> {
    const { version, fetchNewer } = this.#parts;
    const known = version.get();
    const document = await fetchNewer(known);
    if (!document || document.version <= known) return;
    // Answers may overtake each other.
    if (document.version < this.#newest) return;
    this.#newest = document.version;
    this.#show(buildCatalogue(document, this.models));
    await this.#save();
    // Only now: were it known before, a catalogue that could not be stored would never be asked
    // for again.
    if (document.version === this.#newest) await version.set(document.version);
  }

  findDeviceModel(identifier: number): DeviceModel | undefined {
    return this.models.find((model) => model.identifier === identifier);
  }

  /** The model, or a stand-in with which the device can at least be listed. */
  modelOf(identifier: number): DeviceModel {
    return this.findDeviceModel(identifier) ?? unknownModel(identifier);
  }

  childrenOf(identifier: number): DeviceModel[] {
    return this.models.filter((model) => model.parent?.identifier === identifier);
  }

  /** An empty list never replaces one that was of use. */
  #show({ models, categories }: Catalogue): void {
    runInAction(() => {
      if (models.length > 0) this.models = models;
      if (categories.length > 0) this.categories = categories;
    });
  }

  #save(): Promise<void> {
    return saveCatalogue(this.#parts.store, this);
  }
}

export const ModelCatalogueService = serviceKey<ModelCatalogue>('ModelCatalogue');
