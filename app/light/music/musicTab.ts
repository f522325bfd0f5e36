import { MusicIcon } from '../../common/icon/icons';
import { effectsOf } from '../../device/families/effectsOf';
import type { LightTab } from '../frame/LightTab';
import { MusicView } from './MusicView';
import { reachingSources } from './reachingSources';

/** Effects that follow a sound: every light has them that can be given one. */
export const musicTab: LightTab = {
  key: 'music',
  label: 'music',
  icon: MusicIcon,
  content: MusicView,
  lists: (light) =>
    reachingSources(light).length > 0
      ? effectsOf(light.model, light.state.lightsDriverType).filter(({ page }) => page === 'music')
      : [],
  playsAtOnce: true,
};
