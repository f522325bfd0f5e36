import {
  AnimationIcon,
  BrushIcon,
  GifIcon,
  MusicIcon,
  PictureIcon,
  PixelsIcon,
  TextIcon,
  VideoIcon,
} from '../../../common/icon/icons';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { messages } from '../../../l10n/messages';
import { newAnimation } from '../../../panel/animations/animations';
import { newBoard } from '../../../panel/animations/graffiti';
import {
  type EffectDocument,
  effectsOfCategory,
  firstDocuments,
  newDocument,
} from '../../../panel/documents/EffectDocument';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { effectChoice } from '../../pages';
import type { KindCardProps } from './KindCard';
import type { NewEffect } from './NewEffect';

interface KindOfEffect extends Omit<KindCardProps, 'onPress'> {
  /** Nothing if the user has thought better of it. */
  choose: (model: NewEffect) => Promise<EffectDocument | undefined>;
}

const ready = (category: 'basic' | 'musical') => () =>
  services.get(NavigatorService).open(effectChoice, { category });

const first = (category: keyof typeof firstDocuments) => async () => firstDocuments[category];

/** A drawing is as large as the panel from the start. */
async function drawing({ layout }: NewEffect): Promise<EffectDocument | undefined> {
  let chosen: EffectDocument | undefined;
  const choices = [
    {
      icon: BrushIcon,
      label: messages.graffiti,
      document:
        layout &&
        newDocument(
          'graffiti',
          newAnimation('Graffiti', { board: newBoard(layout.width, layout.height) }),
          'Graffiti',
        ),
    },
    {
      icon: PixelsIcon,
      label: messages.pixelArt,
      document: firstDocuments.multiframeGraffiti,
    },
  ] as const;
  await showActionSheet(
    choices.map(({ icon, label, document }) => ({
      icon,
      label,
      onSelect: () => {
        chosen = document;
      },
    })),
    { title: messages.drawing },
  );
  return chosen;
}

/** What people can begin with, in the order of the page. */
export function kindsOfEffects(): readonly KindOfEffect[] {
  return [
    {
      icon: AnimationIcon,
      hue: 214,
      title: messages.animations,
      detail: messages.countEffects(effectsOfCategory('basic').length),
      choose: ready('basic'),
    },
    {
      icon: MusicIcon,
      hue: 338,
      title: messages.music,
      detail: messages.countEffects(effectsOfCategory('musical').length),
      choose: ready('musical'),
    },
    {
      icon: PictureIcon,
      hue: 158,
      title: messages.image,
      detail: messages.upToPictures,
      choose: first('image'),
    },
    {
      icon: GifIcon,
      hue: 264,
      title: messages.gif,
      detail: messages.gifsOfPhone,
      choose: first('gif'),
    },
    {
      icon: BrushIcon,
      hue: 24,
      title: messages.graffiti,
      detail: messages.drawByHand,
      choose: drawing,
    },
    {
      icon: TextIcon,
      hue: 190,
      title: messages.text,
      detail: messages.writeSomething,
      choose: first('text'),
    },
    {
      icon: VideoIcon,
      hue: 290,
      title: messages.video,
      detail: messages.clipsOfPhone,
      choose: first('video'),
    },
  ];
}
