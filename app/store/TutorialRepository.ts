import { serviceKey } from '../shell/services';
import { type LocalStore, LocalStoreService } from './LocalStore';
import { type SeenTutorial, tutorialTable } from './tables/channels';

/** Under this key, each model has an introduction of its own. */
const MODEL_TUTORIAL_KEY = 20_000;

/** In the place of a device and a model where an introduction belongs to neither. */
const NONE = -1;

/** Remembers which introductions the user has seen, so that each is shown once. */
export class TutorialRepository {
  readonly #store: LocalStore;

  constructor(store: LocalStore) {
    this.#store = store;
  }

  isTutorialShown(tutorialKey: number): Promise<boolean> {
    return this.#has({ tutorialKey });
  }

  markTutorialShown(tutorialKey: number): Promise<void> {
    return this.#mark({ tutorialKey }, { deviceId: NONE, deviceModel: NONE, tutorialKey });
  }

  isModelTutorialShown(deviceModel: number): Promise<boolean> {
    return this.#has({ deviceModel, tutorialKey: MODEL_TUTORIAL_KEY });
  }

  markModelTutorialShown(deviceModel: number): Promise<void> {
    const tutorial = { deviceModel, tutorialKey: MODEL_TUTORIAL_KEY };
    return this.#mark(tutorial, tutorial);
  }

  async #has(tutorial: Partial<SeenTutorial>): Promise<boolean> {
    return (await this.#store.table(tutorialTable).find(tutorial)) !== undefined;
  }

  /** Only one row is left for each hint, however often it was shown. */
  async #mark(older: Partial<SeenTutorial>, seen: SeenTutorial): Promise<void> {
    await this.#store.transaction(async (tables) => {
      const table = tables.table(tutorialTable);
      await table.remove(older);
      await table.insert(seen);
    });
  }
}

export const TutorialRepositoryService = serviceKey(
  'TutorialRepository',
  (services) => new TutorialRepository(services.get(LocalStoreService)),
);
