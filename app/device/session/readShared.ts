import type { DeviceController } from './DeviceController';

/** Before a list of the light is changed as a whole: another phone may have added something to it. */
export async function readShared(controller: DeviceController | undefined): Promise<void> {
  if (!controller?.device.linkFacts?.isExclusive) await controller?.readConfiguration();
}
