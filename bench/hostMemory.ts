/*
 * Starts a host with 200 lights in a process of its own, lets a client that connects like a page
 * find them all, and then asks the host how much memory it holds. Both processes talk through
 * messages: the first one from the host is its address, the second one the number of bytes.
 */
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { when } from 'mobx';
import { discoveryOn } from '../app/device/discovery/discoveryFixture';
import { connectLikePage } from '../tests/hostClient';
import type { Measurement } from './Figure';
import { startBeside } from './startBeside';

const CONTROLLERS = 200;

/** What the host holds after a page has found every controller of a large house. */
export const measureHostMemory: Measurement = async () => {
  const dataFolder = await mkdtemp(join(tmpdir(), 'lights-bench-'));
  const host = startBeside('largeHome', dataFolder, String(CONTROLLERS));
  const [url] = await once(host, 'message');
  const { link, ready } = connectLikePage(url);
  const { scanner, manager } = discoveryOn((await ready).platform.network);
  const scan = scanner.startScan('bench');
  await when(() => manager.seen.length === CONTROLLERS);
  // Asked while the scan and the link are still open, so what the host keeps for them is included.
  host.send('memory');
  const [bytes] = await once(host, 'message');
  scan.stop();
  manager.dispose();
  link.close();
  host.kill();
  // The folder is removed only after the host has ended and can't write to it any more.
  await once(host, 'exit');
  await rm(dataFolder, { recursive: true });
  return [
    {
      what: `memory of a host with ${CONTROLLERS} controllers`,
      value: `${Math.round(bytes / 1e6)} MB`,
      aim: 'under 150 MB',
    },
  ];
};
