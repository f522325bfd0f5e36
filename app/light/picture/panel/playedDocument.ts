import type { Device } from '../../../device/records/Device';
import { isSameEffect } from '../../../device/records/LightsConfigData';
import {
  type FavoriteDocuments,
  favoriteDocumentsIn,
} from '../../../panel/library/FavoriteDocuments';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import type { Light } from '../../Light';
import { playedEffect } from '../playedEffect';
import { DRAWN_ELSEWHERE, type Drawn } from './drawnElsewhere';

export const documentsOf = (device: Pick<Device, 'code'> | undefined): FavoriteDocuments =>
  favoriteDocumentsIn(services.get(PlatformService).files, device?.code ?? '');

/** What people have drawn and the light shows now. Observable. */
export function playedDocument({
  speaker,
  state,
  model,
}: Pick<Light, 'speaker' | 'state' | 'model'>): Drawn | undefined {
  const { locks } = services.get(PlatformService);
  if (speaker && locks.all.get(speaker.code)?.isTaken) return DRAWN_ELSEWHERE;
  const documents = documentsOf(speaker);
  const played = playedEffect(state, model);
  const favorites = state.favLfxModeIds.filter(({ lfxMode }) => isSameEffect(lfxMode, played));
  // Another phone may have used the number of a scene again, for a favorite in another slot.
  if (favorites.length === 0) return documents.ofScene(played);
  return favorites.map((favorite) => documents.of(favorite)).find((document) => document);
}
