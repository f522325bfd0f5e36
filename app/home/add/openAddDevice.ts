import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { AddDevicePageProps } from './AddDevicePage';

export const ADD_DEVICE_PATH = '/home/device/add';
export const CATEGORIES_PATH = '/deviceCategories';
export const MODEL_SEARCH_PATH = '/deviceCategories/search';

/** Gives the light that was connected when the page was opened to choose one. */
export function openAddDevice(props: AddDevicePageProps = {}): Promise<DeviceTarget | undefined> {
  return services.get(NavigatorService).push<DeviceTarget>(ADD_DEVICE_PATH, { ...props });
}
