import { ByteReader, EndOfBytesException } from '../../base/ByteReader';
import { ByteWriter } from '../../base/ByteWriter';
import { logWarn } from '../../base/log';
import { textBytes } from './bytes';
import type { RecordedScene, ScenePlaylist } from './DeviceOperations';
import { acknowledged, type SomeOperations } from './Operation';

const PORT_COUNT = 8;

function readName(reader: ByteReader): string {
  return reader.text(reader.u8()).replace(/\0+$/, '').trim();
}

function readScene(reader: ByteReader): RecordedScene {
  const id = reader.u8();
  const name = readName(reader);
  const orderKey = reader.u32() | 0;
  reader.skip(3);
  const frameCount = reader.u16();
  const frameRate = reader.u8();
  reader.skip(1);
  const pixelCounts = Array.from({ length: PORT_COUNT }, () => reader.u16());
  reader.skip(1);
  return { id, name, orderKey, frameCount, frameRate, pixelCounts };
}

function readPlaylist(reader: ByteReader): ScenePlaylist {
  const id = reader.u8();
  const name = readName(reader);
  const orderKey = reader.u32() | 0;
  const sceneIds = [...reader.bytes(reader.u8())];
  return { id, name, orderKey, sceneIds };
}

/** Entries follow one another to the end, whatever count they begin with, unless that is 0. */
function readEntries<Entry>(reply: Uint8Array, readEntry: (reader: ByteReader) => Entry): Entry[] {
  const reader = new ByteReader(reply);
  const entries: Entry[] = [];
  if (reader.left < 2 || reader.u8() === 0) return entries;
  while (reader.left > 0) {
    try {
      entries.push(readEntry(reader));
    } catch (error) {
      if (!(error instanceof EndOfBytesException)) throw error;
      logWarn('Scenes', `The list is cut off: ${error.message}`);
      break;
    }
  }
  return entries;
}

function playlistBytes({ id, name, orderKey, sceneIds }: ScenePlaylist): number[] {
  const text = textBytes(name);
  return new ByteWriter().u8(id).u8(text.length).bytes(text).u32(orderKey).bytes(sceneIds).toList();
}

export const recordingOperations = {
  renameRecScene: (_, sceneId, name) =>
    name === ''
      ? undefined
      : {
          command: 'renameRecScene',
          args: [sceneId, ...textBytes(name), 0],
          topic: { item: sceneId },
        },

  removeRecScene: (_, sceneIds) => ({
    command: 'removeRecScene',
    args: sceneIds,
    topic: 'none',
  }),

  getRecSceneList: () => ({
    command: 'getRecSceneList',
    args: [],
    reply: { read: (reply) => readEntries(reply, readScene) },
  }),

  addPlaylist: (_, playlist) => ({
    command: 'addPlaylist',
    args: playlistBytes(playlist),
    reply: acknowledged,
  }),

  updatePlaylist: (_, playlist) => ({
    command: 'updatePlaylist',
    args: playlistBytes(playlist),
    reply: acknowledged,
  }),

  removePlaylist: (_, playlistIds) => ({
    command: 'removePlaylist',
    args: playlistIds,
    topic: 'none',
  }),

  getPlaylistList: () => ({
    command: 'getPlaylistList',
    args: [],
    reply: { read: (reply) => readEntries(reply, readPlaylist) },
  }),

  playPlaylist: (_, playlistId) => ({
    command: 'playPlaylist',
    args: [0, playlistId],
    lfx: { modeType: 'playlist', modeId: playlistId },
    readsBack: true,
  }),
} satisfies SomeOperations;
