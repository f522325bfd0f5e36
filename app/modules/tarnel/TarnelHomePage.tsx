import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { lazy, Suspense, useEffect, useState } from 'react';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import type { Light } from '../../light/Light';
import { ownEffectsTab } from '../../light/ownEffects/ownEffectsTab';
import { solidTab } from '../../light/solid/solidTab';
import { motorTab } from './motor/motorTab';
import { tarnelMusicTab } from './music/tarnelMusicTab';
import { tarnelSettings } from './pages';

const tabs = [motorTab, effectsTab, solidTab, tarnelMusicTab, ownEffectsTab];

const SetupGuide = lazy(async () => ({
  default: (await import('./setup/SetupGuide')).SetupGuide,
}));

/** A controller that has just been unpacked doesn't know what it drives. */
const isNotSetUp = ({ controller, isStateKnown, state }: Light) =>
  controller !== undefined && isStateKnown && state.lightsDriverType.lightDriverType === 0;

/** What people do with a strip every day: its effects, its colors, how bright it is. */
export const TarnelHomePage = observer(({ light }: DevicePageProps) => {
  // Only the guide itself ends the guide.
  const [isGuided, setGuided] = useState(() => isNotSetUp(light));
  useEffect(
    () =>
      when(
        () => light.isStateKnown,
        () => setGuided((is) => is || isNotSetUp(light)),
      ),
    [light],
  );
  if (!isGuided) return <LightPage light={light} tabs={tabs} settings={tarnelSettings} />;
  return (
    <Suspense>
      <SetupGuide light={light} onDone={() => setGuided(false)} />
    </Suspense>
  );
});
