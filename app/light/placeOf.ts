import type { OpenPage } from '../shell/pages/OpenPage';
import type { DevicePageProps } from './DevicePageProps';

/** Tells the page of one light or group from those of others, which have the same path. */
export function placeOf({ path, properties }: Pick<OpenPage, 'path' | 'properties'>): string {
  const { light }: Partial<DevicePageProps> = properties;
  const { target } = light ?? {};
  const id = target?.kind === 'group' ? target.group.uuid : target?.controller.device.code;
  return `${path} ${id}`;
}
