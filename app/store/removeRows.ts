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
  const peripheralGroupId = devices.map(({ code }) => lightIdOf(code));
  await Promise.all([
    ...tablesOfOneDevice.map((table) => ownedBy(tables, table).remove({ deviceId })),
    tables.table(lightingTable).remove({ peripheralGroupId }),
    tables.table(deviceTable).remove({ id: devices.map(({ id }) => id) }),
  ]);
}

/** Removes devices that may come back, and then find what was stored for them. */
export async function removeForNow(tables: Tables, devices: readonly DeviceRow[]): Promise<void> {
  await Promise.all([
    ...devices.flatMap(({ id, code }) =>
      tablesOfOneDevice.map((table) =>
        ownedBy(tables, table).update({ deviceId: id }, { deviceId: lightIdOf(code) }),
      ),
    ),
    tables.table(deviceTable).remove({ id: devices.map(({ id }) => id) }),
  ]);
}

export async function removeGroups(tables: Tables, uuids: readonly string[]): Promise<void> {
  // The next group may take the number of its row.
  const gone = await tables.table(groupTable).list({ uuid: uuids });
  await Promise.all([
    tables.table(lightingTable).remove({ peripheralGroupId: gone.map(({ id }) => id) }),
    tables.table(groupTable).remove({ uuid: uuids }),
    tables.table(deviceGroupLinkTable).remove({ groupUuid: uuids }),
  ]);
}
