import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../../common/button/Button';
import { AddIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { showTextDialog } from '../../../common/sheet/showTextDialog';
import { DeviceGroupsService } from '../../../device/discovery/DeviceGroups';
import { DeviceScannerService } from '../../../device/discovery/DeviceScanner';
import type { DeviceController } from '../../../device/session/DeviceController';
import type { DeviceGroup } from '../../../device/session/DeviceGroup';
import { messages } from '../../../l10n/messages';
import { connectLight } from '../../../light/connect/connectLight';
import { lightOf } from '../../../light/lightOf';
import { LightRow } from '../../../light/list/LightRow';
import { LONGEST_NAME } from '../../../light/settings/renameDevice';
import { NavigatorService } from '../../../shell/Navigator';
import { usePage } from '../../../shell/pages/usePage';
import { whileShown } from '../../../shell/pages/whileShown';
import { services } from '../../../shell/services';
import { carSetup } from '../pages';
import { CarPlan } from '../picture/CarPlan';
import { type Car, newCar } from './Car';
import styles from './CarChoicePage.module.css';
import { letGo, useFlashing } from './useFlashing';

/** For a controller that belongs to no car yet: one of the user's cars, or a new one. */
export const CarChoicePage = observer(({ controller }: { controller: DeviceController }) => {
  const page = usePage();
  const cars = services.get(DeviceGroupsService).stored.filter(({ kind }) => kind === 'set');
  useFlashing(controller);
  useEffect(
    () =>
      whileShown(page, () => {
        const scan = services.get(DeviceScannerService).startScan('CarChoicePage', ['ble']);
        return () => scan.stop();
      }),
    [page],
  );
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

  async function makeCar(): Promise<void> {
    const name = await showTextDialog({
      title: messages.enterCarName,
      initialText: '',
      hint: messages.enter1To10Characters,
      maxLength: LONGEST_NAME,
      isValid: (text) => text !== '' && text.length <= LONGEST_NAME,
    });
    if (name !== undefined) setUp(newCar(controller, name));
  }

  return (
    <PageFrame
      title={messages.bindToCar}
      footer={
        <Button
          icon={AddIcon}
          kind={cars.length > 0 ? 'secondary' : 'primary'}
          onPress={() => void makeCar()}
        >
          {messages.newCar}
        </Button>
      }
    >
      <div className={styles.page}>
        <h2 className={styles.title}>{messages.chooseCar}</h2>
        <p className={styles.hint}>{messages.chooseCarHint}</p>
        {cars.length === 0 && (
          <CarPlan label="" spots={[]} selected={undefined} onSelect={() => undefined} />
        )}
        {cars.map((group) => (
          <CarRow key={group.uuid} group={group} onChoose={() => setUp(group)} />
        ))}
      </div>
    </PageFrame>
  );
});

const CarRow = observer(({ group, onChoose }: { group: DeviceGroup; onChoose: () => void }) => {
  const target = { kind: 'group', group } as const;
  return (
    <LightRow
      id={group.uuid}
      name={group.name}
      model={group.model}
      isLightOn={lightOf(target).isOn}
      isMissing={group.leader?.device.isOnline !== true}
      onPress={() => void connectLight(target, 'use', { whenConnected: onChoose })}
    />
  );
});
