/*
 * Offers the effects of a tab in a bottom sheet that stays open. The button and the sheet read the
 * same EffectsModel, so the mark in the grid follows a choice while the sheet still lies over the
 * page. The grid reports an effect, but the model chooses by place, counted from 1: the first
 * effect has index 0 and becomes place 1.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { GridLayoutIcon } from '../../common/icon/icons';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/lightMessages';
import { EffectGrid } from './EffectGrid';
import type { EffectsModel } from './EffectsModel';
import effectStyles from './EffectsView.module.css';

/** Leads to all effects of a tab by their names. */
export const AllEffectsButton = observer(({ model }: { model: EffectsModel }) => {
  // EffectChoice already lays out the whole grid on the page for a matrix, so a sheet with the
  // same grid would add nothing.
  const areShown = familyOf(model.tabs.light.model).picture === 'matrix';
  if (areShown || model.effects.length < 2) return null;
  return (
    <IconButton
      label={messages.allEffects}
      className={effectStyles.action}
      onPress={() =>
        void showRoundedBottomSheet(() => <AllEffects model={model} />, { isClear: true })
      }
    >
      <GridLayoutIcon />
    </IconButton>
  );
});

/** The list stays open, so that people can try one effect after the other. */
const AllEffects = observer(({ model }: { model: EffectsModel }) => (
  <>
    <SheetTitle>{messages.effectList}</SheetTitle>
    <EffectGrid
      light={model.tabs.light}
      effects={model.effects}
      chosen={model.chosen}
      onChoose={(effect) => void model.choose(model.effects.indexOf(effect) + 1)}
    />
  </>
));
