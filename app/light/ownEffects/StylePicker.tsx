/*
 * A button shows the name of the model's style and opens a bottom sheet with a grid of the styles
 * to choose from. Button and sheet observe the same model, so a choice is written there and comes
 * back as the new name on the button; the sheet itself hands over no result.
 */
import { observer } from 'mobx-react-lite';
import { PressableArea } from '../../common/button/PressableArea';
import { ExpandIcon } from '../../common/icon/icons';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { effectText } from '../../l10n/effectText';
import { messages } from '../../l10n/messages';
import { EffectGrid } from '../effects/EffectGrid';
import type { OwnEffectsModel } from './OwnEffectsModel';
import styles from './StylePicker.module.css';

/** What the colors do: stand still, run, breathe. */
export const StylePicker = observer(({ model }: { model: OwnEffectsModel }) => {
  const name = model.style ? effectText(model.style.name) : '';
  return (
    <PressableArea
      className={styles.face}
      label={messages.labelWithValue(messages.effect, name)}
      onPress={() => {
        void showRoundedBottomSheet((close) => <Styles model={model} onDone={() => close()} />, {
          isClear: true,
        });
      }}
    >
      <span>{name}</span>
      <ExpandIcon aria-hidden="true" />
    </PressableArea>
  );
});

const Styles = observer(({ model, onDone }: { model: OwnEffectsModel; onDone: () => void }) => (
  <>
    <SheetTitle>{messages.effect}</SheetTitle>
    <EffectGrid
      light={model.tabs.light}
      effects={model.styles}
      chosen={model.style}
      onChoose={(style) => {
        // The choice is in the model before the sheet closes, so closing needs to carry no value
        // and dismissing the sheet changes nothing.
        model.chooseStyle(style);
        onDone();
      }}
    />
  </>
));
