import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { keyOf } from '../../device/families/effectsOf';
import { effectText } from '../../l10n/effectText';
import { SideSwitch } from '../frame/SideSwitch';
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
  if (!effect) return null;
  return (
    <>
      <SideSwitch model={tabs} tab={tab} />
      <EffectPicker
        effects={effects.map(({ name, number }) => ({ name: effectText(name), number }))}
        place={model.place}
        onChange={(place) => void model.choose(place)}
        onStep={(by) => void model.step(by)}
        reportOnRelease={tabs.light.isSlow}
        light={tabs.light}
        shown={keyOf(effect)}
      >
        {children}
      </EffectPicker>
    </>
  );
});
