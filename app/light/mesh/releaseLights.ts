import { logError } from '../../base/log';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import type { Services } from '../../shell/services';
import { shownName } from '../shownName';
import { isOfMesh, MeshService } from './meshService';

/** Lets all lights out of the user's mesh. Gives the names of those that couldn't be told, and never rejects. */
export async function releaseLights(services: Services): Promise<readonly string[]> {
  const lights = services.get(DeviceManagerService).stored.filter(({ model }) => isOfMesh(model));
  if (lights.length === 0) return [];
  try {
    const controllers = services.get(DeviceControllersService);
    await Promise.all(lights.map((light) => controllers.of(light).disconnect()));
    const mesh = await services.get(MeshService)();
    return (await mesh.removeLights(lights)).map(shownName);
  } catch (error) {
    logError('releaseLights', error);
    return lights.map(shownName);
  }
}
