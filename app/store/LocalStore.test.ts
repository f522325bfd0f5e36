/*
 * Checks what opening a `LocalStore` does to its database file: a new one is filled, an old one
 * upgraded, a damaged one mended, and one of a later version left as it is but for its number.
 * Most tests prepare the file with plain SQL through a `MemoryDatabases` object, then hand that
 * same object to a `LocalStore`, whose `open` does the work. The handle from the preparation sees
 * the same file, so it serves to look at the result. `user_version` has to be set before the store
 * opens the file, as it decides which way `open` takes.
 */
import { expect, test, vi } from 'vitest';
import { MemoryDatabases } from '../../tests/testPlatform';
import type { Database, SqlRow } from '../platform/Database';
import { LocalStore, SCHEMA_VERSION } from './LocalStore';
import { schema } from './schema';
import { deviceTable, groupTable } from './tables/devices';
import { builtInTracks, trackTable } from './tables/media';

/**
 * SQLite keeps tables of its own, such as `sqlite_sequence` once a table uses AUTOINCREMENT. They
 * are left out because `schema` doesn't name them.
 */
const tableNames = async (database: Database) =>
  (
    await database.query(
      "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%' ORDER BY name",
    )
  ).map(({ name }) => name);

const columnNames = async (database: Database, table: string) =>
  (await database.query(`PRAGMA table_info(${table})`)).map(({ name }) => name).sort();

/**
 * SQLite gives 0 for a file whose version nobody has set, so a new file counts as version 0.
 */
const version = async (database: Database) =>
  (await database.query('PRAGMA user_version'))[0]?.user_version;

test('a new file gets every table, the tracks of the app and the version', async () => {
  const store = new LocalStore(new MemoryDatabases());
  const database = await store.open();
  expect(await tableNames(database)).toEqual(schema.map(({ name }) => name).sort());
  // The line above takes its expectation from `schema` itself and would still pass if a table were
  // dropped there. The fixed count notices that, and has to be changed along with the schema.
  expect(schema).toHaveLength(19);
  expect(await store.table(trackTable).list()).toEqual(builtInTracks);
  expect(await version(database)).toBe(SCHEMA_VERSION);
});

/** What older app versions created, by the version that first had it. */
const oldTables: [since: number, until: number, sql: string][] = [
  [
    1,
    3,
    'CREATE TABLE device (id INTEGER PRIMARY KEY, code TEXT, name TEXT, model INTEGER, reserve INTEGER, created_date INTEGER)',
  ],
  [
    4,
    7,
    'CREATE TABLE device (id INTEGER PRIMARY KEY, code TEXT, name TEXT, model INTEGER, reserve INTEGER, created_date INTEGER, latest_connected_time INTEGER)',
  ],
  [
    11,
    16,
    'CREATE TABLE device (id INTEGER PRIMARY KEY, code TEXT, uuid TEXT, name TEXT, model INTEGER, reserve INTEGER, created_date INTEGER, latest_connected_time INTEGER, is_deleted INTEGER DEFAULT 0, category INTEGER, mac_address TEXT)',
  ],
  [
    17,
    20,
    'CREATE TABLE device (id INTEGER PRIMARY KEY, code TEXT, uuid TEXT, name TEXT, model INTEGER, reserve INTEGER, created_date INTEGER, latest_connected_time INTEGER, is_deleted INTEGER DEFAULT 0, category INTEGER, mac_address TEXT, sorted INTEGER, unsynced INTEGER, extras TEXT)',
  ],
  [
    5,
    14,
    'CREATE TABLE peripheral_group (id INTEGER PRIMARY KEY, name TEXT, device_model INTEGER, device_ids TEXT, created_time INTEGER, modified_time INTEGER)',
  ],
  [
    15,
    16,
    'CREATE TABLE peripheral_group (id INTEGER PRIMARY KEY, uuid TEXT, name TEXT, device_model INTEGER, device_ids TEXT, created_time INTEGER, modified_time INTEGER)',
  ],
  [
    17,
    20,
    'CREATE TABLE peripheral_group (id INTEGER PRIMARY KEY, uuid TEXT, name TEXT, device_model INTEGER, device_ids TEXT, unsynced INTEGER, sorted INTEGER, created_time INTEGER, modified_time INTEGER)',
  ],
  [
    17,
    20,
    'CREATE TABLE device_to_group_mapping (id INTEGER PRIMARY KEY, device_udid TEXT, group_uuid TEXT)',
  ],
  [
    11,
    20,
    'CREATE TABLE wifi_info (id INTEGER PRIMARY KEY AUTOINCREMENT, ssid TEXT NOT NULL, password TEXT)',
  ],
  [
    14,
    16,
    'CREATE TABLE device_model (id INTEGER PRIMARY KEY, identifier INTEGER, parent INTEGER, name TEXT, image_url TEXT, home_uri TEXT, connection_capabilities INTEGER, features INTEGER, color_mode INTEGER, created_time INTEGER, modified_time INTEGER)',
  ],
  [
    17,
    20,
    'CREATE TABLE device_model (id INTEGER PRIMARY KEY, identifier INTEGER, parent INTEGER, name TEXT, image_url TEXT, home_uri TEXT, connection_capabilities INTEGER, features INTEGER, color_mode INTEGER, extra TEXT, created_time INTEGER, modified_time INTEGER)',
  ],
  [
    14,
    20,
    'CREATE TABLE device_category (id INTEGER PRIMARY KEY, identifier INTEGER, name TEXT, device_models TEXT, created_time INTEGER, modified_time INTEGER)',
  ],
  [
    19,
    20,
    'CREATE TABLE fav_effect_name (id INTEGER PRIMARY KEY, did TEXT, fav_id INTEGER, effect_name TEXT)',
  ],
  [
    1,
    20,
    'CREATE TABLE channel (id INTEGER PRIMARY KEY, device_id INTEGER, channel_index INTEGER, name TEXT)',
  ],
  [
    1,
    20,
    'CREATE TABLE scene (id INTEGER PRIMARY KEY, device_id INTEGER, scene_index INTEGER, name TEXT)',
  ],
  [
    1,
    20,
    'CREATE TABLE solid_color (id INTEGER PRIMARY KEY, device_id INTEGER, color_index INTEGER, color INTEGER)',
  ],
  [
    2,
    20,
    'CREATE TABLE tav_trigger (id INTEGER PRIMARY KEY, device_id INTEGER, trigger_index INTEGER, name TEXT)',
  ],
  [
    3,
    20,
    'CREATE TABLE tav_channel_group (id INTEGER PRIMARY KEY, device_id INTEGER, group_id INTEGER, name TEXT, channels INTEGER)',
  ],
  [
    6,
    20,
    'CREATE TABLE tutorial (id INTEGER PRIMARY KEY, device_id INTEGER, device_model INTEGER, tutorial_key INTEGER)',
  ],
  [
    10,
    20,
    'CREATE TABLE lighting_configuration (id INTEGER PRIMARY KEY, peripheral_group_id INTEGER, channel_id INTEGER, regular_effect_code INTEGER, musical_effect_code INTEGER, effect_category INTEGER, effect_speed INTEGER, effect_segment_length INTEGER, effect_motion_direction_reversed INTEGER, solid_color INTEGER, brightness INTEGER, white_brightness INTEGER, cold_white INTEGER, customized_effect_code INTEGER, fav_lighting_effect_codes TEXT, customized_effect_colors TEXT, backlight_mode_on INTEGER, sound_source INTEGER)',
  ],
  [
    11,
    20,
    'CREATE TABLE layout_diagram (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, width INTEGER, height INTEGER, file_path TEXT)',
  ],
  [
    13,
    20,
    'CREATE TABLE device_default_layout_diagram (id INTEGER PRIMARY KEY AUTOINCREMENT, device_id TEXT NOT NULL, layout_diagram_id INTEGER)',
  ],
  [
    13,
    20,
    'CREATE TABLE recent_effect (id INTEGER PRIMARY KEY AUTOINCREMENT, path TEXT NOT NULL, created_time INTEGER, modified_time INTEGER)',
  ],
  [
    12,
    20,
    'CREATE TABLE audio_source (id INTEGER PRIMARY KEY, name TEXT, artist TEXT, uri TEXT, duration INTEGER, type INTEGER)',
  ],
];

/** A value for each old column, other than what an upgrade would put there. */
function oldRow(columns: SqlRow[]): { names: string[]; values: (string | number)[] } {
  const names = columns.map(({ name }) => String(name));
  // The id is 7 because rows that were numbered anew would start at 1. A text names its column, as
  // in `old name`, so that values which land in the wrong column show up. The order follows
  // `names`, as the INSERT pairs them by position.
  const values = columns.map(({ name, type }) =>
    name === 'id' ? 7 : type === 'TEXT' ? `old ${name}` : 1,
  );
  return { names, values };
}

// The versions are picked so that different shapes of the tables get their turn: 16 still takes
// the `device` of 11 to 16, 20 the one of 17 to 20.
test.each([2, 6, 12, 16, 20])('an upgrade from version %i keeps every row', async (oldVersion) => {
  const databases = new MemoryDatabases();
  const database = await databases.open('tav_data.db');
  const before = new Map<string, SqlRow[]>();
  for (const [since, until, sql] of oldTables) {
    // Both ends count. For version 6 this leaves the `device` of 4 to 7 and skips `wifi_info`,
    // which begins at 11.
    if (oldVersion < since || oldVersion > until) continue;
    // The third word of `CREATE TABLE device (id ...` is the name, so each statement above must
    // keep exactly this beginning, with single spaces.
    const table = sql.split(' ')[2] as string;
    await database.execute(sql);
    const { names, values } = oldRow(await database.query(`PRAGMA table_info(${table})`));
    const places = names.map(() => '?').join(', ');
    await database.execute(`INSERT INTO ${table} (${names.join(', ')}) VALUES (${places})`, values);
    // Read back instead of taken from `values`, so that both sides of the later comparison have
    // come out of the database in the same form.
    before.set(table, await database.query(`SELECT * FROM ${table}`));
  }
  await database.execute(`PRAGMA user_version = ${oldVersion}`);
  // `oldTables` has no `device` for versions 8 to 10. If one of these were added to the list, it
  // would fail here rather than pass without a device.
  expect([...before.keys()]).toContain('device');

  await new LocalStore(databases).open();

  expect(await version(database)).toBe(SCHEMA_VERSION);
  for (const [table, rows] of before) {
    // `toMatchObject` lets a row gain columns but not lose or change a value, and the number of
    // rows must stay the same. So the built-in tracks may not be added to an `audio_source` that
    // was already there.
    expect(await database.query(`SELECT * FROM ${table}`), table).toMatchObject(rows);
  }
  // An upgraded file must end up with the same tables and columns as a new one, with none left
  // over either.
  const fresh = await new LocalStore(new MemoryDatabases()).open();
  expect(await tableNames(database)).toEqual(await tableNames(fresh));
  for (const { name } of schema) {
    expect(await columnNames(database, name), name).toEqual(await columnNames(fresh, name));
  }
});

test('an upgrade renews device codes and names groups, and keeps rows it can not renew', async () => {
  const databases = new MemoryDatabases();
  const database = await databases.open('tav_data.db');
  for (const [since, until, sql] of oldTables) {
    // The 14 here and in the `user_version` below belong together: the tables must have the shape
    // that the upgrade expects of that version.
    if (since <= 14 && until >= 14) await database.execute(sql);
  }
  // One row has all that a new code is made of, one lacks the address and one the model.
  await database.execute(`INSERT INTO device (id, code, name, model, mac_address) VALUES
    (1, 'a', 'Shelf', 18, 'a1:b2:c3:d4:e5:f6'), (2, 'b', 'No address', 18, NULL),
    (3, 'c', 'No model', NULL, 'a1b2c3d4e5f6')`);
  await database.execute(`INSERT INTO peripheral_group (id, name, device_model, device_ids) VALUES
    (1, 'Kitchen', 18, '1, 2'), (2, 'Hall', 18, '')`);
  await database.execute('PRAGMA user_version = 14');

  const store = new LocalStore(databases);
  await store.open();
  const rows = await database.query('SELECT code FROM device ORDER BY id');
  // The first code ends in the model and the address: 18 is 0012 in hexadecimal, followed by the
  // address in capitals without its colons. The other two keep their old codes.
  expect(rows.map(({ code }) => code)).toEqual(['514D0012A1B2C3D4E5F6', 'b', 'c']);
  // The row without a model stays in the file, though no record can be made of it.
  const devices = await store.table(deviceTable).list();
  expect(devices.map(({ id }) => id)).toEqual([1, 2]);
  const groups = await store.table(groupTable).list();
  // Otherwise the first account that the user signs in to would take their place.
  expect([...devices, ...groups].every(({ unsynced }) => unsynced)).toBe(true);
  // The 1 that opens the third block marks a time-based UUID, and 8, 9, a or b in the fourth its
  // standard variant.
  const timeUuid = /^[0-9a-f]{8}-[0-9a-f]{4}-1[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/;
  for (const { uuid } of groups) expect(uuid).toMatch(timeUuid);
  // Both groups get their uuid within the same upgrade, perhaps in the same millisecond, and must
  // still differ.
  expect(new Set(groups.map(({ uuid }) => uuid)).size).toBe(2);
});

test('what a damaged file lacks is made anew, and told; the rest stays', async () => {
  const databases = new MemoryDatabases();
  const first = new LocalStore(databases);
  const shelf = { code: 'a', name: 'Shelf', model: 18, category: 3, unsynced: true, sorted: 1 };
  const row = { ...shelf, reserve: 0, createdDate: 5, latestConnectedTime: 0, isDeleted: false };
  // This first use also creates the file, complete and at the current version. The damage below
  // leaves that version alone, so only a look at the layout can reveal it.
  await first.table(deviceTable).insert(row);
  const database = await databases.open('tav_data.db');
  await database.execute('DROP TABLE audio_source');
  await database.execute('ALTER TABLE device DROP COLUMN category');
  await database.execute('DROP TABLE peripheral_group');
  // Here even the `id` is missing, and SQLite can't add a primary key to an existing table. Adding
  // columns is therefore not enough for this one.
  await database.execute('CREATE TABLE peripheral_group (name TEXT)');

  const tellDamage = vi.fn();
  const store = new LocalStore(databases, tellDamage);
  // The category isn't compared, as its value went with the column.
  expect(await store.table(deviceTable).list()).toMatchObject([{ name: 'Shelf', createdDate: 5 }]);
  expect(await store.table(trackTable).list()).toEqual(builtInTracks);
  expect(await store.table(groupTable).list()).toEqual([]);
  await new LocalStore(databases, tellDamage).open();
  // The second store finds the file whole and stays silent, which shows that the repair was
  // written to the file.
  expect(tellDamage).toHaveBeenCalledOnce();
});

test('a file that can not be opened now is tried again by whoever needs it next', async () => {
  const databases = new MemoryDatabases();
  // Only the first call fails; later ones reach the real `open`, which is bound because it is
  // called without its object.
  const open = vi.fn(databases.open.bind(databases)).mockRejectedValueOnce(new Error('no host'));
  const store = new LocalStore({ open });
  await expect(store.open()).rejects.toThrow('no host');
  // Were the failed promise kept, this would reject with `no host` too.
  expect(await store.table(deviceTable).list()).toEqual([]);
});

test('a file of a later version keeps its schema', async () => {
  const databases = new MemoryDatabases();
  const database = await databases.open('tav_data.db');
  await database.execute('CREATE TABLE device (id INTEGER PRIMARY KEY, later TEXT)');
  // Must stay above `SCHEMA_VERSION`. At an equal number, this file would count as damaged and be
  // completed.
  await database.execute('PRAGMA user_version = 22');
  await new LocalStore(databases).open();
  expect(await tableNames(database)).toEqual(['device']);
  // Only the number is set back, from 22 to 21; no table was added.
  expect(await version(database)).toBe(SCHEMA_VERSION);
});
