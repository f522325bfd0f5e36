/*
 * Connects the app's services to the errand loop and starts it. The mesh is opened once a light
 * that can be in one is stored or seen and the app isn't cut off. It is then put in an observable
 * box that the errands and the notes on missed messages read, so both take it into account without
 * being started again.
 */
import { observable, reaction, runInAction } from 'mobx';
import { logError } from '../../base/log';
import { CloudClientService } from '../../cloud/CloudClient';
import { HomeApi } from '../../cloud/HomeApi';
import { isOfMesh } from '../../device/catalogue/DeviceModel';
import { DeviceGroupsService } from '../../device/discovery/DeviceGroups';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import { isAppVisible } from '../../shell/pages/whileShown';
import { isCutOff } from '../../shell/platform';
import type { Services } from '../../shell/services';
import type { Mesh } from '../mesh/Mesh';
import { MeshService } from '../mesh/meshService';
import { errandsOf, noteMissed } from './errands';
import { runErrands } from './runErrands';

/** For as long as the app runs. */
export function startErrands(services: Services): void {
  const devices = services.get(DeviceManagerService);
  // Until this is filled, the errands for the mesh find no lights. Only the reference is observed,
  // not what is in the mesh.
  const mesh = observable.box<Mesh | undefined>(undefined, { deep: false });
  const openMesh = async () => {
    const opened = await services.get(MeshService)();
    runInAction(() => mesh.set(opened));
  };
  // Who reaches the lights of a mesh, and whether they are the user's, shows only once the mesh is open.
  reaction(
    () =>
      !isCutOff() && [...devices.stored(), ...devices.seen].some(({ model }) => isOfMesh(model)),
    (isNeeded) => isNeeded && openMesh().catch((error) => logError('Mesh', error)),
    { fireImmediately: true },
  );
  const known = services.get(DeviceGroupsService);
  // A function, so that whoever calls it in a reaction hears of groups that come and go.
  const groups = () => [...known.stored, ...known.ofModels];
  // With no mesh open yet, the answer is undefined, which counts as not reset.
  noteMissed(groups, (device) => mesh.get()?.isReset(device) === true);
  const errands = errandsOf({
    devices,
    groups,
    controllers: services.get(DeviceControllersService),
    mesh: () => mesh.get(),
    cloud: new HomeApi(services.get(CloudClientService)),
  });
  // At rest no light is due, and all waits start from zero afterwards.
  const isAtRest = () => isCutOff() || !isAppVisible();
  // A visit that fails is logged and tried again by the loop itself; an error that gets here has
  // ended the loop.
  runErrands(errands, isAtRest, new AbortController().signal).catch((error) =>
    logError('Errands', error),
  );
}
