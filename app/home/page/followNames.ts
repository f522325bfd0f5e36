import type { Unsubscribe } from '../../base/events';
import { logError } from '../../base/log';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import type { DeviceScanner, ScanKind } from '../../device/discovery/DeviceScanner';
import type { DeviceRepository } from '../../store/DeviceRepository';

/** What controllers call themselves while they take new firmware, or when nobody can read it. */
const noNames: readonly string[] = ['', 'TAV-OTA', 'Unknown'];

/** Beside a controller's other data, an advertisement has room for at least so many bytes of its name. */
const ADVERTISED_BYTES = 8;

export interface NameSources {
  scanner: DeviceScanner;
  manager: DeviceManager;
  deviceRepository: DeviceRepository;
}

/**
 * Takes over the name that a light has been given elsewhere, on another phone for example. Only
 * news count: right after a renaming here, the old name is still heard for a while. What was merely heard
 * may be cut, and is nothing to tell the account.
 */
export function followNames({ scanner, manager, deviceRepository }: NameSources): Unsubscribe {
  const heard: Record<ScanKind, Map<string, string>> = { ble: new Map(), wifi: new Map() };
  return scanner.onResult(({ kind, sightings }) => {
    for (const { code, name } of sightings) {
      if (noNames.includes(name) || heard[kind].get(code) === name) continue;
      heard[kind].set(code, name);
      const stored = deviceRepository.find(code);
      if (!stored || stored.name === name) continue;
      if (kind === 'ble' && isBeginning(name, stored.name)) continue;
      if (manager.find(code)?.model.features.includes('disableAdvertisedNameChange')) continue;
      deviceRepository.update(code, { name }).catch((error) => logError('followNames', error));
    }
  });
}

/** Whether that is all of the name that has room in an advertisement. */
function isBeginning(heard: string, name: string): boolean {
  if (!name.startsWith(heard)) return false;
  const [next = ''] = name.slice(heard.length);
  return new TextEncoder().encode(heard + next).length > ADVERTISED_BYTES;
}
