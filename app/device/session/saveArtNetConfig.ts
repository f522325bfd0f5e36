import { runInAction } from 'mobx';
import type { ArtNetConfig } from '../records/ArtNetConfig';
import type { DeviceController } from './DeviceController';
import { makeSure } from './makeSure';

/**
 * Resolves once the node itself tells that it has these settings: people set up lighting desks by
 * what the app shows.
 */
export async function saveArtNetConfig(
  { device, operations }: DeviceController,
  config: ArtNetConfig,
): Promise<void> {
  runInAction(() => {
    device.artNetConfig = undefined;
  });
  await makeSure(
    () => operations.setArtNetConfig(config),
    async () => numbersOf(await operations.getArtNetConfig()) === numbersOf(config),
  );
}

const numbersOf = ({ startUniverse, channelsPerUniverse, portUniverseCounts }: ArtNetConfig) =>
  [startUniverse, channelsPerUniverse, ...portUniverseCounts].join();
