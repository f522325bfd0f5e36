/*
 * Lets the user put a controller into a car. With no cars stored, the form for a name is shown
 * right away; otherwise there is a card for each car and a button for a new one. Both ways end in
 * setUp, which opens the setup page with the car and this controller. While the page is shown a
 * scan runs, and when the page's lifetime ends the controller is let go unless it leads a stored
 * group.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { PressableArea } from '../../../common/button/PressableArea';
import { AddIcon, CarLightsIcon, ForwardIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { DeviceGroupsService } from '../../../device/discovery/DeviceGroups';
import { DeviceScannerService } from '../../../device/discovery/DeviceScanner';
import type { DeviceController } from '../../../device/session/DeviceController';
import type { DeviceGroup } from '../../../device/session/DeviceGroup';
import { messages } from '../../../l10n/messages';
import { connectLight } from '../../../light/connect/connectLight';
import { NavigatorService } from '../../../shell/Navigator';
import { usePage } from '../../../shell/pages/usePage';
import { whileShown } from '../../../shell/pages/whileShown';
import { services } from '../../../shell/services';
import { carSetup, newCarName } from '../pages';
import { type Car, isAvailable, newCar } from './Car';
import styles from './CarChoicePage.module.css';
import { NewCarForm } from './NewCarForm';
import { letGo, useFlashing } from './useFlashing';

/** For a controller that belongs to no car yet: one of the user's cars, or a new one. */
export const CarChoicePage = observer(({ controller }: { controller: DeviceController }) => {
  const page = usePage();
  const cars = services.get(DeviceGroupsService).stored.filter(({ kind }) => kind === 'set');
  useFlashing(controller);
  // The inner function hands back what stops the scan, so that it lasts no longer than the page is
  // shown.
  useEffect(
    () =>
      whileShown(page, () => {
        const scan = services.get(DeviceScannerService).startScan('CarChoicePage', ['ble']);
        return () => scan.stop();
      }),
    [page],
  );
  // Bound to the page's lifetime and not to the effect, which returns nothing to React. The stored
  // groups are read only at that end, because the controller may have become a leader since the
  // page opened.
  useEffect(
    () =>
      void page.lifetime.add(() => {
        // Once it leads a car, the page of that car holds it.
        const { stored } = services.get(DeviceGroupsService);
        if (!stored.some(({ leader }) => leader === controller)) void letGo(controller);
      }),
    [page, controller],
  );

  const setUp = (car: Car) =>
    void services.get(NavigatorService).open(carSetup, { car, controller });
  // The uuid comes from this controller's code and a random number from 1 to 126, so each call
  // makes a different car in most cases, led by this controller.
  const makeCar = (name: string) => setUp(newCar(controller, name));

  async function addCar(): Promise<void> {
    // Waits for the naming page; without a name, or with an empty one, no car is made.
    const name = await services.get(NavigatorService).open(newCarName);
    if (name) makeCar(name);
  }

  if (cars.length === 0) {
    return (
      <PageFrame title={messages.bindToCar}>
        <NewCarForm onNamed={makeCar} />
      </PageFrame>
    );
  }
  return (
    <PageFrame title={messages.bindToCar}>
      <div className={styles.page}>
        <h2 className={styles.title}>{messages.chooseCar}</h2>
        <p className={styles.hint}>{messages.chooseCarHint}</p>
        <section aria-label={messages.cars} className={styles.cars}>
          {cars.map((group) => (
            <CarCard key={group.uuid} group={group} onChoose={() => setUp(group)} />
          ))}
        </section>
        <PressableArea className={styles.add} label={messages.newCar} onPress={() => void addCar()}>
          <AddIcon />
        </PressableArea>
      </div>
    </PageFrame>
  );
});

const CarCard = observer(({ group, onChoose }: { group: DeviceGroup; onChoose: () => void }) => {
  // Also false if the leader is around but reports another car's number while not connected; the
  // card then reads offline too.
  const isThere = isAvailable(group);
  return (
    <PressableArea
      className={styles.car}
      isDisabled={!isThere}
      onPress={() =>
        void connectLight({ kind: 'group', group }, 'use', { whenConnected: onChoose })
      }
    >
      <CarLightsIcon />
      <span className={styles.name}>{group.name}</span>
      {!isThere && <span>{messages.offline}</span>}
      <ForwardIcon />
    </PressableArea>
  );
});
