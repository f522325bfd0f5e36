import { join } from 'node:path';
import { DeviceRepository } from '../app/store/DeviceRepository';
import { deviceCodeOf } from '../app/store/deviceCode';
import { GroupRepository } from '../app/store/GroupRepository';
import { LocalStore } from '../app/store/LocalStore';
import { StoredLists } from '../app/store/StoredLists';
import { DatabaseFolder } from '../host/DatabaseFolder';
import { whenWritten } from '../host/writeWhole';
import type { VirtualController } from '../virtual/controllers/VirtualController';

/** Groups by their names. */
export type StoredGroups = Readonly<Record<string, readonly VirtualController[]>>;

/** Writes controllers into a data folder, as if the user had added and grouped them in this order. */
export async function storeLights(
  dataFolder: string,
  controllers: readonly VirtualController[],
  groups: StoredGroups = {},
): Promise<void> {
  const databases = new DatabaseFolder(join(dataFolder, 'databases'));
  const store = new LocalStore(databases);
  const lists = new StoredLists(store, (model) => model);
  const devices = new DeviceRepository(store, lists);
  for (const { model, mac, name } of controllers) {
    await devices.save({ code: deviceCodeOf(model, mac) as string, name, model });
  }
  for (const [name, members] of Object.entries(groups)) {
    const deviceCodes = members.map(({ code }) => code);
    const model = members[0]?.model ?? 0;
    await new GroupRepository(store, lists).save({ name, model, deviceCodes });
  }
  databases.close();
  // The host that starts next moves the folder.
  await whenWritten(dataFolder);
}
