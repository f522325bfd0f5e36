/*
 * Shows the home page of a lamp with four tabs and, while it is open, has the lamp told again what
 * its record says.
 */
import { useEffect } from 'react';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import { musicTab } from '../../light/music/musicTab';
import { ownEffectsTab } from '../../light/ownEffects/ownEffectsTab';
import { colorTab } from '../../light/solid/colorTab';
import { lampSettings } from './pages';
import { keepRestored } from './restoreLamp';

const tabs = [effectsTab, musicTab, colorTab, ownEffectsTab];

export function PirrelHomePage({ light }: DevicePageProps) {
  // The effect hands React the function that ends this, for when the page goes or gets another
  // light.
  useEffect(() => keepRestored(light), [light]);
  return <LightPage light={light} tabs={tabs} settings={lampSettings} />;
}
