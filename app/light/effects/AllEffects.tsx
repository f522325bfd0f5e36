import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { PressableArea } from '../../common/button/PressableArea';
import { GridLayoutIcon } from '../../common/icon/icons';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { keyOf } from '../../device/families/effectsOf';
import { effectText } from '../../l10n/effectText';
import { messages } from '../../l10n/messages';
import { LightPreview } from '../picture/LightPreview';
import { lightWith } from '../picture/lightWith';
import styles from './AllEffects.module.css';
import type { EffectsModel } from './EffectsModel';
import effectStyles from './EffectsView.module.css';

/** Fewer are found as quickly one after the other. */
const MANY = 11;

/** Leads to all effects of a tab by their names. */
export const AllEffectsButton = observer(({ model }: { model: EffectsModel }) => {
  if (model.effects.length < MANY) return null;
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

/** It stays open, so that one after the other can be tried. */
const AllEffects = observer(({ model }: { model: EffectsModel }) => {
  const { state, effects, place, tabs } = model;
  const chosen = useRef<HTMLButtonElement>(null);
  useEffect(() => chosen.current?.scrollIntoView({ block: 'center' }), []);
  return (
    <>
      <SheetTitle>{messages.allEffects}</SheetTitle>
      <div className={styles.grid}>
        {effects.map((effect, index) => (
          <PressableArea
            key={`${effect.mode} ${effect.number}`}
            {...(place === index + 1 && { ref: chosen })}
            aria-pressed={place === index + 1}
            className={styles.effect}
            onPress={() => void model.choose(index + 1)}
          >
            <span className={styles.light}>
              <LightPreview lights={lightWith(state, keyOf(effect))} model={tabs.light.model} />
            </span>
            <span className={styles.name}>{effectText(effect.name)}</span>
          </PressableArea>
        ))}
      </div>
    </>
  );
});
