import { logError } from '../../base/log';
import { AccountStoreService } from '../../cloud/AccountStore';
import { isOfMesh } from '../../device/catalogue/DeviceModel';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import type { Services } from '../../shell/services';
import { shownName } from '../shownName';
import { MeshService } from './meshService';

/** Lets all lights out of the user's mesh. Gives the names of those that couldn't be told, and never rejects. */
export async function releaseLights(services: Services): Promise<readonly string[]> {
  const lights = services
    .get(DeviceManagerService)
    .stored()
    .filter(({ model }) => isOfMesh(model));
  if (lights.length === 0) return [];
  const account = services.get(AccountStoreService);
  const uid = account.signedInUid;
  try {
    const controllers = services.get(DeviceControllersService);
    await Promise.all(lights.map((light) => controllers.of(light).disconnect()));
    const mesh = await services.get(MeshService)();
    const missed = await mesh.removeLights(lights);
    // The cloud may refuse the account meanwhile. The account's keys then leave the phone, and nobody knows which
    // lights were told.
    return (account.signedInUid === uid ? missed : lights).map(shownName);
  } catch (error) {
    logError('releaseLights', error);
    return lights.map(shownName);
  }
}
