import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';

/**
 * Whether lights are found by the radio and the Wi-Fi of the phone in the hand. Those are nearly always the ones
 * of a computer at home: where the app's host runs, and seldom is that a phone.
 */
export function searchesFromPhone(): boolean {
  const { address, systemName } = services.get(PlatformService).phone;
  return address === undefined && ['Android', 'iOS'].includes(systemName);
}
