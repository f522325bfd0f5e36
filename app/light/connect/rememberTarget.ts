import { logError } from '../../base/log';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { showErrorToast } from '../../common/notice/toasts';
import { wordsFor } from '../../common/notice/wordsFor';
import { familyOf } from '../../device/families/familyOf';
import type { Device } from '../../device/records/Device';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { driverExtras } from '../../device/session/sceneLightInfo';
import { messages } from '../../l10n/firstMessages';
import { comesBack } from '../../shell/pages/placeBefore';
import { preference } from '../../shell/preferences';
import { services } from '../../shell/services';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { isSetModel } from '../../store/deviceCode';
import { GroupRepositoryService } from '../../store/GroupRepository';
import { shownTarget } from './shownTarget';

/** Code of the light that the app opens by itself when it starts. */
export const lastConnectedDevice = preference('last_connected_device', 'string');

export const opensLastLight = preference('pref_auto_connect_enabled', 'boolean', true);

/** Code of the light whose page may open with the app. */
export const lightToOpen = (): string | undefined =>
  opensLastLight.get() || comesBack ? lastConnectedDevice.get() : undefined;

/**
 * Stores a light or group that was opened. Nobody waits for that: its page opens while the phone and the account
 * still write. An accessory is stored with the set that it joins.
 */
export function rememberTarget(target: DeviceTarget, isNew: boolean): void {
  if (isNew && !familyOf(shownTarget(target).model).isAccessory) {
    store(target).catch((error: unknown) => {
      logError('rememberTarget', error);
      showErrorToast(wordsFor(error, messages.failedToAddDevice));
    });
  }
  if (target.kind === 'group') return;
  const { code, model } = target.controller.device;
  if (!isSetModel(model.identifier)) lastConnectedDevice.keep(code);
}

async function store(target: DeviceTarget): Promise<void> {
  if (target.kind === 'single') await storeDevice(target.controller.device);
  else await storeGroup(target.group);
}

/** Stores a light. If it is there already, it stays as the user knows it. */
export async function storeDevice(device: Device): Promise<void> {
  const { code, name, model, mac, addresses } = device;
  if (services.get(DeviceRepositoryService).find(code)) return;
  const extras = driverExtras(device);
  const radioAddress = addresses.get('bluetooth') ?? addresses.get('bleMesh');
  await services.get(HomeAccountService).addDevice({
    code,
    name,
    model: model.identifier,
    macAddress: mac,
    ...(radioAddress !== undefined && { uuid: radioAddress }),
    ...(extras && { extras }),
  });
}

/** A set is known by its members. */
async function storeGroup({ uuid, name, model, members }: DeviceGroup): Promise<void> {
  if (services.get(GroupRepositoryService).find(uuid)) return;
  for (const { device } of members) await storeDevice(device);
  await services.get(HomeAccountService).saveGroup({
    uuid,
    name,
    model: model.identifier,
    deviceCodes: members.map(({ device }) => device.code),
  });
}
