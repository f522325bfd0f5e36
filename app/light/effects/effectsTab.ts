/*
 * Describes the tab of built-in effects for the tab frame.
 */
import { EffectIcon } from '../../common/icon/icons';
import { effectsOf } from '../../device/families/effectsOf';
import type { LightTab } from '../frame/LightTab';
import { EffectsView } from './EffectsView';

export const effectsTab: LightTab = {
  key: 'effects',
  label: 'dynamic',
  icon: EffectIcon,
  content: EffectsView,
  // Worked out from the light's current driver type, leaving out lists of other pages, such as
  // music.
  lists: ({ model, state }) =>
    effectsOf(model, state.lightsDriverType).filter(({ page }) => page === 'effects'),
  playsAtOnce: true,
};
