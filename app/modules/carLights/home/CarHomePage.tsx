import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { logError } from '../../../base/log';
import { effectsTab } from '../../../light/effects/effectsTab';
import { LightPage } from '../../../light/frame/LightPage';
import type { LightTab } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { musicTab } from '../../../light/music/musicTab';
import { colorTab } from '../../../light/solid/colorTab';
import { solidLists } from '../../../light/solid/solidLists';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import { carSettings } from '../pages';
import { LitCar } from '../picture/LitCar';
import { groupOfCar } from '../set/Car';
import { storeMembers } from '../set/storeCar';
import { CarLamps } from './CarLamps';
import { LampChoice } from './LampChoice';
import { lampOf } from './lampOf';
import { sendOnRelease } from './sendOnRelease';

const tabs = [effectsTab, colorTab, musicTab];
/** A controller that was reset leads no lamps any more. */
const isForgotten = ({ isStateKnown, controller }: Light) =>
  isStateKnown && controller?.device.config.compoundDevice === undefined;
const tabsOfWhole: LightTab[] = [
  { ...colorTab, lists: (car) => (isForgotten(car) ? [] : solidLists(car)) },
];

/** A car whose lamps are set one by one, or all at once. */
export const CarHomePage = observer(({ light }: { light: Light }) => {
  const lamps = useModel((lifetime) => new CarLamps(light, lifetime));
  const page = usePage();
  useEffect(
    () =>
      reaction(
        // While a lamp is taken out on a page above this one, its leader still knows it for a moment.
        () => page.onTop && light.controller?.device.link === 'ready' && isStored(light),
        (isThere) => isThere && void followLeader(light),
        { fireImmediately: true },
      ),
    [page, light],
  );
  const { shown } = lamps;
  const leader = light.controller;
  useEffect(() => leader && sendOnRelease(leader), [leader]);
  return (
    <LightPage
      light={light}
      part={shown && lampOf(light, shown)}
      partChoice={<LampChoice lamps={lamps} />}
      tabs={shown === undefined || shown === 'all' ? tabsOfWhole : tabs}
      hasNoPower={isForgotten(light)}
      settings={carSettings}
      picture={<LitCar lamps={lamps} />}
      staysOpen={lamps.staysOpen}
    />
  );
});

/** A car that was just added is stored while its page opens. */
const isStored = ({ target }: Light) =>
  target.kind === 'group' && groupOfCar(target.group) !== undefined;

async function followLeader({ target, controller }: Light): Promise<void> {
  if (target.kind !== 'group' || !controller) return;
  await storeMembers(target.group, controller).catch((error) => logError('CarHomePage', error));
}
