import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import {
  type FavoriteDocuments,
  favoriteDocumentsIn,
} from '../../../panel/library/FavoriteDocuments';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import type { Light } from '../../Light';
import { playedEffect } from '../playedEffect';

export const documentsOf = ({ devices }: Pick<Light, 'devices'>): FavoriteDocuments =>
  favoriteDocumentsIn(services.get(PlatformService).files, devices[0]?.code ?? '');

/** What people have drawn and the light plays now, if this phone knows it. Observable. */
export function playedDocument(
  light: Pick<Light, 'devices' | 'state' | 'model'>,
): EffectDocument | undefined {
  return documentsOf(light).ofScene(playedEffect(light.state, light.model));
}
