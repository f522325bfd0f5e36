import { readFile } from 'node:fs/promises';
import { isSecureAddress } from '../app/cloud/isSecureAddress';
import type { LoaderKeys } from '../app/device/link/firmware/LoaderKeys';
import type { Settings } from '../app/platform/Settings';
import type { TellProblem } from './logProblem';
import { keepFromOthers } from './writeWhole';

export interface HostSettings {
  /** What the page may know of them. */
  settings: Settings;
  /** Never leave the host; messages are signed with them by name. */
  signingKeys: Readonly<Record<string, string>>;
  /** Without them, controllers take no firmware over the radio. They never leave the host either. */
  loaderKeys: LoaderKeys;
}

/**
 * What the owner of this installation has set, for example
 * `{ "settings": { "cloudAddress": "..." }, "signingKeys": { "cloud": "..." } }`.
 */
export async function readSettings(path: string, tellProblem: TellProblem): Promise<HostSettings> {
  try {
    // The mark that some editors put in front is no part of the text.
    const text = new TextDecoder().decode(await readFile(path));
    await keepFromOthers(path);
    const stored: unknown = JSON.parse(text);
    const { settings, signingKeys, loaderKeys } = Object(stored) as Record<string, unknown>;
    const { cloudAddress, ...others } = texts(settings);
    const hasCloud = cloudAddress !== undefined && isSecureAddress(cloudAddress);
    if (cloudAddress && !hasCloud) {
      tellProblem(`The cloud is left out: its address in ${path} has to begin with https://`);
    }
    return {
      settings: { ...others, ...(hasCloud && { cloudAddress }) },
      signingKeys: texts(signingKeys),
      loaderKeys: texts(loaderKeys),
    };
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') {
      tellProblem(`The settings in ${path} could not be read and are left out`, error);
    }
    return { settings: {}, signingKeys: {}, loaderKeys: {} };
  }
}

function texts(values: unknown): Record<string, string> {
  const entries = Object.entries(Object(values)).map(([name, value]) => [name, String(value)]);
  return Object.fromEntries(entries);
}
