import { reaction } from 'mobx';
import { logError } from '../base/log';
import { showWarningToast } from '../common/notice/toasts';
import { messages } from '../l10n/firstMessages';
import type { AppModule } from '../shell/AppModule';
import { PlatformService } from '../shell/platform';
import { PreferencesService } from '../shell/preferences';
import { serviceKey } from '../shell/services';
import { LocalStore, LocalStoreService } from './LocalStore';
import { StoredLists, StoredListsService } from './StoredLists';

/** Gives the number of the topmost parent of a model; the model catalogue registers it. */
export const RootModelService = serviceKey<(model: number) => number>('RootModel');

export const storeModule: AppModule = {
  name: 'store',
  setUp: (services) => {
    services.register(
      LocalStoreService,
      () =>
        new LocalStore(services.get(PlatformService).databases, () =>
          showWarningToast(messages.storedDataDamaged),
        ),
    );
    services.register(
      StoredListsService,
      () =>
        new StoredLists(services.get(LocalStoreService), (model) =>
          services.has(RootModelService) ? services.get(RootModelService)(model) : model,
        ),
    );

    const lists = services.get(StoredListsService);
    const tell = (error: unknown) => logError('LocalStore', `not read again: ${error}`);
    // Nobody waits for the file: pages show the lists as soon as they are there.
    lists.ensureLoaded().catch(tell);
    const platform = services.get(PlatformService);
    const preferences = services.get(PreferencesService);
    // A host that was away may have lost the last second with its power, or have got an older copy of its data.
    // What this page remembers would then be written over something else.
    reaction(
      () => platform.isCutOff,
      (isCutOff) => {
        if (isCutOff) return;
        preferences.readAgain().catch(tell);
        lists.readAgain().catch(tell);
      },
    );
  },
};
