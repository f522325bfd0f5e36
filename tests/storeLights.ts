import { join } from 'node:path';
import { DeviceRepository } from '../app/store/DeviceRepository';
import { deviceCodeOf } from '../app/store/deviceCode';
import { LocalStore } from '../app/store/LocalStore';
import { StoredLists } from '../app/store/StoredLists';
import { DatabaseFolder } from '../host/DatabaseFolder';
import type { VirtualController } from '../virtual/controllers/VirtualController';

/** Writes controllers into a data folder, as if the user had added them in this order. */
export async function storeLights(
  dataFolder: string,
  controllers: readonly VirtualController[],
): Promise<void> {
  const databases = new DatabaseFolder(join(dataFolder, 'databases'));
  const store = new LocalStore(databases);
  const devices = new DeviceRepository(store, new StoredLists(store, (model) => model));
  for (const { model, mac, name } of controllers) {
    await devices.save({ code: deviceCodeOf(model, mac) as string, name, model });
  }
  databases.close();
}
