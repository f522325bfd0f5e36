import { reaction } from 'mobx';
import { logError } from '../../base/log';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { isCutOff } from '../../shell/platform';
import { type Services, serviceKey } from '../../shell/services';
import type { Mesh } from './Mesh';

export const MeshService = serviceKey<() => Promise<Mesh>>('Mesh');

export const isOfMesh = ({ connection }: DeviceModel) => connection.includes('bleMesh');

/** Its code comes only for those who have such lights, or are near some. */
export function meshIn(services: Services): () => Promise<Mesh> {
  let opened: Promise<Mesh> | undefined;
  const open = async () => (await import('./openMesh')).openMesh(services);
  return () => {
    opened ??= open().catch((error: unknown) => {
      // Whoever needs it next tries again.
      opened = undefined;
      throw error;
    });
    return opened;
  };
}

/** Lights of a mesh show who reaches them, and whether they are the user's, only once it is open. */
export function openMeshWhenNeeded(services: Services): void {
  const manager = services.get(DeviceManagerService);
  const isNeeded = () =>
    !isCutOff() && [...manager.stored, ...manager.seen].some(({ model }) => isOfMesh(model));
  const open = async () => {
    await services.get(MeshService)();
  };
  reaction(isNeeded, (needed) => needed && open().catch((error) => logError('Mesh', error)), {
    fireImmediately: true,
  });
}
