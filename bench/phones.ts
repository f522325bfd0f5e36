/*
 * Opens up to eight simulated phones on one host and measures the host's memory and the time of a
 * poll to a light and back. The same first phone is timed alone, among four, and beside a process
 * that floods the host, so the later times can be divided by the first. Host and flooder are
 * processes of their own, which answer by messages. The order matters: memory is asked for while
 * all eight phones are open, and four of them leave before the flooder comes.
 */
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { when } from 'mobx';
import { discoveryOn } from '../app/device/discovery/discoveryFixture';
import { poll } from '../app/device/discovery/pollPackets';
import { COMMAND_PORT, DISCOVERY_PORT } from '../app/device/protocol';
import type { Network } from '../app/platform/Network';
import { LocalStore } from '../app/store/LocalStore';
import { deviceTable } from '../app/store/tables/devices';
import { connectLikePage, newPass } from '../tests/hostClient';
import type { Measurement } from './Figure';
import { startBeside } from './startBeside';

const PHONES = 8;
const LIGHTS = 50;
const STEPS = 200;
const HEARTBEAT_MS = 1000;

/** What a host holds for a house full of phones, and whether one of them is slower for the others. */
export const measurePhones: Measurement = async () => {
  const dataFolder = await mkdtemp(join(tmpdir(), 'lights-bench-'));
  const host = startBeside('largeHome', dataFolder, String(LIGHTS));
  const [url] = await once(host, 'message');
  const phones = [await openPhone(url)];
  const [first] = phones;
  const address = first?.addresses[0] ?? '';
  if (!first) throw new Error('No phone');
  const alone = await stepTime(first.network, address);
  while (phones.length < 4) phones.push(await openPhone(url));
  const withOthers = await stepTime(first.network, address);
  while (phones.length < PHONES) phones.push(await openPhone(url));
  host.send('memory');
  const [bytes] = await once(host, 'message');
  // The host serves no more at once, and the next one needs a place.
  for (const { close } of phones.splice(4)) close();
  const mad = startBeside('floodingPhone', url, address);
  await once(mad, 'message');
  await pause(1000);
  const withMadOne = await stepTime(first.network, address);
  // Each process is awaited after its kill, so that the flooder is gone before the phones close,
  // and the host before its data folder is removed.
  mad.kill();
  await once(mad, 'exit');
  for (const { close } of phones) close();
  host.kill();
  await once(host, 'exit');
  await rm(dataFolder, { recursive: true });
  return [
    {
      what: `memory of a host with ${PHONES} phones that have ${LIGHTS} lights each`,
      value: `${Math.round(bytes / 1e6)} MB`,
      aim: 'under 150 MB',
    },
    {
      what: 'to a light and back by the host, with three other phones open, against one alone',
      value: `${(withOthers / alone).toFixed(2)} × ${alone.toFixed(2)} ms`,
      aim: 'at most 1.2 ×',
    },
    {
      what: 'the same beside a phone that sends without end',
      value: `${(withMadOne / alone).toFixed(2)} ×`,
      aim: 'at most 2 ×',
    },
  ];
};

/** Has found all lights, and a conversation with each. */
async function openPhone(url: string) {
  const { link, ready } = connectLikePage(url, undefined, await newPass(url));
  const { network, databases } = (await ready).platform;
  await new LocalStore(databases).table(deviceTable).list();
  const { scanner, manager } = discoveryOn(network);
  scanner.startScan('bench');
  // Waits for exactly this number, without a time limit: a light that isn't found keeps the
  // measurement waiting.
  await when(() => manager.seen.length === LIGHTS);
  const addresses = manager.seen.map((light) => light.addresses.get('lan') ?? '');
  // One socket for each light, polling once a second. Eight phones with 50 lights thus make 400
  // polls a second through the host.
  for (const address of addresses) {
    const socket = await network.openUdp();
    await socket.repeat(poll, address, COMMAND_PORT, HEARTBEAT_MS);
  }
  return {
    network,
    addresses,
    close() {
      manager.dispose();
      link.close();
    },
  };
}

/** The middle one of many. */
async function stepTime(network: Network, address: string): Promise<number> {
  const socket = await network.openUdp();
  let hear: () => void = () => undefined;
  // Registered once for all steps; `hear` is replaced in each, so a datagram ends the step that is
  // under way.
  socket.onDatagram(() => hear());
  const times: number[] = [];
  while (times.length < STEPS) {
    // The promise exists before the poll is sent, so no answer can come too early to be heard.
    // Only one poll is under way at a time, and one without an answer would hold up the loop.
    const heard = new Promise<void>((resolve) => {
      hear = resolve;
    });
    const startedAt = performance.now();
    await socket.send([poll], address, DISCOVERY_PORT);
    await heard;
    times.push(performance.now() - startedAt);
    // Lies outside the measured time.
    await pause(5);
  }
  await socket.close();
  // Index 100 of 200 sorted times. `STEPS` has to stay even, or the index would be a fraction and
  // the result NaN.
  return times.toSorted((one, other) => one - other)[STEPS / 2] ?? Number.NaN;
}
