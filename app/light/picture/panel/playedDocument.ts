import type { Device } from '../../../device/records/Device';
import { isSameEffect } from '../../../device/records/LightsConfigData';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import {
  type FavoriteDocuments,
  favoriteDocumentsIn,
} from '../../../panel/library/FavoriteDocuments';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import type { Light } from '../../Light';
import { playedEffect } from '../playedEffect';

export const documentsOf = (device: Pick<Device, 'code'> | undefined): FavoriteDocuments =>
  favoriteDocumentsIn(services.get(PlatformService).files, device?.code ?? '');

/** What people have drawn and the light plays now, if this phone knows it. Observable. */
export function playedDocument({
  speaker,
  state,
  model,
}: Pick<Light, 'speaker' | 'state' | 'model'>): EffectDocument | undefined {
  const documents = documentsOf(speaker);
  const played = playedEffect(state, model);
  const favorites = state.favLfxModeIds.filter(({ lfxMode }) => isSameEffect(lfxMode, played));
  // Another phone may have used the number of a scene again, for a favorite in another slot.
  if (favorites.length === 0) return documents.ofScene(played);
  return favorites.map((favorite) => documents.of(favorite)).find((document) => document);
}
