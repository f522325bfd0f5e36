import { when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logError } from '../../base/log';
import { AccountStoreService } from '../../cloud/AccountStore';
import { HomeAccountService } from '../../cloud/HomeAccount';
import type { Device } from '../../device/records/Device';
import { type DeviceTarget, listenersOf } from '../../device/session/DeviceTarget';
import { services } from '../../shell/services';

/**
 * Until the returned function is called, the account hears of lights that say they belong to it. It may know nothing of
 * them: the app was closed while they joined the Wi-Fi, or they were removed and added again.
 */
export function assureBound(target: DeviceTarget): Unsubscribe {
  const account = services.get(HomeAccountService);
  const users = services.get(AccountStoreService);
  const isUntold = ({ code, config, model }: Device) =>
    users.signedInUid !== undefined &&
    config.networkInfo?.boundUid === users.signedInUid &&
    model.connection.includes('remote') &&
    !account.isBound(code);
  const tell = ({ code }: Device) =>
    void account.assureBound(code).catch((error: unknown) => logError('assureBound', error));
  const stops = listenersOf(target).map(({ device }) =>
    when(
      () => isUntold(device),
      () => tell(device),
    ),
  );
  return () => {
    for (const stop of stops) stop();
  };
}
