import { release, type } from 'node:os';
import { join } from 'node:path';
import { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import { type ClaimedFolder, claimFolder } from './claimFolder';
import { DatabaseFolder } from './DatabaseFolder';
import { FileStore } from './FileStore';
import { HostKeyStore } from './HostKeyStore';
import type { HostPlatform } from './HostPlatform';
import { readSettings } from './HostSettings';
import { HttpClient } from './HttpClient';
import { logProblem, type TellProblem } from './logProblem';
import { PreferencesFile } from './PreferencesFile';
import type { Surroundings } from './Surroundings';
import { removeUnfinished, whenWritten } from './writeWhole';

export interface PlatformOptions {
  dataFolder: string;
  appVersion: string;
  surroundings: Surroundings;
}

export interface OpenPlatform {
  platform: HostPlatform;
  folder: ClaimedFolder;
  close(): Promise<void>;
}

/** Opens the data folder, and with it everything that a page asks of its host. */
export async function openPlatform(options: PlatformOptions): Promise<OpenPlatform> {
  const folder = await claimFolder(options.dataFolder);
  const databases = new DatabaseFolder(join(options.dataFolder, 'databases'));
  const files = new FileStore(join(options.dataFolder, 'files'));
  const close = async () => {
    databases.close();
    await files.settled();
    await whenWritten(options.dataFolder);
    await folder.release();
  };
  try {
    return { platform: await openParts(options, databases, files), folder, close };
  } catch (error) {
    await close();
    throw error;
  }
}

async function openParts(
  { dataFolder, appVersion, surroundings }: PlatformOptions,
  databases: DatabaseFolder,
  files: FileStore,
): Promise<HostPlatform> {
  const inside = (name: string) => join(dataFolder, name);
  const problems: string[] = [];
  const tellProblem: TellProblem = (text, reason) => {
    problems.push(`${text}.`);
    logProblem(text, reason);
  };

  const own = await readSettings(inside('settings.json'), tellProblem);
  const settings = { ...surroundings.settings, ...own.settings };
  await removeUnfinished(dataFolder);
  await databases.putBrokenAside(tellProblem);
  return {
    network: surroundings.network,
    bluetooth: surroundings.bluetooth,
    firmware: new FirmwareJobs(surroundings.bluetooth, {
      ...surroundings.loaderKeys,
      ...own.loaderKeys,
    }),
    http: new HttpClient(settings.cloudAddress),
    databases,
    files,
    keyStore: await HostKeyStore.open(inside('installation.key'), {
      ...surroundings.signingKeys,
      ...own.signingKeys,
    }),
    preferences: await PreferencesFile.open(inside('preferences.json'), tellProblem),
    phone: {
      appVersion,
      buildNumber: buildNumberOf(appVersion),
      systemName: type(),
      systemVersion: release(),
    },
    settings,
    problems,
  };
}

/** Grows with the version: 1.2.3 is build 10203. */
function buildNumberOf(version: string): number {
  return version.split('.').reduce((number, part) => number * 100 + Number.parseInt(part, 10), 0);
}
