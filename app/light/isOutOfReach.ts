import type { DeviceModel } from '../device/catalogue/DeviceModel';

/** Some lights are only reached over a mesh network, which the app can't use yet. */
export function isOutOfReach({ connection }: DeviceModel): boolean {
  return connection.every((kind) => kind === 'bleMesh');
}
