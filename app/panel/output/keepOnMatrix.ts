import { logDebug } from '../../base/log';
import { madeOnce } from '../../base/madeOnce';
import { TimeoutException } from '../../base/waiting';
import type { TransferProgress } from '../../device/link/pieces';
import { getLightsConfigData } from '../../device/operations/lightsConfig';
import { type FavLfxModeId, isSameEffect } from '../../device/records/LightsConfigData';
import type { DeviceController } from '../../device/session/DeviceController';
import { readShared } from '../../device/session/readShared';
import { addRecScene } from '../../device/session/recordedScenes';
import type { EffectDocument } from '../documents/EffectDocument';
import { showsAnything } from '../documents/showsAnything';
import type { FavoriteDocuments } from '../library/FavoriteDocuments';
import { type MatrixEffect, matrixKinds, renderedEffect } from './matrixEffect';
import { matrixEffectOf } from './matrixEffectOf';

const TAG = 'MatrixController';

const MOST_FAVORITES = 20;

/** Of drawings that follow each other. */
export const framesOnMatrix = { min: 2, max: 60 } as const;

/** Tells a page why a matrix can't keep anything now. */
export class NotKeptException extends Error {
  override name = 'NotKeptException';
  readonly reason: 'tooMany' | 'noPanel' | 'nothingShown' | 'frameCount';

  constructor(reason: NotKeptException['reason']) {
    super(`Can't be kept: ${reason}`);
    this.reason = reason;
  }
}

/** A piece that isn't taken by then got lost, and all begins anew. The last try is for slow matrices. */
const PATIENCE_MS = [5000, 5000, 30_000];

async function add(
  controller: DeviceController,
  effect: MatrixEffect,
  onProgress: TransferProgress | undefined,
): Promise<number> {
  const { args, kind } = effect;
  logDebug(
    TAG,
    `args == ${args ? `[${args.join(', ')}]` : null}, matrixType = ${matrixKinds[kind]}`,
  );
  let failure: unknown;
  const tell: TransferProgress = (sent, total) => {
    logDebug(TAG, progressLine(sent, total));
    onProgress?.(sent, total);
  };
  for (const timeoutMs of PATIENCE_MS) {
    try {
      return await addRecScene(controller, renderedEffect(effect), { timeoutMs, onProgress: tell });
    } catch (error) {
      if (!(error instanceof TimeoutException)) throw error;
      failure = error;
    }
  }
  throw failure;
}

/** "writen sizes: 0.5 / 2.0 Kb, 25%". People who help users search for it as it is spelled. */
function progressLine(sent: number, total: number): string {
  const [done, all] = [sent, total].map((bytes) => {
    const size = bytes / 1024;
    return Number.isInteger(size) ? size.toFixed(1) : String(size);
  });
  return `writen sizes: ${done} / ${all} Kb, ${Math.round((sent / total) * 100)}%`;
}

/** By their layers, which stay the same when a document is given a name. */
const keptOn = madeOnce((_: DeviceController) => new WeakMap<object, FavLfxModeId>());

/** The matrix says that it has this favorite. */
async function has(controller: DeviceController, favorite: FavLfxModeId): Promise<boolean> {
  await controller.settle();
  return getLightsConfigData(controller.device.config).favLfxModeIds.some(
    ({ favId, lfxMode }) => favId === favorite.favId && isSameEffect(lfxMode, favorite.lfxMode),
  );
}

/**
 * Has a matrix keep a document among its favorites. The phone keeps the document, too, since the matrix can't tell
 * what its frames were made of. Nothing is kept unless the matrix has taken all frames, and nothing twice: if the
 * matrix has the document already, it just plays it.
 */
export async function keepOnMatrix(
  controller: DeviceController,
  document: EffectDocument,
  documents: FavoriteDocuments,
  onProgress?: TransferProgress,
): Promise<void> {
  const { config } = controller.device;
  const panel = config.ledPanelLayout?.panel;
  if (!panel || panel.width * panel.height === 0) throw new NotKeptException('noPanel');
  if (!showsAnything(document)) throw new NotKeptException('nothingShown');
  const kept = keptOn(controller);
  const before = kept.get(document.layers);
  if (before && (await has(controller, before))) {
    await controller.operations.setLfxMode(before.lfxMode.modeType, before.lfxMode.modeId);
    // The host may have been away when only that was left to do.
    if (!documents.of(before)) await documents.save(before, document);
    return;
  }
  if (getLightsConfigData(config).favLfxModeIds.length >= MOST_FAVORITES) {
    throw new NotKeptException('tooMany');
  }
  const effect = matrixEffectOf(document, panel);
  const { min, max } = framesOnMatrix;
  const isDrawn = document.category === 'multiframeGraffiti';
  if (isDrawn && (effect.frameCount < min || effect.frameCount > max)) {
    throw new NotKeptException('frameCount');
  }
  const modeId = await add(controller, effect, onProgress).catch((error) => {
    // Given up at the last moment, it may have arrived all the same, and the matrix plays it.
    controller.changes.announce();
    controller.changes.readSoon();
    throw error;
  });
  const lfxMode = { modeType: 'recScene', modeId } as const;
  // Sending took a while, and the number of the favorite may be taken by now.
  await readShared(controller);
  const favorite = { favId: await controller.operations.favoriteLfx(lfxMode), lfxMode };
  if (!(await has(controller, favorite))) throw new Error('The matrix has no such favorite');
  kept.set(document.layers, favorite);
  await documents.save(favorite, document);
}
