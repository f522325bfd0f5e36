import { logWarn } from '../../base/log';
import type { SqlExecutor, SqlValue } from '../../platform/Database';
import {
  flag,
  integer,
  integerOr,
  optionalInteger,
  optionalMap,
  optionalText,
  rowId,
  text,
  textOr,
} from '../columns';
import { deviceCodeOf } from '../deviceCode';
import type { TableDefinition } from '../TableDefinition';
import { timeUuid } from '../timeUuid';

/** Before there was such a column, there were no accounts either. */
const NEVER_SYNCED = 'INTEGER DEFAULT 1';

/** A controller that the user has added. */
export interface StoredDevice {
  id?: number;
  /** Identifies the controller over every connection and in the cloud. */
  code: string;
  /** The radio's identifier of the controller. */
  uuid?: string;
  name: string;
  model: number;
  reserve: number;
  /** Milliseconds since the epoch. */
  createdDate: number;
  latestConnectedTime: number;
  isDeleted: boolean;
  category: number;
  macAddress?: string;
  /** Position in the user's list. */
  sorted: number;
  /** The cloud doesn't know the latest state of this row yet. */
  unsynced: boolean;
  /** What the cloud keeps with the device. */
  extras?: Record<string, unknown>;
}

export const deviceTable: TableDefinition<StoredDevice> = {
  name: 'device',
  since: 1,
  columns: {
    id: rowId(),
    code: text('code'),
    uuid: optionalText('uuid', { since: 9 }),
    name: text('name'),
    model: integer('model'),
    reserve: integerOr(0, 'reserve'),
    createdDate: integerOr(0, 'created_date'),
    latestConnectedTime: integerOr(0, 'latest_connected_time', { since: 4 }),
    isDeleted: flag('is_deleted', { since: 8, constraint: 'DEFAULT 0' }),
    category: integerOr(1, 'category', { since: 11, addedAs: 'INTEGER DEFAULT 1' }),
    macAddress: optionalText('mac_address', { since: 11 }),
    sorted: integerOr(0, 'sorted', { since: 17 }),
    unsynced: flag('unsynced', { since: 17, addedAs: NEVER_SYNCED }),
    extras: optionalMap('extras', { since: 17 }),
  },
  migrateRows: async (executor, fromVersion) => {
    if (fromVersion < 17) await renewDeviceCodes(executor);
  },
};

/** Older files know controllers by another code; a row that can't get the new one keeps its own. */
async function renewDeviceCodes(executor: SqlExecutor): Promise<void> {
  const rows = await executor.query<{ id: number; model: SqlValue; mac_address: SqlValue }>(
    'SELECT id, model, mac_address FROM device',
  );
  for (const { id, model, mac_address: mac } of rows) {
    const isKnown = typeof model === 'number' && typeof mac === 'string';
    const code = isKnown ? deviceCodeOf(model, mac) : undefined;
    if (code) await executor.execute('UPDATE device SET code = ? WHERE id = ?', [code, id]);
    else logWarn('LocalStore', `device ${id} keeps its old code`);
  }
}

/** A group of controllers; its members are rows of `deviceGroupLinkTable`. */
export interface StoredGroup {
  id?: number;
  uuid: string;
  name: string;
  model: number;
  /** Row numbers of members, as older app versions stored them, joined with ", ". */
  legacyDeviceIds: string;
  unsynced: boolean;
  sorted: number;
  createdTime: number;
  modifiedTime: number;
}

export const groupTable: TableDefinition<StoredGroup> = {
  name: 'peripheral_group',
  since: 5,
  columns: {
    id: rowId(),
    uuid: textOr('', 'uuid', { since: 15 }),
    name: text('name'),
    model: integer('device_model'),
    legacyDeviceIds: textOr('', 'device_ids'),
    unsynced: flag('unsynced', { since: 17, addedAs: NEVER_SYNCED }),
    sorted: integerOr(0, 'sorted', { since: 17 }),
    createdTime: integerOr(0, 'created_time'),
    modifiedTime: integerOr(0, 'modified_time'),
  },
  migrateRows: async (executor, fromVersion) => {
    if (fromVersion >= 15) return;
    const rows = await executor.query<{ id: number }>('SELECT id FROM peripheral_group');
    for (const { id } of rows) {
      await executor.execute('UPDATE peripheral_group SET uuid = ? WHERE id = ?', [timeUuid(), id]);
    }
  },
};

export interface DeviceGroupLink {
  id?: number;
  deviceCode: string;
  groupUuid: string;
}

export const deviceGroupLinkTable: TableDefinition<DeviceGroupLink> = {
  name: 'device_to_group_mapping',
  since: 17,
  columns: {
    id: rowId(),
    deviceCode: text('device_udid'),
    groupUuid: text('group_uuid'),
  },
};

export interface SavedWifi {
  id?: number;
  ssid: string;
  /** Encrypted; rows of older app versions hold it in clear text. */
  password?: string;
}

export const wifiTable: TableDefinition<SavedWifi> = {
  name: 'wifi_info',
  since: 11,
  columns: {
    id: rowId('PRIMARY KEY AUTOINCREMENT'),
    ssid: text('ssid', { constraint: 'NOT NULL' }),
    password: optionalText('password'),
  },
};

/** A controller model as the cloud's catalogue last described it. */
export interface StoredModel {
  id?: number;
  identifier: number;
  parent?: number;
  name: string;
  imageUrl: string;
  homeUri: string;
  connectionCapabilities: number;
  features: number;
  colorMode: number;
  extra?: string;
  friendlyName?: string;
  createdTime?: number;
  modifiedTime?: number;
}

export const modelTable: TableDefinition<StoredModel> = {
  name: 'device_model',
  since: 14,
  columns: {
    id: rowId(),
    identifier: integer('identifier'),
    parent: optionalInteger('parent'),
    name: text('name'),
    imageUrl: text('image_url'),
    homeUri: text('home_uri'),
    connectionCapabilities: integer('connection_capabilities'),
    features: integer('features'),
    colorMode: integer('color_mode'),
    extra: optionalText('extra', { since: 17 }),
    friendlyName: optionalText('friendly_name', { since: 21 }),
    createdTime: optionalInteger('created_time'),
    modifiedTime: optionalInteger('modified_time'),
  },
};

export interface StoredCategory {
  id?: number;
  identifier: number;
  name: string;
  deviceModels: string;
  createdTime?: number;
  modifiedTime?: number;
}

export const categoryTable: TableDefinition<StoredCategory> = {
  name: 'device_category',
  since: 14,
  columns: {
    id: rowId(),
    identifier: integer('identifier'),
    name: text('name'),
    deviceModels: text('device_models'),
    createdTime: optionalInteger('created_time'),
    modifiedTime: optionalInteger('modified_time'),
  },
};

/** The name that the user gave to a favorite of a device. */
export interface FavoriteEffectName {
  id?: number;
  deviceId: string;
  favoriteId: number;
  effectName?: string;
}

export const favoriteEffectNameTable: TableDefinition<FavoriteEffectName> = {
  name: 'fav_effect_name',
  since: 19,
  columns: {
    id: rowId(),
    deviceId: text('did'),
    favoriteId: integer('fav_id'),
    effectName: optionalText('effect_name'),
  },
};
