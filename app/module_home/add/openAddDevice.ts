import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { AddDevicePageProps } from './AddDevicePage';

export const addDevicePath = '/home/device/add';
export const categoriesPath = '/deviceCategories';
export const modelSearchPath = '/deviceCategories/search';

/** Gives the light that was connected when the page was opened to choose one. */
export function openAddDevice(props: AddDevicePageProps = {}): Promise<DeviceTarget | undefined> {
  return services.get(NavigatorService).push<DeviceTarget>(addDevicePath, { ...props });
}
