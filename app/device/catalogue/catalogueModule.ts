/*
 * Sets up the model catalogue at the start of the app and registers it, together with a function
 * that finds the root model of an id. The stored or built-in catalogue is loaded before the set-up
 * ends; the cloud is asked for a newer one afterwards.
 */
import { logWarn } from '../../base/log';
import { CloudClientService } from '../../cloud/CloudClient';
import { payloadOf } from '../../cloud/CloudResponse';
import type { AppModule } from '../../shell/AppModule';
import { preference } from '../../shell/preferences';
import { LocalStoreService } from '../../store/LocalStore';
import { RootModelService } from '../../store/storeModule';
import { readCatalogueDocument } from './CatalogueDocument';
import { rootModelOf } from './DeviceModel';
import { ModelCatalogue, ModelCatalogueService } from './ModelCatalogue';

export const catalogueModule: AppModule = {
  name: 'catalogue',
  setUp: async (services) => {
    const catalogue = new ModelCatalogue({
      store: services.get(LocalStoreService),
      version: preference('pref_device_model_list_version', 'integer', 0),
      // The client is looked up with each request, not during set-up.
      fetchNewer: async (version) => {
        const cloud = services.get(CloudClientService);
        const response = await cloud.askAsApp({
          url: `${cloud.config?.productAddress}/app/models`,
          body: { cateListVer: version },
          read: readCatalogueDocument,
        });
        return payloadOf(response);
      },
    });
    services.register(ModelCatalogueService, () => catalogue);
    services.register(
      RootModelService,
      () => (model) => rootModelOf(catalogue.modelOf(model)).identifier,
    );
    await catalogue.load();
    // Not awaited: a slow or failing cloud neither delays nor stops the start, and the loaded
    // catalogue stays.
    catalogue
      .refresh()
      .catch((error: unknown) => logWarn('ModelCatalogue', `not refreshed: ${error}`));
  },
};
