import { familyOf } from '../../device/families/familyOf';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightActions } from '../../light/frame/LightActions';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { colorTab } from '../../light/solid/colorTab';
import { AutoButton } from './AutoButton';
import { BarPicture } from './BarPicture';
import { lampSettings } from './pages';
import { hasWallLights } from './wallLightChain';

const tabs = [colorTab, effectsTab, musicTab];
/** Of lights that most people buy for their music. */
const tabsOfBars = [musicTab, effectsTab, colorTab];

export const SennikHomePage = ({ light }: DevicePageProps) => (
  <LightPage
    light={light}
    tabs={light.model.homeUri === '/light_bar' ? tabsOfBars : tabs}
    actions={
      <>
        <AutoButton light={light} />
        <LightActions light={light} settings={lampSettings} isForGroups={hasWallLights(light)} />
      </>
    }
    {...(familyOf(light.model).picture !== 'strip' && { picture: <BarPicture light={light} /> })}
  />
);
