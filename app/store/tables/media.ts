import { integer, integerOr, optionalText, rowId, text, textOr } from '../columns';
import type { TableDefinition } from '../TableDefinition';

/** An imported arrangement of LED panels; its content lies in a file. */
export interface StoredLayoutDiagram {
  id?: number;
  /** Empty when the user gave none. */
  name: string;
  width: number;
  height: number;
  /** Relative to the folder of the layout diagrams. */
  filePath: string;
}

export const layoutDiagramTable: TableDefinition<StoredLayoutDiagram> = {
  name: 'layout_diagram',
  since: 11,
  columns: {
    id: rowId('PRIMARY KEY AUTOINCREMENT'),
    name: text('name', { constraint: 'NOT NULL' }),
    width: integerOr(0, 'width'),
    height: integerOr(0, 'height'),
    filePath: text('file_path'),
  },
};

/** The layout diagram that a device uses unless another is chosen. */
export interface DeviceDefaultLayout {
  id?: number;
  deviceId: string;
  layoutDiagramId: number;
}

export const deviceDefaultLayoutTable: TableDefinition<DeviceDefaultLayout> = {
  name: 'device_default_layout_diagram',
  since: 13,
  columns: {
    id: rowId('PRIMARY KEY AUTOINCREMENT'),
    deviceId: text('device_id', { constraint: 'NOT NULL' }),
    layoutDiagramId: integer('layout_diagram_id'),
  },
};

/** An effect that the user made lately; its content lies in a file. */
export interface RecentEffect {
  id?: number;
  /** Relative to the folder of the recent effects. */
  path: string;
  createdTime: number;
  modifiedTime: number;
}

export const recentEffectTable: TableDefinition<RecentEffect> = {
  name: 'recent_effect',
  since: 13,
  columns: {
    id: rowId('PRIMARY KEY AUTOINCREMENT'),
    path: text('path', { constraint: 'NOT NULL' }),
    createdTime: integerOr(0, 'created_time'),
    modifiedTime: integerOr(0, 'modified_time'),
  },
};

/** A track of the user's playlist. */
export interface StoredTrack {
  id?: number;
  name?: string;
  artist?: string;
  uri: string;
  durationMs: number;
  /** 0 comes with the app, 1 is a file of the phone, 2 an address in the network. */
  type: number;
}

/** The tracks that come with the app, in the order of the first playlist. */
export const builtInTracks: readonly Readonly<Required<StoredTrack>>[] = [
  {
    id: 1,
    name: 'Hold on a Sec',
    artist: 'Mira Halden',
    uri: 'packages/component_music/assets/audio/hold_on_a_sec.mp3',
    durationMs: 125_000,
    type: 0,
  },
  {
    id: 2,
    name: 'The Celebrated Minuet',
    artist: 'Jonas Ferrow',
    uri: 'packages/component_music/assets/audio/the_celebrated_minuet.mp3',
    durationMs: 216_000,
    type: 0,
  },
  {
    id: 3,
    name: 'Wakka Wakka',
    artist: 'Tessa Lindqvist',
    uri: 'packages/component_music/assets/audio/wakka_wakka.mp3',
    durationMs: 121_000,
    type: 0,
  },
];

export const trackTable: TableDefinition<StoredTrack> = {
  name: 'audio_source',
  since: 12,
  columns: {
    id: rowId(),
    name: optionalText('name'),
    artist: optionalText('artist'),
    uri: textOr('', 'uri'),
    durationMs: integerOr(0, 'duration'),
    type: integerOr(0, 'type'),
  },
  seed: async (executor) => {
    for (const { id, name, artist, uri, durationMs, type } of builtInTracks) {
      await executor.execute(
        'INSERT OR IGNORE INTO audio_source (id, name, artist, uri, duration, type) VALUES (?, ?, ?, ?, ?, ?)',
        [id, name, artist, uri, durationMs, type],
      );
    }
  },
};
