/*
 * Gathers the services behind the home page into one plain object, so that its model and actions
 * take what they need from there. Everything is looked up when homeParts runs, so the services
 * must be registered by then. Two members stay functions: the mesh is only fetched by whoever
 * calls for it, and the cut-off state is read anew at each call.
 */
import { type AccountStore, AccountStoreService } from '../../cloud/AccountStore';
import { CloudClientService } from '../../cloud/CloudClient';
import { type HomeAccount, HomeAccountService } from '../../cloud/HomeAccount';
import { type ModelCatalogue, ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import { type DeviceGroups, DeviceGroupsService } from '../../device/discovery/DeviceGroups';
import { type DeviceManager, DeviceManagerService } from '../../device/discovery/DeviceManager';
import { type DeviceScanner, DeviceScannerService } from '../../device/discovery/DeviceScanner';
import {
  type DeviceControllers,
  DeviceControllersService,
} from '../../device/session/DeviceControllers';
import type { Mesh } from '../../light/mesh/Mesh';
import { MeshService } from '../../light/mesh/meshService';
import { type HomeEntries, HomeEntriesService } from '../../shell/HomeEntries';
import { isCutOff, PlatformService } from '../../shell/platform';
import type { Services } from '../../shell/services';
import { type DeviceRepository, DeviceRepositoryService } from '../../store/DeviceRepository';
import { type GroupRepository, GroupRepositoryService } from '../../store/GroupRepository';
import { type StoredLists, StoredListsService } from '../../store/StoredLists';
import { HomeNews } from './HomeNews';

/** What the home page is made from. */
export interface HomeParts {
  lists: StoredLists;
  deviceRepository: DeviceRepository;
  /**
   * Holds the device codes of each group. Removal joins these by uuid with the kinds that the
   * stored device groups tell.
   */
  groupRepository: GroupRepository;
  catalogue: ModelCatalogue;
  scanner: DeviceScanner;
  manager: DeviceManager;
  groups: DeviceGroups;
  controllers: DeviceControllers;
  user: AccountStore;
  /**
   * Removal awaits this before it disconnects any light, so a rejection here leaves the lights
   * connected.
   */
  account: HomeAccount;
  news: HomeNews;
  /** For those who have lights in one. */
  mesh: () => Promise<Mesh>;
  /**
   * An entry with an errand keeps the light of last time from opening by itself.
   */
  entries: readonly HomeEntries[];
  /** The app has lost its host, and hears of nobody else. Observable. */
  isCutOff: () => boolean;
}

/**
 * Each call makes a HomeNews of its own, so keep the result rather than calling again for the same
 * page.
 */
export function homeParts(services: Services): HomeParts {
  return {
    lists: services.get(StoredListsService),
    deviceRepository: services.get(DeviceRepositoryService),
    groupRepository: services.get(GroupRepositoryService),
    catalogue: services.get(ModelCatalogueService),
    scanner: services.get(DeviceScannerService),
    manager: services.get(DeviceManagerService),
    groups: services.get(DeviceGroupsService),
    controllers: services.get(DeviceControllersService),
    user: services.get(AccountStoreService),
    account: services.get(HomeAccountService),
    news: new HomeNews(
      services.get(CloudClientService),
      services.get(AccountStoreService),
      services.get(PlatformService),
    ),
    mesh: services.get(MeshService),
    entries: services.get(HomeEntriesService),
    isCutOff,
  };
}
