import type { OpenPage } from '../shell/pages/OpenPage';
import type { DevicePageProps } from './DevicePageProps';

/** Tells the page of one light from those of others and of groups, which have the same path. */
export function placeOf({ path, properties }: Pick<OpenPage, 'path' | 'properties'>): string {
  const { light }: Partial<DevicePageProps> = properties;
  return `${path} ${light?.controller?.device.code}`;
}
