import type { DeviceCategory } from '../../../device/catalogue/DeviceModel';
import { messages, type TextKey } from '../../../l10n/messages';

/** Categories that came with the app have names in every language. */
const names: Readonly<Record<number, TextKey>> = {
  1: 'btController',
  2: 'wifiController',
  3: 'ledKit',
};

export function categoryName({ id, name }: DeviceCategory): string {
  const key = names[id];
  return key ? messages[key] : name;
}
