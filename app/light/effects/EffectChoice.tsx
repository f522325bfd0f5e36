/*
 * Shows the effects of a tab as a grid for a matrix and as a picker for other lights. The picker
 * deals in places from 1, while the number beside a name comes from numberAt, so the two may
 * differ: the entry at index 0 asks for numberAt(1). The grid goes another way: it marks what is
 * played instead of what is chosen, and hands the effect itself to the tabs.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { keyOf } from '../../device/families/effectsOf';
import { familyOf } from '../../device/families/familyOf';
import { effectText } from '../../l10n/effectText';
import { SideSwitch } from '../frame/SideSwitch';
import styles from './EffectChoice.module.css';
import { EffectGrid } from './EffectGrid';
import { EffectPicker } from './EffectPicker';
import type { EffectsModel } from './EffectsModel';

export interface EffectChoiceProps {
  model: EffectsModel;
  /** Stands under the number of the effect. */
  children?: ReactNode;
}

/** The effects of a tab, for one side of the light. */
export const EffectChoice = observer(({ model, children }: EffectChoiceProps) => {
  const { effect, effects, tabs, tab } = model;
  // Without a current effect there is nothing to set the picker to, so the side switch is left out
  // as well.
  if (!effect) return null;
  return (
    <>
      <SideSwitch tabs={tabs} tab={tab} />
      {familyOf(tabs.light.model).picture === 'matrix' ? (
        <PanelEffects model={model} />
      ) : (
        <EffectPicker
          effects={effects.map(({ name }, index) => ({
            name: effectText(name),
            number: model.numberAt(index + 1),
          }))}
          place={model.place}
          onChange={(place) => void model.choose(place)}
          onStep={(by) => void model.step(by)}
          canStep={(by) => model.canStep(by)}
          reportOnRelease={tabs.light.isSlow}
          light={tabs.light}
          shown={model.chosen && keyOf(model.chosen)}
        >
          {children}
        </EffectPicker>
      )}
    </>
  );
});

/** What fills a panel is told apart by its picture, not by its name. */
const PanelEffects = observer(({ model }: { model: EffectsModel }) => (
  <div className={styles.effects}>
    <EffectGrid
      light={model.tabs.light}
      effects={model.effects}
      chosen={model.played}
      onChoose={(effect) => void model.tabs.play(effect)}
    />
  </div>
));
