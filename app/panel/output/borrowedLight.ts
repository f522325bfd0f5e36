import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logWarn } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import { madeOnce } from '../../base/madeOnce';
import { usualArtNet } from '../../device/operations/artNet';
import { getLightsConfigData } from '../../device/operations/lightsConfig';
import type { ArtNetConfig } from '../../device/records/ArtNetConfig';
import type { DeviceController } from '../../device/session/DeviceController';
import { makeSure } from '../../device/session/makeSure';
import { saveArtNetConfig } from '../../device/session/saveArtNetConfig';
import type { LentLights } from '../../platform/LentLights';

/** What a light needs after live frames in which no lighting desk has set anything. */
const NOTHING = '-';

/** What a matrix needs that was shown a picture without keeping it. */
const ITS_EFFECT = 'effect';

interface Lent {
  /** One after the other: a quick "on, off, on" ends with the light on, also from page to page. */
  readonly switching: Mutex;
  /** Which of this phone's pages shows something on it. */
  to?: object | undefined;
}

export const lentOf = madeOnce((_: DeviceController): Lent => ({ switching: new Mutex() }));

/** Another phone shows something on it. What it tells of its outputs isn't what its owner has set. */
export const isLentElsewhere = ({ device }: DeviceController, lentLights: LentLights): boolean =>
  device.config.operationMode === 'tavNet' && lentLights.all.get(device.code)?.isTaken !== false;

/** What the owner of a node has set for lighting desks. Live frames need its outputs arranged otherwise. */
async function ownSettings({ device, operations }: DeviceController): Promise<string> {
  // Somebody who is unknown here draws on it, and has written it down elsewhere.
  if (device.config.operationMode === 'tavNet') return NOTHING;
  const { startUniverse, channelsPerUniverse, portUniverseCounts } =
    await operations.getArtNetConfig();
  return [startUniverse, channelsPerUniverse, ...portUniverseCounts].join();
}

function readSettings(text: string): ArtNetConfig {
  const [startUniverse = 0, channelsPerUniverse = 0, ...portUniverseCounts] = text
    .split(',')
    .map(Number);
  return { startUniverse, channelsPerUniverse, portUniverseCounts };
}

/** The same while a phone draws on the node, which then tells only what it is lent for. */
export function settingsWhileLent(
  { device }: DeviceController,
  lentLights: LentLights,
): ArtNetConfig | undefined {
  const { own = NOTHING } = lentLights.all.get(device.code) ?? {};
  return own === NOTHING || own === ITS_EFFECT ? undefined : readSettings(own);
}

/** Has each output of a node take as many blocks of a frame, from the first universe on. */
export async function borrowLight(
  controller: DeviceController,
  blockCounts: readonly number[],
  lentLights: LentLights,
): Promise<void> {
  const { device, operations, family } = controller;
  // What was never given back is still written down, and the node tells only what it was lent for.
  const { own } = lentLights.all.get(device.code) ?? {};
  if (!family.modes.includes('artNet')) {
    await lentLights.borrow(device.code, own ?? NOTHING);
    return;
  }
  await lentLights.borrow(device.code, own ?? (await ownSettings(controller)));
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

/** For pictures that it plays without keeping them. */
export function borrowMatrix(controller: DeviceController, lentLights: LentLights): Promise<void> {
  const { device, operations } = controller;
  return lentOf(controller).switching.run(async () => {
    const isTaken = lentLights.all.get(device.code)?.isTaken === true;
    await lentLights.borrow(device.code, ITS_EFFECT);
    // It may still wait for frames, which the other phone no longer sends.
    if (isTaken) await operations.switchOperatingMode('regular');
  });
}

/**
 * The light plays by itself again, and desks find their node where they did. Does nothing to one that wasn't
 * borrowed, or that another phone has now.
 */
export async function giveLightBack(
  controller: DeviceController,
  lentLights: LentLights,
): Promise<void> {
  const { code } = controller.device;
  const lent = lentLights.all.get(code);
  if (!lent || lent.isTaken) return;
  try {
    await putBack(controller, lent.own);
  } catch (error) {
    lentLights.abandon(code);
    throw error;
  }
  await lentLights.giveBack(code);
}

/** All of it leaves at once: the page may be about to let go of the light. */
function putBack(controller: DeviceController, own: string): Promise<unknown> {
  if (own === ITS_EFFECT) return playOn(controller);
  const { device, operations } = controller;
  return Promise.all([
    // Somebody may have handed it to a desk meanwhile.
    device.config.operationMode !== 'artNet' && operations.switchOperatingMode('regular'),
    own !== NOTHING && saveArtNetConfig(controller, readSettings(own)),
  ]);
}

function playOn({ device, operations }: DeviceController): Promise<unknown> {
  const { lfx, lfxLoopMode, lfxDurationInLoop } = getLightsConfigData(device.config);
  return Promise.all([
    // Live frames have followed the picture.
    device.config.operationMode === 'tavNet' && operations.switchOperatingMode('regular'),
    operations.setLfxMode(lfx.modeType, lfx.modeId),
    lfxLoopMode !== 'single' && operations.setLfxLoopMode(lfxLoopMode, lfxDurationInLoop),
  ]);
}

/**
 * For the page that a light is opened with: whoever had borrowed it, here or on another phone, may have gone
 * before everything was put back.
 */
export function giveBackWhenLeft(
  controller: DeviceController,
  lentLights: LentLights,
): Unsubscribe {
  const { device } = controller;
  const lent = lentOf(controller);
  const giveBack = async () => {
    if (!lent.to) await giveLightBack(controller, lentLights);
  };
  return reaction(
    () => device.link === 'ready' && lentLights.all.get(device.code)?.isTaken === false,
    (isLeft) => {
      if (!isLeft) return;
      lent.switching.run(giveBack).catch((error) => logWarn('giveBackWhenLeft', error));
    },
    { fireImmediately: true },
  );
}
