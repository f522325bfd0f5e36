import { reaction, when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useState } from 'react';
import { AccountStoreService } from '../../cloud/AccountStore';
import { lazyView } from '../../common/code/lazyView';
import { isPressed } from '../../common/drag/isPressed';
import { layers } from '../../common/overlay/layers';
import { setupBefore } from '../../light/connect/setupBefore';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { LightPage } from '../../light/frame/LightPage';
import type { Light } from '../../light/Light';
import { needsNetwork } from '../../light/network/linkStatus';
import { ownEffectsTab } from '../../light/ownEffects/ownEffectsTab';
import { solidTab } from '../../light/solid/solidTab';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { motorTab } from './motor/motorTab';
import { tarnelMusicTab } from './music/tarnelMusicTab';
import { tarnelSettings } from './pages';

const tabs = [motorTab, effectsTab, solidTab, tarnelMusicTab, ownEffectsTab];

const SetupGuide = lazyView(async () => (await import('./setup/SetupGuide')).SetupGuide);

/** What a finger has just pressed or let go comes first. */
const SETTLED_MS = 100;

/** As it comes out of its box, a controller doesn't know what it drives. */
const isUnpacked = ({ controller, isStateKnown, state }: Light): boolean =>
  controller !== undefined && isStateKnown && state.lightsDriverType.lightDriverType === 0;

/** A new one may also know that, and have no network yet. */
function needsGuide(light: Light, isNew: boolean): boolean {
  const { controller, isStateKnown } = light;
  if (isUnpacked(light)) return true;
  if (!isNew || !controller || !isStateKnown) return false;
  const { device } = controller;
  const before = setupBefore();
  const isHalfway = before?.code === device.code && before.step !== 'network';
  return isHalfway || needsNetwork(device, services.get(AccountStoreService).signedInUid);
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
  const page = usePage();
  useEffect(() => {
    if (isGuided) return undefined;
    const isInUse = () =>
      !page.onTop || isPressed() || layers.some(({ level }) => level === 'modal');
    // The strip was reset, by its button or by its power.
    return reaction(
      () => light.link === 'connected' && isUnpacked(light) && !isInUse(),
      (isDue) => isDue && setGuided(true),
      { delay: SETTLED_MS, fireImmediately: true },
    );
  }, [light, page, isGuided]);
  if (!isGuided) return <LightPage light={light} tabs={tabs} settings={tarnelSettings} />;
  return (
    <Suspense>
      <SetupGuide light={light} onDone={() => setGuided(false)} />
    </Suspense>
  );
});
