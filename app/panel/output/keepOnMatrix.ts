import { TimeoutException } from '../../base/waiting';
import type { TransferProgress } from '../../device/link/pieces';
import { getLightsConfigData } from '../../device/operations/lightsConfig';
import type { DeviceController } from '../../device/session/DeviceController';
import { readShared } from '../../device/session/readShared';
import { addRecScene } from '../../device/session/recordedScenes';
import type { EffectDocument } from '../documents/EffectDocument';
import type { FavoriteDocuments } from '../library/FavoriteDocuments';
import { type MatrixEffect, renderedEffect } from './matrixEffect';
import { matrixEffectOf } from './matrixEffectOf';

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
  let failure: unknown;
  for (const timeoutMs of PATIENCE_MS) {
    try {
      return await addRecScene(controller, renderedEffect(effect), { timeoutMs, onProgress });
    } catch (error) {
      if (!(error instanceof TimeoutException)) throw error;
      failure = error;
    }
  }
  throw failure;
}

/**
 * Has a matrix keep a document among its favorites. The phone keeps it too, since the matrix can't tell
 * what its frames were made of. Nothing is kept unless the matrix has taken all frames.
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
  if (!document.layers.some(({ visible }) => visible)) throw new NotKeptException('nothingShown');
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
  // That took a while, and its number may be taken by now.
  await readShared(controller);
  const favId = await controller.operations.favoriteLfx(lfxMode);
  await documents.save({ favId, lfxMode }, document);
}
