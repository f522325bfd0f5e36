import { ByteReader } from '../../../app/base/ByteReader';
import { ByteWriter } from '../../../app/base/ByteWriter';
import { checksumOf } from '../../wire/numbers';
import { LedPanelWiring } from '../../wire/values';
import {
  type CommandTable,
  Misunderstanding,
  Refusal,
  type StreamedCommand,
} from '../ControllerFamily';
import type { KeptPlaylist, KeptScene } from '../ControllerMemory';
import { readMatrixPicture, readRecording } from '../recordings';
import { firstPort } from './ports';
import { textOf } from './systemCommands';

/** Where a recording says how many frames and pixels it has, and how long that is. */
const FACTS_OFFSET = 8;
const FACTS_LENGTH = 24;

const CRC_LENGTH = 2;

/** Scenes that were recorded into the controller, and lists that play several of them. */
export const sceneCommands: CommandTable = {
  getRecSceneList: ({ memory: { scenes } }) =>
    writeList(scenes, (writer, { data }) => {
      const facts = new Uint8Array(FACTS_LENGTH);
      facts.set(data.subarray(FACTS_OFFSET, FACTS_OFFSET + FACTS_LENGTH));
      writer.bytes(facts);
    }),
  renameRecScene: ({ memory }, [id, ...name]) => {
    const scene = memory.scenes.find((kept) => kept.id === id);
    if (!scene) throw new Refusal('notFound');
    scene.name = textOf(name);
  },
  removeRecScene: ({ memory }, ids) => {
    memory.scenes = memory.scenes.filter(({ id }) => !ids.includes(id));
  },
  getPlaylistList: ({ memory: { playlists } }) =>
    writeList(playlists, (writer, { sceneIds }) => writer.u8(sceneIds.length).bytes(sceneIds)),
  addPlaylist: ({ memory }, args) => {
    const playlist = playlistIn(args);
    memory.playlists = memory.playlists.filter(({ id }) => id !== playlist.id);
    memory.playlists.push(playlist);
  },
  updatePlaylist: ({ memory }, args) => {
    const playlist = playlistIn(args);
    const place = memory.playlists.findIndex(({ id }) => id === playlist.id);
    if (place < 0) throw new Refusal('notFound');
    memory.playlists[place] = playlist;
  },
  removePlaylist: ({ memory }, ids) => {
    memory.playlists = memory.playlists.filter(({ id }) => !ids.includes(id));
  },
  playPlaylist: (controller, [, modeId = 0]) => {
    Object.assign(firstPort(controller).lfx, { modeType: 'playlist', modeId });
  },
};

function writeList<Entry extends Pick<KeptScene, 'id' | 'name' | 'createdAt'>>(
  entries: readonly Entry[],
  writeRest: (writer: ByteWriter, entry: Entry) => void,
): number[] {
  const writer = new ByteWriter().u8(entries.length);
  for (const entry of entries) {
    const name = new ByteWriter().text(entry.name).toList();
    writer.u8(entry.id).u8(name.length).bytes(name).u32(entry.createdAt);
    writeRest(writer, entry);
  }
  return writer.toList();
}

function playlistIn(args: readonly number[]): KeptPlaylist {
  const reader = new ByteReader(args);
  const id = reader.u8();
  const name = reader.text(reader.u8());
  return { id, name, createdAt: reader.u32(), sceneIds: [...reader.rest()] };
}

/** A recording that comes with its number, its name and, at the end, a checksum. */
export const recordedScene: StreamedCommand = {
  lengthIn: () => 0,
  take: ({ memory }, args, data) => {
    const recording = data.subarray(0, -CRC_LENGTH);
    if (new ByteReader(data.subarray(-CRC_LENGTH)).u16() !== checksumOf(recording)) {
      throw new Refusal('invalidSyntax');
    }
    if (!readRecording(recording)) throw new Misunderstanding();
    const reader = new ByteReader(args);
    const id = reader.u8();
    const name = reader.text(reader.u8());
    memory.scenes = memory.scenes.filter((scene) => scene.id !== id);
    memory.scenes.push({ id, name, createdAt: reader.u32(), data: recording });
    return [id];
  },
};

/** The time of recording and the length of what follows stand behind two zero bytes. */
const lengthInPrefix = (args: readonly number[]) => new ByteReader(args.slice(6)).u32();

/** An effect that the phone has drawn frame by frame; the controller numbers it itself. */
export const renderedEffect: StreamedCommand = {
  lengthIn: lengthInPrefix,
  take: (controller, args, data) => {
    if (!readMatrixPicture(data)) throw new Misunderstanding();
    const { scenes } = controller.memory;
    const id = 1 + Math.max(0, ...scenes.map((scene) => scene.id));
    scenes.push({ id, name: '', createdAt: new ByteReader(args.slice(2)).u32(), data });
    Object.assign(firstPort(controller).lfx, { modeType: 'recScene', modeId: id });
    return [id];
  },
};

/** Shown as long as nothing else is, and never kept. */
export const previewedEffect: StreamedCommand = {
  lengthIn: lengthInPrefix,
  take: ({ memory }, _, data) => {
    if (!readMatrixPicture(data)) throw new Misunderstanding();
    memory.previewed = data;
    return [];
  },
};

export const panelCommands: CommandTable = {
  setLedPanelLayout: ({ config }, [width = 0, height = 0, wiring = 0]) => {
    config.ledPanelLayout = {
      enabled: true,
      panel: { width, height, wiring: LedPanelWiring.fromCode(wiring, 'ltHorizBow') },
    };
  },
};

export const storageCommands: CommandTable = {
  getStorageInfo: ({ memory: { storage, scenes } }) => {
    const used = scenes.reduce((sum, { data }) => sum + Math.ceil(data.length / 1024), 0);
    return new ByteWriter()
      .u32(storage.total)
      .u32(storage.available - used)
      .toList();
  },
  formattingDisk: ({ memory }) => {
    memory.scenes = [];
    memory.playlists = [];
    memory.storage.available = memory.storage.total;
    return new ByteWriter().u32(memory.storage.total).u32(memory.storage.available).toList();
  },
};

export const artNetCommands: CommandTable = {
  getArtNetConfig: ({ memory: { artNet } }) =>
    new ByteWriter()
      .u16(artNet.startUniverse)
      .u16(artNet.channelsPerUniverse)
      .bytes(artNet.portUniverseCounts)
      .toList(),
  setArtNetConfig: ({ memory }, args) => {
    const reader = new ByteReader(args);
    memory.artNet = {
      startUniverse: reader.u16(),
      channelsPerUniverse: reader.u16(),
      portUniverseCounts: [...reader.rest()],
    };
  },
};
