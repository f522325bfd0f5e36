import { when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logWarn } from '../../base/log';
import { usualArtNet } from '../../device/operations/artNet';
import type { ArtNetConfig } from '../../device/records/ArtNetConfig';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import { makeSure } from '../../device/session/makeSure';
import { saveArtNetConfig } from '../../device/session/saveArtNetConfig';
import { type Preferences, preference } from '../../shell/preferences';

/** Stands for what has been set in a light that no lighting desk drives. */
const NOTHING = '-';

/**
 * Kept for as long as a light shows live frames, since the page may be gone before they end: what the owner
 * of a node has set for lighting desks. The frames need its outputs arranged otherwise.
 */
const ownSettings = ({ code }: Device, preferences: Preferences) =>
  preference(`liveFrames:ownArtNet:${code}`, 'string', '', preferences);

function readSettings(text: string): ArtNetConfig {
  const [startUniverse = 0, channelsPerUniverse = 0, ...portUniverseCounts] = text
    .split(',')
    .map(Number);
  return { startUniverse, channelsPerUniverse, portUniverseCounts };
}

/** Another phone shows something on it. What it tells of its outputs isn't what its owner has set. */
export const isLentElsewhere = ({ device }: DeviceController, preferences: Preferences): boolean =>
  device.config.operationMode === 'tavNet' && !ownSettings(device, preferences).get();

/** Has each output of a node take as many blocks of a frame, from the first universe on. */
export async function borrowLight(
  controller: DeviceController,
  blockCounts: readonly number[],
  preferences: Preferences,
): Promise<void> {
  const { device, operations, family } = controller;
  const own = ownSettings(device, preferences);
  if (!family.modes.includes('artNet')) {
    await own.set(NOTHING);
    return;
  }
  // What is still kept was never given back, and the node tells only what it was lent for.
  if (!own.get() && !isLentElsewhere(controller, preferences)) {
    const config = await operations.getArtNetConfig();
    const { startUniverse, channelsPerUniverse, portUniverseCounts } = config;
    await own.set([startUniverse, channelsPerUniverse, ...portUniverseCounts].join());
  }
  // Arranged otherwise, the first output would show a part of the picture, and others the rest.
  await makeSure(
    () => operations.setArtNetPortCounts(blockCounts),
    async () => {
      const { startUniverse, portUniverseCounts } = await operations.getArtNetConfig();
      return (
        startUniverse === usualArtNet.startUniverse &&
        blockCounts.every((count, port) => count === (portUniverseCounts[port] ?? 0))
      );
    },
  );
}

/**
 * The light plays by itself again, and desks find their node where they did. Also for one that was borrowed by
 * a page that ended too early. Does nothing to others, and then gives false.
 */
export async function giveLightBack(
  controller: DeviceController,
  preferences: Preferences,
): Promise<boolean> {
  const own = ownSettings(controller.device, preferences);
  const settings = own.get();
  if (!settings) return false;
  // Both leave at once: the page may be about to let go of the light.
  await Promise.all([
    controller.operations.switchOperatingMode('regular'),
    settings !== NOTHING && saveArtNetConfig(controller, readSettings(settings)),
  ]);
  await own.set(undefined);
  return true;
}

/** For the page that a light is opened with: the last one may have ended before it could put everything back. */
export const giveBackWhenReached = (
  controller: DeviceController,
  preferences: Preferences,
): Unsubscribe =>
  when(
    () => controller.device.link === 'ready',
    () => {
      giveLightBack(controller, preferences).catch((error) => logWarn('giveLightBack', error));
    },
  );
