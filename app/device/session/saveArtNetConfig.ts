import { runInAction } from 'mobx';
import type { ArtNetConfig } from '../records/ArtNetConfig';
import type { DeviceController } from './DeviceController';
import { makeSure } from './makeSure';

/**
 * Resolves once the node itself tells that it has these settings: people set up lighting desks by
 * what the app shows.
 */
export async function saveArtNetConfig(
  { device, operations }: Pick<DeviceController, 'device' | 'operations'>,
  config: ArtNetConfig,
): Promise<void> {
  runInAction(() => {
    device.artNetConfig = undefined;
  });
  await makeSure(
    () => operations.setArtNetConfig(config),
    async () => isTold(await operations.getArtNetConfig(), config),
  );
}

/** A node may tell of more outputs than it has, or leave out those without a universe. */
const isTold = (told: ArtNetConfig, wanted: ArtNetConfig): boolean =>
  told.startUniverse === wanted.startUniverse &&
  told.channelsPerUniverse === wanted.channelsPerUniverse &&
  wanted.portUniverseCounts.every(
    (count, output) => count === (told.portUniverseCounts[output] ?? 0),
  );
