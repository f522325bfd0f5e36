import { observer } from 'mobx-react-lite';
import { PressableArea } from '../../common/button/PressableArea';
import { ExpandIcon } from '../../common/icon/icons';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { keyOf } from '../../device/families/effectsOf';
import { effectText } from '../../l10n/effectText';
import { messages } from '../../l10n/messages';
import { LightPreview } from '../picture/LightPreview';
import { lightWith } from '../picture/lightWith';
import type { OwnEffectsModel } from './OwnEffectsModel';
import styles from './StylePicker.module.css';

/** What the colors do: stand still, run, breathe. */
export const StylePicker = observer(({ model }: { model: OwnEffectsModel }) => {
  const name = model.style ? effectText(model.style.name) : '';
  return (
    <PressableArea
      className={styles.face}
      label={`${messages.effect}: ${name}`}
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

/** Each with the colors that they would do it to. */
const Styles = observer(({ model, onDone }: { model: OwnEffectsModel; onDone: () => void }) => {
  const { light } = model.tabs;
  return (
    <>
      <SheetTitle>{messages.effect}</SheetTitle>
      <div className={styles.styles}>
        {model.styles.map((style) => (
          <PressableArea
            key={style.number}
            className={styles.choice}
            aria-pressed={style === model.style}
            onPress={() => {
              model.chooseStyle(style);
              onDone();
            }}
          >
            <span className={styles.picture} data-scheme="dark">
              <LightPreview lights={lightWith(light.state, keyOf(style))} model={light.model} />
            </span>
            {effectText(style.name)}
          </PressableArea>
        ))}
      </div>
    </>
  );
});
