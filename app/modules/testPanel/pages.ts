import type { DevicePageProps } from '../../light/DevicePageProps';
import { page } from '../../shell/pages/page';

/** For those who test controllers: every value of a light as it is. */
export const testPanel = page<DevicePageProps>('/test');
