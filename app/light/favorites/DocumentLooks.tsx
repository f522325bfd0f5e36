import { observer } from 'mobx-react-lite';
import { logError } from '../../base/log';
import { LivePicture } from '../../common/canvas/LivePicture';
import type { FavLfxModeId } from '../../device/records/LightsConfigData';
import type { FavoriteDocuments } from '../../panel/library/FavoriteDocuments';
import type { Light, LightState } from '../Light';
import { panelOf } from '../picture/panel/panelOf';
import { documentsOf } from '../picture/panel/playedDocument';
import { studio } from '../picture/studio';
import type { ColorLooks } from './ColorLooks';
import type { FavoriteLooks, FavoritePictureProps, KeepLook } from './FavoriteLooks';

/** As large as the pictures of the built-in effects beside it, as long as nobody has said more. */
const USUAL_PANEL = { width: 32, height: 16 };

/**
 * For panels: what people have drawn is kept as a document, so that it can be shown and changed later.
 * Effects that the light has built in keep their colors.
 */
export class DocumentLooks implements FavoriteLooks {
  readonly #documents: FavoriteDocuments;
  readonly #colors: ColorLooks;
  readonly Picture;

  constructor(light: Pick<Light, 'speaker'>, colors: ColorLooks) {
    const documents = documentsOf(light.speaker);
    this.#documents = documents;
    this.#colors = colors;
    documents.load().catch((error: unknown) => logError('DocumentLooks', error));
    const { Picture: ColorPicture } = colors;
    this.Picture = observer(({ light, favorite }: FavoritePictureProps) => {
      const document = documents.of(favorite);
      if (!document) return <ColorPicture light={light} favorite={favorite} />;
      const { width, height } = panelOf(light) ?? USUAL_PANEL;
      return (
        <LivePicture
          studio={studio}
          drawing="documentOnMatrix"
          settings={{ document, width, height }}
          isMoving
        />
      );
    });
  }

  note(lights: LightState): KeepLook {
    const { modeType, modeId } = lights.lfx;
    const document = this.#documents.ofScene({ modeType, modeId });
    if (!document) return this.#colors.note(lights);
    return (favorite) => this.#documents.save(favorite, document);
  }

  async keepOnly(favorites: readonly FavLfxModeId[]): Promise<readonly number[]> {
    const gone = [
      ...this.#colors.keepOnly(favorites),
      ...(await this.#documents.keepOnly(favorites)),
    ];
    // A newer favorite of this phone may have the number of one that is gone: it keeps its name.
    const { looks } = this.#colors;
    const isNewer = (favorite: FavLfxModeId) =>
      this.#documents.of(favorite) !== undefined ||
      looks.some(({ favId }) => favId === favorite.favId);
    const newer = favorites.filter(isNewer).map(({ favId }) => favId);
    return gone.filter((id) => !newer.includes(id));
  }

  learn(favorite: FavLfxModeId, lights: LightState): boolean {
    return this.#colors.learn(favorite, lights);
  }

  nameOf(favorite: FavLfxModeId): string | undefined {
    return this.#documents.of(favorite)?.name;
  }
}
