import { groupIdOf, lightIdOf } from './deviceCode';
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

/** What was stored for a single device, or for a group, and goes with it. */
const tablesOfOneOwner = [
  sceneTable,
  customColorTable,
  channelTable,
  triggerTable,
  channelGroupTable,
];

const ownedBy = (tables: Tables, table: (typeof tablesOfOneOwner)[number]) =>
  tables.table<{ deviceId?: number }>(table);

/** Removes devices with all that was stored for them. */
export async function removeDevices(tables: Tables, devices: readonly DeviceRow[]): Promise<void> {
  const deviceId = devices.flatMap(({ id, code }) => [id, lightIdOf(code)]);
  const peripheralGroupId = devices.map(({ code }) => lightIdOf(code));
  await Promise.all([
    ...tablesOfOneOwner.map((table) => ownedBy(tables, table).remove({ deviceId })),
    tables.table(lightingTable).remove({ peripheralGroupId }),
    tables.table(deviceTable).remove({ id: devices.map(({ id }) => id) }),
  ]);
}

/** Removes devices that may come back, and then find what was stored for them. */
export async function removeForNow(tables: Tables, devices: readonly DeviceRow[]): Promise<void> {
  await Promise.all([
    ...devices.flatMap(({ id, code }) =>
      tablesOfOneOwner.map((table) =>
        ownedBy(tables, table).update({ deviceId: id }, { deviceId: lightIdOf(code) }),
      ),
    ),
    tables.table(deviceTable).remove({ id: devices.map(({ id }) => id) }),
  ]);
}

/** Removes groups with all that was stored for them. */
export async function removeGroups(tables: Tables, uuids: readonly string[]): Promise<void> {
  const deviceId = uuids.map(groupIdOf);
  await Promise.all([
    ...tablesOfOneOwner.map((table) => ownedBy(tables, table).remove({ deviceId })),
    removeGroupsForNow(tables, uuids),
  ]);
}

/** Removes groups that may come back, and then find what their parts are called. */
export async function removeGroupsForNow(tables: Tables, uuids: readonly string[]): Promise<void> {
  // The next group may take the number of its row.
  const gone = await tables.table(groupTable).list({ uuid: uuids });
  await Promise.all([
    tables.table(lightingTable).remove({ peripheralGroupId: gone.map(({ id }) => id) }),
    tables.table(groupTable).remove({ uuid: uuids }),
    tables.table(deviceGroupLinkTable).remove({ groupUuid: uuids }),
  ]);
}
