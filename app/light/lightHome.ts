import type { DeviceModel } from '../device/catalogue/DeviceModel';
import type { Page } from '../shell/pages/page';
import { serviceKey } from '../shell/services';
import type { DevicePageProps } from './DevicePageProps';

/** The page on which people use the lights of a family. */
export type LightHome = Page<DevicePageProps>;

/** Gives that page for a model, or nothing when its family has none yet. */
export const LightHomeService =
  serviceKey<(model: DeviceModel) => LightHome | undefined>('LightHome');
