import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { solidTab } from '../../light/solid/solidTab';
import { lampSettings } from './pages';

const tabs = [effectsTab, musicTab, solidTab];

export const PirrelHomePage = ({ light }: DevicePageProps) => (
  <LightPage light={light} tabs={tabs} settings={lampSettings} />
);
