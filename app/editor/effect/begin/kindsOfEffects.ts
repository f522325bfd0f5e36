import {
  AnimationIcon,
  BrushIcon,
  GifIcon,
  MusicIcon,
  PictureIcon,
  PixelsIcon,
  ReadyPictureIcon,
  TextIcon,
  VideoIcon,
} from '../../../common/icon/icons';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { messages } from '../../../l10n/messages';
import { newAnimation } from '../../../panel/documents/animations';
import {
  type EffectDocument,
  effectsOfCategory,
  firstDocuments,
  newDocument,
} from '../../../panel/documents/EffectDocument';
import type { DocumentCategory } from '../../../panel/documents/enumerations';
import { newBoard } from '../../../panel/documents/graffiti';
import { materialNames } from '../../../panel/engines/materials/materials';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { effectChoice, materials } from '../../pages';
import { tools } from '../tools';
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
      category: 'graffiti',
      icon: BrushIcon,
      label: messages.graffiti,
      document: layout && {
        ...newDocument(
          'graffiti',
          newAnimation('Graffiti', { board: newBoard(layout.width, layout.height) }),
          'Graffiti',
        ),
      },
    },
    {
      category: 'multiframeGraffiti',
      icon: PixelsIcon,
      label: messages.pixelArt,
      document: firstDocuments.multiframeGraffiti,
    },
  ] as const;
  const offered = choices.filter(({ category }) => tools[category]);
  await showActionSheet(
    offered.map(({ icon, label, document }) => ({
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

/** They are seen on the panel first, and kept or changed from there. */
async function showMaterials({ light, layout }: NewEffect): Promise<undefined> {
  if (layout) await services.get(NavigatorService).open(materials, { light, layout });
}

/** What people can begin with, in the order of the page. */
export function kindsOfEffects(): readonly KindOfEffect[] {
  const all: readonly (KindOfEffect & { categories: readonly DocumentCategory[] })[] = [
    {
      categories: ['basic'],
      icon: AnimationIcon,
      hue: 214,
      title: messages.animations,
      detail: messages.countEffects(effectsOfCategory('basic').length),
      choose: ready('basic'),
    },
    {
      categories: ['musical'],
      icon: MusicIcon,
      hue: 338,
      title: messages.music,
      detail: messages.countEffects(effectsOfCategory('musical').length),
      choose: ready('musical'),
    },
    {
      categories: ['image'],
      icon: PictureIcon,
      hue: 158,
      title: messages.image,
      detail: messages.upToPictures,
      choose: first('image'),
    },
    {
      categories: ['gif'],
      icon: GifIcon,
      hue: 264,
      title: messages.gif,
      detail: messages.gifsOfPhone,
      choose: first('gif'),
    },
    {
      categories: ['graffiti', 'multiframeGraffiti'],
      icon: BrushIcon,
      hue: 24,
      title: messages.graffiti,
      detail: messages.drawByHand,
      choose: drawing,
    },
    {
      categories: ['text'],
      icon: TextIcon,
      hue: 190,
      title: messages.text,
      detail: messages.writeSomething,
      choose: first('text'),
    },
    {
      categories: ['video'],
      icon: VideoIcon,
      hue: 290,
      title: messages.video,
      detail: messages.clipsOfPhone,
      choose: first('video'),
    },
    {
      categories: ['basic'],
      icon: ReadyPictureIcon,
      hue: 50,
      title: messages.materials,
      detail: messages.countEffects(materialNames.length),
      choose: showMaterials,
    },
  ];
  return all.filter(({ categories }) =>
    categories.some((category) => category === 'basic' || tools[category]),
  );
}
