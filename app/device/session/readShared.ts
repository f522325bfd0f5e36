import type { DeviceController } from './DeviceController';

/** Another phone may change the light at any time. */
export const isShared = (
  controller: DeviceController | undefined,
): controller is DeviceController =>
  controller !== undefined && !controller.device.linkFacts?.isExclusive;

/** Before a list of the light is changed as a whole: another phone may have added something to it. */
export async function readShared(controller: DeviceController | undefined): Promise<void> {
  if (isShared(controller)) await controller.readConfiguration();
}
