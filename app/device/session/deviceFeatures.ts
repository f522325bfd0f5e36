import { modelSetting } from '../catalogue/DeviceModel';
import type { Device } from '../records/Device';

/** Firmware of one customer, whose controllers all show the same picture. */
const customPicture = { customCode: '200090100811', sceneImageId: 181 };

/** Controllers with this number take commands of a remote control, and come on and go out in their own way. */
const EXTENDED_FEATURE = 1;

export function hasExtendedFeature({ model }: Device): boolean {
  return ((modelSetting(model, 'features') ?? 0) & EXTENDED_FEATURE) !== 0;
}

export function supportsSettingsFlag({ config: { systemInfo } }: Device): boolean {
  if (systemInfo?.customCode === customPicture.customCode) return false;
  return systemInfo?.sceneImageFlag ?? false;
}

/** The number of the picture that stands for what the controller lights. */
export function sceneImageValue({ config: { systemInfo } }: Device): number {
  if (systemInfo?.customCode === customPicture.customCode) return customPicture.sceneImageId;
  return systemInfo?.sceneImageId ?? 0;
}
