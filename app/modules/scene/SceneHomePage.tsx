/*
 * Puts together the home page of a scene light from the shared light page: its tabs, a live
 * picture, the actions and a cover for the time when a computer drives the light. The same light
 * goes to each part, and the parts read its state themselves.
 */
import { observer } from 'mobx-react-lite';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { favoritesTab } from '../../light/favorites/favoritesTab';
import { LightActions } from '../../light/frame/LightActions';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { ownEffectsTab } from '../../light/ownEffects/ownEffectsTab';
import { ComputerButton, computerCover } from './computer';
import { sceneSettings } from './pages';
import { LivePlace } from './picture/LivePlace';

/**
 * Kept outside the component, so each drawing passes the same array.
 */
const tabs = [effectsTab, musicTab, ownEffectsTab, favoritesTab];

export const SceneHomePage = observer(({ light }: DevicePageProps) => (
  <LightPage
    light={light}
    tabs={tabs}
    picture={<LivePlace light={light} />}
    actions={
      <>
        <ComputerButton light={light} />
        <LightActions light={light} settings={sceneSettings} />
      </>
    }
    cover={computerCover(light)}
  />
));
