import { reaction } from 'mobx';
import { logError } from '../../base/log';
import { isOfMesh } from '../../device/catalogue/DeviceModel';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { isCutOff } from '../../shell/platform';
import type { Services } from '../../shell/services';
import { MeshService } from './meshService';

/** Lights of a mesh show who reaches them, and whether they are the user's, only once it is open. */
export function openMeshWhenNeeded(services: Services): void {
  const manager = services.get(DeviceManagerService);
  const isNeeded = () =>
    !isCutOff() && [...manager.stored(), ...manager.seen].some(({ model }) => isOfMesh(model));
  const open = async () => {
    await services.get(MeshService)();
  };
  reaction(isNeeded, (needed) => needed && open().catch((error) => logError('Mesh', error)), {
    fireImmediately: true,
  });
}
