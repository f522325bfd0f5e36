import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { favoritesTab } from '../../light/favorites/favoritesTab';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { ownEffectsTab } from '../../light/ownEffects/ownEffectsTab';
import { sceneSettings } from './pages';
import { LivePlace } from './picture/LivePlace';

const tabs = [effectsTab, musicTab, ownEffectsTab, favoritesTab];

export const SceneHomePage = ({ light }: DevicePageProps) => (
  <LightPage
    light={light}
    tabs={tabs}
    settings={sceneSettings}
    picture={<LivePlace light={light} />}
    hasLargePicture
  />
);
