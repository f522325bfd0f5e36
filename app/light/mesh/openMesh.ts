/*
 * Puts a Mesh on top of a MeshManager, which holds the network, and MeshLinks, which reach the
 * lights by radio, and gives it to the caller once the kept network is loaded. What follows runs
 * in MobX reactions that outlast the call: cloud copies go into the manager, and the manager's
 * network and addresses go out to the filter for heard lights and to the groups. Two conditions
 * hold work back: isHomeKnown waits for the user's lists, isKnown also until the manager takes
 * over no copy.
 */
import { hexToBytes } from '@noble/ciphers/utils.js';
import { autorun, reaction, runInAction, when } from 'mobx';
import { logError } from '../../base/log';
import { AccountStoreService } from '../../cloud/AccountStore';
import { CloudClientService } from '../../cloud/CloudClient';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { showErrorToast } from '../../common/notice/toasts';
import { isOfMesh } from '../../device/catalogue/DeviceModel';
import { ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import { MakersSecretMissingException } from '../../device/command/DeviceExceptions';
import { DeviceGroupsService } from '../../device/discovery/DeviceGroups';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { firstHeard } from '../../device/discovery/locateDevice';
import { meshFilterFor } from '../../device/discovery/MeshFilter';
import { MeshLinks } from '../../device/link/mesh/MeshLinks';
import { latestNode } from '../../device/mesh/network/KeptNetwork';
import { MeshCloudClient } from '../../device/mesh/network/MeshCloudClient';
import { MeshManager } from '../../device/mesh/network/MeshManager';
import { MeshNetworkFile } from '../../device/mesh/network/MeshNetworkFile';
import { messages } from '../../l10n/messages';
import { browserNumber } from '../../platform/browser/browserNumber';
import { isCutOff, PlatformService } from '../../shell/platform';
import { PreferencesService } from '../../shell/preferences';
import type { Services } from '../../shell/services';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { GroupRepositoryService } from '../../store/GroupRepository';
import { StoredListsService } from '../../store/StoredLists';
import { keepGroupLooks } from './keepGroupLooks';
import { Mesh } from './Mesh';

const SEARCH_MS = 7000;

/** The mesh of the person who uses the app, put together with the account, the stored lists and the radio. */
export async function openMesh(services: Services): Promise<Mesh> {
  const platform = services.get(PlatformService);
  const account = services.get(AccountStoreService);
  const home = services.get(HomeAccountService);
  const devices = services.get(DeviceManagerService);
  const storedDevices = services.get(DeviceRepositoryService);
  const storedGroups = services.get(GroupRepositoryService);
  const lists = services.get(StoredListsService);

  const manager = new MeshManager({
    account,
    fileOf: (key) => new MeshNetworkFile(platform.files, platform.keyStore, key),
    cloud: new MeshCloudClient(services.get(CloudClientService)),
    preferences: services.get(PreferencesService),
    guestsChangedAt: browserNumber('mesh:guests_changed_at'),
    // Before the lists are read, nothing is known to be gone.
    isOwned: (id) =>
      !lists.loaded || storedDevices.find(id) !== undefined || storedGroups.find(id) !== undefined,
  });
  // Awaited before anything below is wired, so that the filter and the reactions start from the
  // network kept on the phone.
  await manager.load();

  // Signed out, the lists on the phone are enough. Signed in, they may be outdated until the
  // account has delivered its mesh copy.
  const isHomeKnown = () =>
    lists.loaded && (account.signedInUid === undefined || home.meshCopy !== undefined);
  // groupsOf names mesh, which is declared further down. That works because the function is called
  // later: a call before that declaration has run would throw.
  const links = new MeshLinks({
    bluetooth: platform.bluetooth,
    manager,
    // The Set lets a light that is both stored and in sight appear once.
    lights: () => [...new Set([...devices.stored(), ...devices.seen])],
    listen: (lights) =>
      firstHeard(services.get(DeviceScannerService), lights, {
        kinds: ['ble'],
        timeLimitMs: SEARCH_MS,
      }),
    // Read at each request and not while opening, so a missing secret fails the work that needs it
    // and not the whole mesh.
    makersSecret: () => secretIn(platform.settings.meshSecret),
    groupsOf: (code) => mesh.groupsOf(code),
  });

  const logFailure = (work: Promise<unknown>) =>
    void work.catch((error) => logError('Mesh', error));
  // The uid is observed although the effect ignores it: on a change between two accounts without a
  // copy, the network must be loaded anew.
  reaction(
    () => ({ uid: account.signedInUid, copy: home.meshCopy }),
    ({ copy }) => logFailure(copy ? manager.takeCloudCopy(copy) : manager.load()),
    { fireImmediately: true },
  );
  const isKnown = () => isHomeKnown() && !manager.isTakingOver;
  // The filter holds on to the network and addresses of one moment, so each change of either needs
  // a new filter. The stored devices are looked up when an advert is judged, and need none.
  autorun(() => {
    const { network, kept } = manager;
    const addressOf = (code: string) => latestNode(kept, code)?.address;
    const isInNetwork = meshFilterFor({ keys: network.netKeys, addressOf });
    // Lights of the user's that were added by a guest may still be in the guest's network.
    const isToMove = (code: string) =>
      addressOf(code) === undefined && storedDevices.find(code) !== undefined;
    runInAction(() => {
      devices.meshFilter = (advert, code) => isInNetwork(advert, code) || isToMove(code);
    });
  });
  runInAction(() => {
    services.get(DeviceGroupsService).meshAddressOf = (uuid) => manager.groupAddress(uuid);
  });
  // Goes through both lists, so that lights that left are marked and those that came back are
  // unmarked. From [a, b] to [b, c], a has left home, b and c have not.
  reaction(
    () => devices.stored(),
    (stored, before) => {
      for (const device of [...before, ...stored]) device.hasLeftHome = !stored.includes(device);
    },
  );
  const catalogue = services.get(ModelCatalogueService);
  // Other phones may have changed the groups since this phone was used last.
  const groups = () =>
    storedGroups.groups
      .filter(({ unsynced }) => unsynced || isHomeKnown())
      .filter(({ model }) => isOfMesh(catalogue.modelOf(model)));
  const mesh = new Mesh(manager, links, { isCutOff, isKnown, groups });
  keepGroupLooks(platform.files, () => services.get(DeviceGroupsService).stored, isCutOff);
  // Also with each new copy: the account has answered.
  reaction(
    () => isKnown() && groups(),
    (known) => known && logFailure(mesh.addressGroups()),
    { fireImmediately: true },
  );
  const tidyUp = async () => {
    // This may wait without end, for instance while the account doesn't answer, which is why
    // openMesh doesn't await tidyUp.
    await when(isKnown);
    // Without a light of a mesh at home, lost keys make no difference to the user, and no message
    // appears.
    const hasLights = devices.stored().some(({ model }) => isOfMesh(model));
    if (manager.hasLostKeys && hasLights) showErrorToast(messages.meshKeysLost);
    await mesh.tidyUp();
  };
  logFailure(tidyUp());
  return mesh;
}

/**
 * 24 hexadecimal digits, in either case, give the 12 bytes of the secret.
 */
const SECRET_DIGITS = /^[\da-f]{24}$/i;

function secretIn(setting = ''): Uint8Array {
  if (!SECRET_DIGITS.test(setting)) throw new MakersSecretMissingException();
  return hexToBytes(setting);
}
