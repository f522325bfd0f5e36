/*
 * Claims the data folder and builds on it the parts that all phones of a host share, then hands
 * them to `Phones`, which opens the single ones. The claim comes before anything in the folder is
 * read or changed, and is given back if a later step fails. Problems found on the way don't stop
 * the start: they are gathered in one list that goes along with the shared parts.
 */
import { join } from 'node:path';
import { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import { type ClaimedFolder, claimFolder } from './claimFolder';
import { readSettings } from './HostSettings';
import { HttpClient } from './HttpClient';
import { LightNews } from './LightNews';
import { logProblem, type TellProblem } from './logProblem';
import { Phones, setEarlierAside } from './Phones';
import { PreferencesFile } from './PreferencesFile';
import { SharedRadio } from './radio/SharedRadio';
import { SharedLocks } from './SharedLocks';
import { SharedNetwork } from './SharedNetwork';
import type { Surroundings } from './Surroundings';
import { removeUnfinished, whenWritten } from './writeWhole';

export interface PlatformOptions {
  dataFolder: string;
  appVersion: string;
  surroundings: Surroundings;
}

export interface OpenPlatform {
  phones: Phones;
  firmware: FirmwareJobs;
  /**
   * Its `address` is told to other hosts that are refused the folder.
   */
  folder: ClaimedFolder;
  /** All phones have to be closed. */
  close(): Promise<void>;
}

/** Opens the data folder, and with it everything that pages ask of their host. */
export async function openPlatform(options: PlatformOptions): Promise<OpenPlatform> {
  const folder = await claimFolder(options.dataFolder);
  const close = async () => {
    // Goes first, or another host could take the folder while this one still writes.
    await whenWritten(options.dataFolder);
    await folder.release();
  };
  try {
    return { ...(await openParts(options)), folder, close };
  } catch (error) {
    // Otherwise the socket would go on answering, and a new try would find the folder in use.
    await close();
    throw error;
  }
}

async function openParts({ dataFolder, appVersion, surroundings }: PlatformOptions) {
  const inside = (name: string) => join(dataFolder, name);
  const problems: string[] = [];
  const tellProblem: TellProblem = (text, reason) => {
    problems.push(`${text}.`);
    logProblem(text, reason);
  };

  const own = await readSettings(inside('settings.json'), tellProblem);
  // The owner's file comes last and wins, name by name.
  const settings = { ...surroundings.settings, ...own.settings };
  // Only after the claim, when no other host can be in the middle of a write.
  await removeUnfinished(dataFolder);
  await setEarlierAside(dataFolder, inside('phones'));
  const radio = new SharedRadio(surroundings.bluetooth);
  const firmware = new FirmwareJobs(radio.join({ holder: 'firmware', isAwake: async () => true }), {
    ...surroundings.loaderKeys,
    ...own.loaderKeys,
  });
  // Set afterwards, as each of the two needs the other.
  radio.isUpdating = (deviceId) => firmware.isWritingTo(deviceId);
  const notes = await PreferencesFile.open(inside('lentLights.json'), tellProblem);
  const shared = {
    network: new SharedNetwork(surroundings.network),
    radio,
    news: new LightNews(),
    locks: new SharedLocks(notes, await notes.load()),
    firmware,
    http: new HttpClient(settings.cloudAddress),
    phone: {
      appVersion,
      buildNumber: buildNumberOf(appVersion),
    },
    settings,
    problems,
  };
  // Kept out of `shared`, so that they don't reach pages with the rest.
  const signingKeys = { ...surroundings.signingKeys, ...own.signingKeys };
  return { phones: new Phones(inside('phones'), shared, signingKeys), firmware };
}

/** Grows with the version: 1.2.3 is build 10203. */
function buildNumberOf(version: string): number {
  // Each part has two digits, so those after the first have to stay below 100.
  return version.split('.').reduce((number, part) => number * 100 + Number.parseInt(part, 10), 0);
}
