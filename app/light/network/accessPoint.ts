import { runInAction } from 'mobx';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import { createDevice } from '../../device/families/reports';
import type { DeviceController } from '../../device/session/DeviceController';
import type { DeviceControllers } from '../../device/session/DeviceControllers';
import type { Network, NetworkInfo } from '../../platform/Network';
import type { Settings } from '../../platform/Settings';
import { UNKNOWN_CODE } from './NetworkSetup';
import { isOwnWifi } from './WifiForm';

/** Where a light is found in its own Wi-Fi, if the phone can't tell: it is the router there. */
const LIGHT_ADDRESS = '192.168.4.1';

/**
 * The password of the Wi-Fi that lights open. It is printed on none of them: all have the same, unless the maker
 * changes it.
 */
const HOTSPOT_PASSWORD = '59081736';

export const hotspotPassword = ({ hotspotPassword = HOTSPOT_PASSWORD }: Settings) =>
  hotspotPassword;

/** Elsewhere, a router has the light's address, and answers nothing that lights are asked. */
const isNextToLight = ({ address = '', others = [] }: NetworkInfo) =>
  [address, ...others].some((own) => own.startsWith(LIGHT_ADDRESS.replace(/\d+$/, '')));

export interface AccessPointParts {
  network: Pick<Network, 'wifiName' | 'gateway' | 'info'>;
  manager: Pick<DeviceManager, 'seen'>;
  controllers: Pick<DeviceControllers, 'of'>;
}

/**
 * The light of this model in whose own Wi-Fi the app's host is; nothing while it is elsewhere. `isSaid`: the user
 * says so, which counts where the system keeps the name of its Wi-Fi to itself.
 */
export async function lightOfAccessPoint(
  model: DeviceModel,
  { network, manager, controllers }: AccessPointParts,
  isSaid = false,
): Promise<DeviceController | undefined> {
  // In any other network, somebody else's light may have that address, and would get the home's password.
  const wifiName = await network.wifiName();
  if (wifiName !== undefined && !isOwnWifi(wifiName, model)) return undefined;
  if (wifiName === undefined && !isNextToLight(await network.info())) return undefined;
  const address = (await network.gateway()) ?? LIGHT_ADDRESS;
  // If the light has answered a search there, its code is known, not just its model.
  const heard = manager.seen.find(
    ({ model: { identifier }, addresses, reachable }) =>
      identifier === model.identifier && reachable.has('lan') && addresses.get('lan') === address,
  );
  if (heard) return controllers.of(heard);
  if (wifiName === undefined && !isSaid) return undefined;
  const device = createDevice({ code: UNKNOWN_CODE, name: model.name, model });
  runInAction(() => {
    device.addresses.set('lan', address);
    device.reachable.add('lan');
  });
  return controllers.of(device);
}
