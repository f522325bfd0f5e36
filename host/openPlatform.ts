import { release, type } from 'node:os';
import { join } from 'node:path';
import { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import { claimFolder } from './claimFolder';
import { DatabaseFolder } from './DatabaseFolder';
import { FileStore } from './FileStore';
import { HostKeyStore } from './HostKeyStore';
import type { HostPlatform } from './HostPlatform';
import { readSettings } from './HostSettings';
import { HttpClient } from './HttpClient';
import { logProblem } from './logProblem';
import { PreferencesFile } from './PreferencesFile';
import type { Surroundings } from './Surroundings';

export interface PlatformOptions {
  dataFolder: string;
  appVersion: string;
  surroundings: Surroundings;
}

export interface OpenPlatform {
  platform: HostPlatform;
  close(): Promise<void>;
}

/** Opens the data folder, and with it everything that a page asks of its host. */
export async function openPlatform(options: PlatformOptions): Promise<OpenPlatform> {
  const { appVersion, surroundings } = options;
  const inside = (name: string) => join(options.dataFolder, name);
  const releaseFolder = await claimFolder(options.dataFolder);
  const problems: string[] = [];
  const tellProblem = (text: string) => {
    problems.push(text);
    logProblem('Starting', text);
  };

  const own = await readSettings(inside('settings.json'), tellProblem);
  const settings = { ...surroundings.settings, ...own.settings };
  const databases = new DatabaseFolder(inside('databases'));
  await databases.putBrokenAside(tellProblem);
  const platform: HostPlatform = {
    network: surroundings.network,
    bluetooth: surroundings.bluetooth,
    firmware: new FirmwareJobs(surroundings.bluetooth, {
      ...surroundings.loaderKeys,
      ...own.loaderKeys,
    }),
    http: new HttpClient(settings.cloudAddress),
    databases,
    files: new FileStore(inside('files')),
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
  return {
    platform,
    close: async () => {
      databases.close();
      await releaseFolder();
    },
  };
}

/** Grows with the version: 1.2.3 is build 10203. */
function buildNumberOf(version: string): number {
  return version.split('.').reduce((number, part) => number * 100 + Number.parseInt(part, 10), 0);
}
