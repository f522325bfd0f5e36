import { getLightsConfigData } from '../../device/operations/lightsConfig';
import type { DeviceController } from '../../device/session/DeviceController';
import { addRecScene } from '../../device/session/recordedScenes';
import type { EffectDocument } from '../documents/EffectDocument';
import type { FavoriteDocuments } from '../library/FavoriteDocuments';
import type { MatrixEffect } from './matrixEffect';
import { renderedEffect } from './matrixEffect';

export const MOST_FAVORITES = 20;

/** Its page tells the user before anything is drawn. */
export const hasFavoriteSlot = ({ device }: DeviceController): boolean =>
  getLightsConfigData(device.config).favLfxModeIds.length < MOST_FAVORITES;

/**
 * Has a matrix keep an effect among its favorites. The phone keeps the document, since the matrix can't tell
 * what its frames were made of. Nothing is kept unless the matrix has taken all frames.
 */
export async function keepOnMatrix(
  controller: DeviceController,
  document: EffectDocument,
  effect: MatrixEffect,
  documents: FavoriteDocuments,
  onProgress?: (sentBytes: number, totalBytes: number) => void,
): Promise<void> {
  if (!hasFavoriteSlot(controller)) throw new RangeError('Every slot for favorites is taken');
  const modeId = await addRecScene(controller, renderedEffect(effect), onProgress);
  const lfxMode = { modeType: 'recScene', modeId } as const;
  const favId = await controller.operations.favoriteLfx(lfxMode);
  await documents.save({ favId, lfxMode }, document);
}
