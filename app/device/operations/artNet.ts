/*
 * Builds the commands that read and set an Art-Net node's universes and that ask about or format
 * its storage. Replies are read strictly in byte order. A reply about the network is stored on the
 * device as well as returned, while storage sizes are only returned.
 */
import { ByteReader } from '../../base/ByteReader';
import { twoBytes } from './bytes';
import type { DeviceStorageInfo } from './DeviceOperations';
import type { SomeOperations } from './Operation';
import { edit } from './PendingChanges';

export const usualArtNet = { startUniverse: 1, channelsPerUniverse: 512 };

/** Large memory cards take their time. */
const FORMATTING_MS = 90_000;

/**
 * Shared by the storage query and by formatting, whose replies have the same layout. The total has
 * to be read before the free space, as each call moves the reader on.
 */
const storageReply = {
  read(reply: Uint8Array): DeviceStorageInfo {
    const reader = new ByteReader(reply);
    return { kbsOfTotalCapacity: reader.u32(), kbsOfAvailableCapacity: reader.u32() };
  },
};

/** Nodes of an Art-Net network, and the memory card for their scenes. */
export const artNetOperations = {
  getArtNetConfig: ({ device }) => ({
    command: 'getArtNetConfig',
    args: [],
    reply: {
      read(reply) {
        const reader = new ByteReader(reply);
        const startUniverse = reader.u16();
        const channelsPerUniverse = reader.u16();
        // Whatever follows the first four bytes is one count per port, so the number of ports
        // comes from the reply's length.
        const portUniverseCounts = [...reader.rest()];
        device.artNetConfig = { startUniverse, channelsPerUniverse, portUniverseCounts };
        return device.artNetConfig;
      },
    },
  }),

  /** `saveArtNetConfig` reads what the node has made of it. */
  setArtNetConfig: (_, config) => ({
    command: 'setArtNetConfig',
    args: [
      ...twoBytes(config.startUniverse & 0x7fff),
      ...twoBytes(config.channelsPerUniverse),
      ...config.portUniverseCounts,
    ],
  }),

  // Sends 1 and 512 as [0, 1] and [2, 0] before the counts. The stored configuration is cleared,
  // since it no longer describes the node, until `getArtNetConfig` fills it again.
  setArtNetPortCounts: ({ device }, portUniverseCounts) => ({
    command: 'setArtNetConfig',
    args: [
      ...twoBytes(usualArtNet.startUniverse),
      ...twoBytes(usualArtNet.channelsPerUniverse),
      ...portUniverseCounts,
    ],
    edits: [edit(device, { artNetConfig: undefined })],
  }),

  getStorageInfo: () => ({ command: 'getStorageInfo', args: [], plain: true, reply: storageReply }),

  // Adds only a longer wait to the shared reply.
  formattingDisk: () => ({
    command: 'formattingDisk',
    args: [],
    reply: { ...storageReply, timeoutMs: FORMATTING_MS },
  }),
} satisfies SomeOperations;
