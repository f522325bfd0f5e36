import type { ComponentType } from 'react';
import { lazyView } from '../../common/code/lazyView';
import { MusicIcon } from '../../common/icon/icons';
import { effectsOf } from '../../device/families/effectsOf';
import type { EffectList } from '../../device/families/FamilyDescription';
import type { LightTab } from '../frame/LightTab';
import type { Light } from '../Light';
import type { MusicExtraProps } from './MusicView';
import { reachingSources } from './reachingSources';

export interface MusicTabParts {
  /** What a light plays in the place of a list that its family has. */
  listFor?: (list: EffectList, light: Light) => EffectList;
  /** Stands in the middle of the effects. */
  loadExtra?: () => Promise<ComponentType<MusicExtraProps>>;
}

/** Effects that follow a sound: every light has them that can be given one. */
export function musicTabWith({ listFor, loadExtra }: MusicTabParts): LightTab {
  return {
    key: 'music',
    label: 'music',
    icon: MusicIcon,
    content: lazyView(async () => {
      const [{ musicViewWith }, extra] = await Promise.all([import('./MusicView'), loadExtra?.()]);
      return musicViewWith(extra);
    }),
    lists(light) {
      if (reachingSources(light).length === 0) return [];
      const lists = effectsOf(light.model, light.state.lightsDriverType);
      return lists
        .filter(({ page }) => page === 'music')
        .map((list) => listFor?.(list, light) ?? list);
    },
    playsAtOnce: true,
  };
}

export const musicTab = musicTabWith({});
