import { familyOf } from '../../device/families/familyOf';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightActions } from '../../light/frame/LightActions';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { solidTab } from '../../light/solid/solidTab';
import { AutoButton } from './AutoButton';
import { BarPicture } from './BarPicture';
import { lampSettings } from './pages';

const tabs = [solidTab, effectsTab, musicTab];
/** Of lights that most people buy for their music. */
const tabsOfBars = [musicTab, effectsTab, solidTab];

export const SennikHomePage = ({ light }: DevicePageProps) => (
  <LightPage
    light={light}
    tabs={light.model.homeUri === '/light_bar' ? tabsOfBars : tabs}
    actions={
      <>
        <AutoButton light={light} />
        <LightActions light={light} settings={lampSettings} />
      </>
    }
    {...(familyOf(light.model).picture !== 'strip' && { picture: <BarPicture light={light} /> })}
  />
);
