import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { flag, integer, listOf, optional, readable, record } from '../../base/json';
import { logWarn } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import { madeOnce } from '../../base/madeOnce';
import { NotConnectedException } from '../../device/command/DeviceExceptions';
import { usualArtNet } from '../../device/operations/artNet';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { getLightsConfigData } from '../../device/operations/lightsConfig';
import type { ArtNetConfig } from '../../device/records/ArtNetConfig';
import { bindOperations } from '../../device/session/bindOperations';
import type { DeviceController } from '../../device/session/DeviceController';
import { makeSure } from '../../device/session/makeSure';
import { saveArtNetConfig } from '../../device/session/saveArtNetConfig';
import type { SharedLocks } from '../../platform/SharedLocks';

/** What a light needs to play by itself again, beside being told to. */
interface Needs {
  /** What its owner has set for lighting desks. */
  readonly artNet?: ArtNetConfig | undefined;
  /** The light is to play its effect anew: it was shown a picture without keeping it. */
  readonly effect?: boolean | undefined;
}

const readNeeds = readable(
  record<Needs>({
    artNet: optional(
      record<ArtNetConfig>({
        startUniverse: integer,
        channelsPerUniverse: integer,
        portUniverseCounts: listOf(integer),
      }),
    ),
    effect: optional(flag),
  }),
);

function needsOf({ device }: DeviceController, locks: SharedLocks): Needs {
  const note = locks.all.get(device.code)?.note;
  return (typeof note === 'string' ? needsInText(note) : readNeeds(note)) ?? {};
}

/** Earlier versions noted them as a text, which a light may still wait with. */
function needsInText(text: string): Needs {
  const [startUniverse = 0, channelsPerUniverse = 0, ...portUniverseCounts] = text
    .split(',')
    .map(Number);
  if (portUniverseCounts.length === 0) return { effect: text === 'effect' };
  return { artNet: { startUniverse, channelsPerUniverse, portUniverseCounts } };
}

interface Lent {
  /** One after the other: a quick "on, off, on" ends with the light on, also from page to page. */
  readonly switching: Mutex;
  /** Which of this phone's pages shows something on it. */
  to?: object | undefined;
}

export const lentOf = madeOnce((_: DeviceController): Lent => ({ switching: new Mutex() }));

/**
 * Whether another phone shows something on the light. What the light tells of its outputs isn't what its owner has
 * set.
 */
export const isLentElsewhere = ({ device }: DeviceController, locks: SharedLocks): boolean =>
  device.config.operationMode === 'tavNet' && locks.all.get(device.code)?.isTaken !== false;

/** For what the app tells a light by itself, to have it show pictures or play on. */
export const unaskedOperations = (controller: DeviceController): DeviceOperations =>
  bindOperations({ controller, place: {}, isUnasked: true });

/** What the owner of a node has set for lighting desks. Live frames need its outputs arranged otherwise. */
async function ownSettings({ device, operations }: DeviceController): Promise<Needs> {
  // A phone that isn't known here draws on the light, and has noted elsewhere what the light is to go back to.
  if (device.config.operationMode === 'tavNet') return {};
  return { artNet: await operations.getArtNetConfig() };
}

/** What the owner has set, while a phone draws on the node, which then tells only what it is lent for. */
export const settingsWhileLent = (
  controller: DeviceController,
  locks: SharedLocks,
): ArtNetConfig | undefined => needsOf(controller, locks).artNet;

/** Has each output of a node take as many blocks of a frame, from the first universe on. */
export async function borrowLight(
  controller: DeviceController,
  blockCounts: readonly number[],
  locks: SharedLocks,
): Promise<void> {
  const { device, family } = controller;
  const operations = unaskedOperations(controller);
  // What was never given back is still written down, and the node tells only what it was lent for.
  const known = locks.all.has(device.code) ? needsOf(controller, locks) : undefined;
  if (!family.modes.includes('artNet')) {
    await locks.take(device.code, known);
    return;
  }
  await locks.take(device.code, known ?? (await ownSettings(controller)));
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
export function borrowMatrix(controller: DeviceController, locks: SharedLocks): Promise<void> {
  const { device } = controller;
  return lentOf(controller).switching.run(async () => {
    const isTaken = locks.all.get(device.code)?.isTaken === true;
    await locks.take(device.code, { effect: true } satisfies Needs);
    // The light may still wait for frames, which the other phone no longer sends.
    if (isTaken) await unaskedOperations(controller).switchOperatingMode('regular');
  });
}

/**
 * The light plays by itself again, and desks find their node where they did. Does nothing to one that wasn't
 * borrowed, or that another phone has now.
 */
export async function giveLightBack(
  controller: DeviceController,
  locks: SharedLocks,
): Promise<void> {
  const { code } = controller.device;
  const lent = locks.all.get(code);
  if (!lent || lent.isTaken) return;
  try {
    // A phone that has the light's page open gives the light back once that is there again.
    if (!controller.device.isConnected) throw new NotConnectedException();
    await putBack(controller, needsOf(controller, locks));
  } catch (error) {
    locks.abandon(code);
    throw error;
  }
  await locks.release(code);
}

/** All of it leaves at once: the page may be about to let go of the light. */
function putBack(controller: DeviceController, { artNet, effect }: Needs): Promise<unknown> {
  if (effect) return playOn(controller);
  const { device } = controller;
  const operations = unaskedOperations(controller);
  return Promise.all([
    // Somebody may have handed it to a desk meanwhile.
    device.config.operationMode !== 'artNet' && operations.switchOperatingMode('regular'),
    artNet && saveArtNetConfig({ device, operations }, artNet),
  ]);
}

function playOn(controller: DeviceController): Promise<unknown> {
  const { device, changes, reportedAt } = controller;
  const operations = unaskedOperations(controller);
  const { lfx, lfxLoopMode, lfxDurationInLoop } = getLightsConfigData(device.config);
  // Otherwise somebody has just chosen another effect on another phone, which the record doesn't show yet.
  const isKnown = changes.isNewest(['modeType', 'modeId'], reportedAt);
  return Promise.all([
    // Live frames have followed the picture.
    device.config.operationMode === 'tavNet' && operations.switchOperatingMode('regular'),
    isKnown && operations.setLfxMode(lfx.modeType, lfx.modeId),
    isKnown &&
      lfxLoopMode !== 'single' &&
      operations.setLfxLoopMode(lfxLoopMode, lfxDurationInLoop),
  ]);
}

/**
 * To be called when a light's page is opened. A phone that had borrowed the light, this one or another, may have gone
 * before everything was put back.
 */
export function giveBackWhenLeft(controller: DeviceController, locks: SharedLocks): Unsubscribe {
  const { device } = controller;
  const lent = lentOf(controller);
  const giveBack = async () => {
    if (!lent.to) await giveLightBack(controller, locks);
  };
  return reaction(
    () => device.link === 'ready' && locks.all.get(device.code)?.isTaken === false,
    (isLeft) => {
      if (!isLeft) return;
      lent.switching.run(giveBack).catch((error) => logWarn('giveBackWhenLeft', error));
    },
    { fireImmediately: true },
  );
}
