import { logError } from '../../base/log';
import type { HomeAccount } from '../../cloud/HomeAccount';
import type { DeviceRepository } from '../../store/DeviceRepository';
import type { DeviceManager } from './DeviceManager';
import type { DeviceScanner, ScanKind } from './DeviceScanner';

/** In the place of a name that nobody can read. */
const noNames: readonly string[] = ['', 'Unknown'];

/** Beside a controller's other data, an advertisement has room for at least so many bytes of its name. */
const ADVERTISED_BYTES = 8;

export interface NameSources {
  scanner: DeviceScanner;
  manager: DeviceManager;
  deviceRepository: DeviceRepository;
  account: Pick<HomeAccount, 'renameDevice'>;
}

/**
 * Takes over the name that a light has been given elsewhere, on another phone for example. Only
 * news count: right after a renaming here, the old name is still heard for a while.
 *
 * The account is told of a light that changes its name while this phone listens: whoever did that may have
 * no account, or may have lost the light's answer. The first name that is heard may be an old one, and a long
 * one may be cut.
 */
export function followNames({ scanner, manager, deviceRepository, account }: NameSources): void {
  const heard: Record<ScanKind, Map<string, string>> = { ble: new Map(), wifi: new Map() };
  scanner.onResult(({ kind, sightings }) => {
    for (const { code, name, heldBy } of sightings) {
      // What the light told everyone before another phone took it is old: that phone may just have renamed it.
      if (heldBy) continue;
      const before = heard[kind].get(code);
      if (noNames.includes(name) || before === name) continue;
      heard[kind].set(code, name);
      const stored = deviceRepository.find(code);
      if (!stored || stored.name === name) continue;
      if (kind === 'ble' && isBeginning(name, stored.name)) continue;
      if (manager.find(code)?.model.features.includes('disableAdvertisedNameChange')) continue;
      const isSure = before !== undefined && (kind === 'wifi' || bytesOf(name) < ADVERTISED_BYTES);
      const taken = isSure
        ? account.renameDevice(code, name)
        : deviceRepository.update(code, { name });
      taken.catch((error) => logError('followNames', `update local name failure: ${error}`));
    }
  });
}

/** Whether that is all of the name that has room in an advertisement. */
function isBeginning(heard: string, name: string): boolean {
  if (!name.startsWith(heard)) return false;
  const [next = ''] = name.slice(heard.length);
  return bytesOf(heard + next) > ADVERTISED_BYTES;
}

const bytesOf = (name: string) => new TextEncoder().encode(name).length;
