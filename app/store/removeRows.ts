import { lightIdOf } from './deviceCode';
import type { Tables } from './LocalStore';
import {
  channelGroupTable,
  channelTable,
  customColorTable,
  lightingTable,
  sceneTable,
  triggerTable,
} from './tables/channels';
import { deviceGroupLinkTable, deviceTable, groupTable } from './tables/devices';

interface DeviceRow {
  id: number;
  code: string;
}

/** What was stored for a single device and goes with it. */
const tablesOfOneDevice = [
  sceneTable,
  customColorTable,
  channelTable,
  triggerTable,
  channelGroupTable,
];

const ownedBy = (tables: Tables, table: (typeof tablesOfOneDevice)[number]) =>
  tables.table<{ deviceId?: number }>(table);

/** Removes devices with all that was stored for them. */
export async function removeDevices(tables: Tables, devices: readonly DeviceRow[]): Promise<void> {
  const deviceId = devices.flatMap(({ id, code }) => [id, lightIdOf(code)]);
  for (const table of tablesOfOneDevice) await ownedBy(tables, table).remove({ deviceId });
  const peripheralGroupId = devices.map(({ code }) => lightIdOf(code));
  await tables.table(lightingTable).remove({ peripheralGroupId });
  await tables.table(deviceTable).remove({ id: devices.map(({ id }) => id) });
}

/** Removes devices that may come back, and then find what was stored for them. */
export async function removeForNow(tables: Tables, devices: readonly DeviceRow[]): Promise<void> {
  for (const { id, code } of devices) {
    for (const table of tablesOfOneDevice) {
      await ownedBy(tables, table).update({ deviceId: id }, { deviceId: lightIdOf(code) });
    }
  }
  await tables.table(deviceTable).remove({ id: devices.map(({ id }) => id) });
}

export async function removeGroups(tables: Tables, uuids: readonly string[]): Promise<void> {
  // The next group may take the number of its row.
  const gone = await tables.table(groupTable).list({ uuid: uuids });
  await tables.table(lightingTable).remove({ peripheralGroupId: gone.map(({ id }) => id) });
  await tables.table(groupTable).remove({ uuid: uuids });
  await tables.table(deviceGroupLinkTable).remove({ groupUuid: uuids });
}
