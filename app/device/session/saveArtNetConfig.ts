import { runInAction } from 'mobx';
import { TavikParseException } from '../command/DeviceExceptions';
import type { ArtNetConfig } from '../records/ArtNetConfig';
import type { DeviceController } from './DeviceController';

/**
 * Resolves once the node itself tells that it has these settings: people set up lighting desks by
 * what the app shows.
 */
export async function saveArtNetConfig(
  { device, operations }: DeviceController,
  config: ArtNetConfig,
): Promise<void> {
  try {
    await operations.setArtNetConfig(config);
    const taken = await operations.getArtNetConfig();
    if (JSON.stringify(numbersOf(taken)) !== JSON.stringify(numbersOf(config))) {
      throw new TavikParseException('The node has kept other Art-Net settings');
    }
  } catch (error) {
    if (!(error instanceof TavikParseException)) {
      runInAction(() => {
        device.artNetConfig = undefined;
      });
    }
    throw error;
  }
}

const numbersOf = ({ startUniverse, channelsPerUniverse, portUniverseCounts }: ArtNetConfig) => [
  startUniverse,
  channelsPerUniverse,
  ...portUniverseCounts,
];
