/*
 * Lists the kinds of effects that people can begin with, each with its look and a function that
 * comes up with the document. Ready animations and music open a page of choices, a drawing asks on
 * a sheet, and the other kinds answer at once with their first document. All of them have the same
 * signature, so the caller can await any of them and treat undefined as a change of mind.
 */
import { AnimationIcon, MusicIcon } from '../../../common/icon/icons';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { messages } from '../../../l10n/messages';
import { effectKinds } from '../../../light/materials/effectKinds';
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

/**
 * There is no onPress here, because the page makes it from `choose`.
 */
interface KindOfEffect extends Omit<KindCardProps, 'onPress'> {
  /** Nothing if the user has thought better of it. */
  choose: (model: NewEffect) => Promise<EffectDocument | undefined>;
}

/**
 * Called in two steps: `ready('basic')` opens nothing yet but gives the function that does so when
 * the card is pressed. It has no use for the model.
 */
const ready = (category: 'basic' | 'musical') => () =>
  services.get(NavigatorService).open(effectChoice, { category });

/**
 * Object.keys is typed as plain strings, hence the cast. The cards come in the order in which
 * firstDocuments has its keys.
 */
const firstCategories = Object.keys(firstDocuments) as (keyof typeof firstDocuments)[];

/** A drawing is as large as the panel from the start. */
async function drawing({ grid }: NewEffect): Promise<EffectDocument | undefined> {
  // Stays undefined if the sheet is closed without a choice.
  let chosen: EffectDocument | undefined;
  const choices = [
    {
      icon: effectKinds.graffiti.icon,
      label: messages.graffitiAnimation,
      document:
        grid &&
        newDocument(
          'graffiti',
          newAnimation('Graffiti', { board: newBoard(grid.width, grid.height) }),
          'Graffiti',
        ),
    },
    {
      icon: effectKinds.multiframeGraffiti.icon,
      label: messages.pixelArtAnimation,
      document: firstDocuments.multiframeGraffiti,
    },
  ] as const;
  await showActionSheet(
    choices.map(({ icon, label, document }) => ({
      icon,
      label,
      // Just notes the document; it is returned after the sheet is done. Without a grid the
      // graffiti entry has no document, and choosing it comes to the same as choosing nothing.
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
  // The list is made anew with each call, so titles and counts are those of that moment and not of
  // when the module was loaded.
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
    ...firstCategories.flatMap((category) => {
      // Here `title` and `detail` are keys into messages, not texts. A kind without a detail gets
      // no card: the empty array vanishes in flatMap.
      const { title, detail, ...look } = effectKinds[category];
      if (!detail) return [];
      const choose = category === 'graffiti' ? drawing : async () => firstDocuments[category];
      return [{ ...look, title: messages[title], detail: messages[detail], choose }];
    }),
  ];
}
