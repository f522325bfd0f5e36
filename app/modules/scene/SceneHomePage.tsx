import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { sceneSettings } from './pages';

const tabs = [effectsTab, musicTab];

export const SceneHomePage = ({ light }: DevicePageProps) => (
  <LightPage light={light} tabs={tabs} settings={sceneSettings} />
);
