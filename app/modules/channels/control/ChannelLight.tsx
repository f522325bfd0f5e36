/*
 * Shows the light page for channels with a tab of effects and one of colors. The effects tab is
 * the common one with its lists replaced by a single merged list, worked out from the light's
 * model, driver type and current effect.
 */
import { effectsOf } from '../../../device/families/effectsOf';
import type { EffectList } from '../../../device/families/FamilyDescription';
import { effectsTab } from '../../../light/effects/effectsTab';
import { LightActions } from '../../../light/frame/LightActions';
import { LightPage } from '../../../light/frame/LightPage';
import type { LightTab } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { colorTab } from '../../../light/solid/colorTab';
import { type ChannelControlProps, channelSettings } from '../pages';

/** All effects in one list, those that follow music behind the others: these lights hear by themselves. */
function allEffects({ model, state }: Light): readonly EffectList[] {
  const lists = effectsOf(model, state.lightsDriverType);
  // Finds the list the current effect belongs to, by its mode type, since the merged list can
  // offer only one set of controls.
  const played = lists.find(({ effects }) =>
    effects.some(({ mode }) => mode === state.lfx.modeType),
  );
  const [first] = lists;
  // A model without lists gets an empty tab rather than a list without effects.
  if (!first) return [];
  const { controls } = played ?? first;
  // Other fields come from the first list, and the effects keep the order of their lists. If
  // nothing matches the current mode, the first list's controls are used.
  return [{ ...first, controls, effects: lists.flatMap(({ effects }) => effects) }];
}

const tabs = [{ ...effectsTab, lists: allEffects } satisfies LightTab, colorTab];

/** One channel, or several as one. */
export const ChannelLight = ({ light, name }: ChannelControlProps) => (
  <LightPage
    light={light}
    tabs={tabs}
    title={name}
    actions={<LightActions light={light} settings={channelSettings} isForGroups />}
  />
);
