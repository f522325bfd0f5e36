import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { DeviceController } from '../../device/session/DeviceController';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';

/**
 * Calls back when another phone has told the node something, and when the node was away: what it keeps may
 * have changed.
 */
export function onChangedElsewhere(
  { device }: DeviceController,
  listener: () => void,
): Unsubscribe {
  const { otherPhones } = services.get(PlatformService);
  const stops = [
    otherPhones?.onChanged(({ id }) => {
      if (id === device.code && device.isConnected) listener();
    }),
    reaction(
      () => device.isConnected,
      (isBack) => {
        if (isBack) listener();
      },
    ),
  ];
  return () => {
    for (const stop of stops) stop?.();
  };
}
