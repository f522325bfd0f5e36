import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { ownEffectsTab } from '../../light/ownEffects/ownEffectsTab';
import { solidTab } from '../../light/solid/solidTab';
import { motorTab } from './motor/motorTab';
import { tarnelSettings } from './pages';

const tabs = [motorTab, effectsTab, solidTab, musicTab, ownEffectsTab];

/** What people do with a strip every day: its effects, its colors, how bright it is. */
export const TarnelHomePage = ({ light }: DevicePageProps) => (
  <LightPage light={light} tabs={tabs} settings={tarnelSettings} />
);
