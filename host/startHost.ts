import type { RequestListener, Server } from 'node:http';
import { join } from 'node:path';
import type { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import { HostServer } from './HostServer';
import { openPlatform } from './openPlatform';
import { ownCertificate } from './ownCertificate';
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
  /** Writes on while no page is open; whoever closes the host breaks that off. */
  firmware: FirmwareJobs;
  close(): Promise<void>;
}

export async function startHost(options: HostOptions): Promise<RunningHost> {
  const opened = await openPlatform(options);
  try {
    const isLocal = ['127.0.0.1', '::1', 'localhost'].includes(options.address);
    const certificate = isLocal
      ? undefined
      : await ownCertificate(join(options.dataFolder, 'certificate.pem'));
    const server = await HostServer.start({ ...options, certificate, platform: opened.platform });
    const everywhere = ['0.0.0.0', '::'].includes(options.address);
    return {
      url: `http://${everywhere ? '127.0.0.1' : options.address}:${server.port}`,
      port: server.port,
      firmware: opened.platform.firmware,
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
