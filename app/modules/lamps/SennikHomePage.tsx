import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { solidTab } from '../../light/solid/solidTab';
import { lampSettings } from './pages';

const tabs = [solidTab, effectsTab, musicTab];
/** Of lights that most people buy for their music. */
const tabsOfBars = [musicTab, effectsTab, solidTab];

export const SennikHomePage = ({ light }: DevicePageProps) => (
  <LightPage
    light={light}
    tabs={light.model.homeUri === '/light_bar' ? tabsOfBars : tabs}
    settings={lampSettings}
  />
);
