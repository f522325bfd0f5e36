import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { logError } from '../../base/log';
import { PageFrame } from '../../common/page/PageFrame';
import { LoadingState } from '../../common/state/LoadingState';
import type { DeviceController } from '../../device/session/DeviceController';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { lightOf } from '../../light/lightOf';
import { shownName } from '../../light/shownName';
import { CarHomePage } from './home/CarHomePage';
import { carLedBy, groupOfCar } from './set/Car';
import { CarChoicePage } from './set/CarChoicePage';
import { isBegun } from './set/members';
import { storeCar } from './set/storeCar';

/** A car or, for a controller that belongs to none yet, the way into one. */
export const CarLightsPage = ({ light }: DevicePageProps) => {
  const { target } = light;
  // On its way into a car, a controller may come to lead it: this page then stays what it is.
  const [isCar] = useState(target.kind === 'group' || leadsCar(target.controller));
  if (target.kind === 'group') return <CarHomePage light={light} />;
  const { controller } = target;
  return isCar ? <FoundCar leader={controller} /> : <CarChoicePage controller={controller} />;
};

function leadsCar({ device }: DeviceController): boolean {
  const { compoundDevice } = device.config;
  return compoundDevice !== undefined && isBegun(compoundDevice);
}

/** Somebody has added only the controller that leads a car: all of it comes along. */
const FoundCar = observer(({ leader }: { leader: DeviceController }) => {
  const car = carLedBy(leader);
  const stored = car && groupOfCar(car);
  const [group, setGroup] = useState(stored);
  // Once the car was there, another phone may remove it: nobody wants it back then.
  if (!group && stored) setGroup(stored);
  const isMissing = group === undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same car, each time told anew
  useEffect(() => {
    if (car && isMissing) storeCar(car, leader).catch((error) => logError('FoundCar', error));
  }, [leader, isMissing]);
  if (group) return <CarHomePage light={lightOf({ kind: 'group', group })} />;
  return (
    <PageFrame title={shownName(leader.device)}>
      <LoadingState />
    </PageFrame>
  );
});
