import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useState } from 'react';
import { AccountStoreService } from '../../cloud/AccountStore';
import { lazyView } from '../../common/code/lazyView';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import type { Light } from '../../light/Light';
import { needsNetwork } from '../../light/network/linkStatus';
import { ownEffectsTab } from '../../light/ownEffects/ownEffectsTab';
import { solidTab } from '../../light/solid/solidTab';
import { services } from '../../shell/services';
import { motorTab } from './motor/motorTab';
import { tarnelMusicTab } from './music/tarnelMusicTab';
import { tarnelSettings } from './pages';

const tabs = [motorTab, effectsTab, solidTab, tarnelMusicTab, ownEffectsTab];

const SetupGuide = lazyView(async () => (await import('./setup/SetupGuide')).SetupGuide);

/** A controller that has just been unpacked doesn't know what it drives, or has no network yet. */
function needsGuide({ controller, isStateKnown, state }: Light, isNew: boolean): boolean {
  if (!controller || !isStateKnown) return false;
  if (state.lightsDriverType.lightDriverType === 0) return true;
  return isNew && needsNetwork(controller.device, services.get(AccountStoreService).signedInUid);
}

/** What people do with a strip every day: its effects, its colors, how bright it is. */
export const TarnelHomePage = observer(({ light, isNew = false }: DevicePageProps) => {
  // Only the guide itself ends the guide.
  const [isGuided, setGuided] = useState(() => needsGuide(light, isNew));
  useEffect(
    () =>
      when(
        () => light.isStateKnown,
        () => setGuided((is) => is || needsGuide(light, isNew)),
      ),
    [light, isNew],
  );
  if (!isGuided) return <LightPage light={light} tabs={tabs} settings={tarnelSettings} />;
  return (
    <Suspense>
      <SetupGuide light={light} onDone={() => setGuided(false)} />
    </Suspense>
  );
});
