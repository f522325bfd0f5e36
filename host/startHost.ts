import type { RequestListener, Server } from 'node:http';
import { isIPv6 } from 'node:net';
import { join } from 'node:path';
import type { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import { Entrance } from './Entrance';
import { HostServer } from './HostServer';
import { logProblem } from './logProblem';
import { openPlatform } from './openPlatform';
import { ownCertificate } from './ownCertificate';
import { ownSecret } from './ownSecret';
import type { StoredPhone } from './Phones';
import type { Surroundings } from './Surroundings';

export interface HostOptions {
  dataFolder: string;
  appVersion: string;
  surroundings: Surroundings;
  /** Answers everything that is not for the host itself. */
  page: RequestListener;
  /** Names the version of the page, so that an open one notices when it is outdated. */
  build: string;
  address: string;
  /** 0 takes a free one. */
  port: number;
  server?: Server;
}

export interface RunningHost {
  /** Where a browser on this machine finds the app. */
  url: string;
  port: number;
  /** Ends the address for other machines, if they can reach the app. */
  key: string | undefined;
  /** Phones that have used the app, each with a key that makes another browser this phone: once, within an hour. */
  phones(): Promise<(StoredPhone & { key: string })[]>;
  /** These jobs go on while no page is open. Closing the host breaks them off. */
  firmware: FirmwareJobs;
  close(): Promise<void>;
}

/** Whether these stand for all addresses of the machine. */
export const isEverywhere = (address: string) => ['0.0.0.0', '::'].includes(address);

export async function startHost(options: HostOptions): Promise<RunningHost> {
  const opened = await openPlatform(options);
  try {
    const isLocal = ['127.0.0.1', '::1', 'localhost'].includes(options.address);
    const inside = (name: string) => join(options.dataFolder, name);
    const secret = await ownSecret(inside('entrance.key'), (aside) =>
      logProblem(
        `The app's key was damaged and is now ${aside}. Other phones need the new one, and then find all as it was`,
      ),
    );
    const entrance = new Entrance(secret, opened.phones.stored);
    const server = await HostServer.start({
      ...options,
      certificate: isLocal ? undefined : await ownCertificate(inside('certificate.pem')),
      entrance,
      openPhone: opened.phones.open,
    });
    const key = isLocal ? undefined : entrance.key;
    const name = isIPv6(options.address) ? `[${options.address}]` : options.address;
    const url = isEverywhere(options.address)
      ? `http://127.0.0.1:${server.port}`
      : `http://${name}:${server.port}${key ? `/${key}` : ''}`;
    opened.folder.address = url;
    return {
      url,
      port: server.port,
      key,
      phones: async () =>
        (await opened.phones.list()).map((phone) => ({
          ...phone,
          key: entrance.lendKey(phone.id),
        })),
      firmware: opened.firmware,
      close: async () => {
        await server.close();
        await opened.close();
      },
    };
  } catch (error) {
    await opened.close();
    throw error;
  }
}
