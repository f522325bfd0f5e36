import {
  BrushIcon,
  GifIcon,
  type IconComponent,
  PictureIcon,
  PixelsIcon,
  TextIcon,
  VideoIcon,
} from '../../common/icon/icons';
import type { TextKey } from '../../l10n/messages';
import type { firstDocuments } from '../../panel/documents/EffectDocument';

export interface EffectKind {
  readonly icon: IconComponent;
  /** In degrees: the color that people find it by again. */
  readonly hue: number;
  readonly title: TextKey;
  /** Explains the kind on the page with all of them. A kind without it is offered there together with another one. */
  readonly detail?: TextKey;
}

/** What people can make for a panel, wherever they begin with it. A matrix's page shows them in this order. */
export const effectKinds: Readonly<Record<keyof typeof firstDocuments, EffectKind>> = {
  text: { icon: TextIcon, hue: 190, title: 'text', detail: 'writeSomething' },
  graffiti: { icon: BrushIcon, hue: 24, title: 'graffiti', detail: 'drawByHand' },
  multiframeGraffiti: { icon: PixelsIcon, hue: 338, title: 'animation' },
  image: { icon: PictureIcon, hue: 158, title: 'image', detail: 'pngJpgEtc' },
  gif: { icon: GifIcon, hue: 264, title: 'gif', detail: 'insertGif' },
  video: { icon: VideoIcon, hue: 290, title: 'video', detail: 'importVideo' },
};
