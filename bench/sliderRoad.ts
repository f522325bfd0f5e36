import { fork } from 'node:child_process';
import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { changeToPacket } from './changeToPacket';
import type { Measurement } from './Figure';

interface Controller {
  port: string;
  microseconds: number[];
  unplug(): void;
}

/** Notes how old each packet is when it arrives. */
async function plugIn(): Promise<Controller> {
  const microseconds: number[] = [];
  const socket = createSocket('udp4');
  socket.on('message', (packet) => {
    microseconds.push(Number(process.hrtime.bigint() - packet.readBigUInt64BE()) / 1000);
  });
  socket.bind(0, '127.0.0.1');
  await once(socket, 'listening');
  return { port: String(socket.address().port), microseconds, unplug: () => socket.close() };
}

function median(values: number[]): number {
  return values.sort((one, other) => one - other)[values.length >> 1] ?? Number.NaN;
}

/**
 * From a slider's change to the controller, against the least that such a road can cost. Page, host
 * and controller are processes of their own, so that none waits for another's work.
 */
export const measureSliderRoad: Measurement = async () => {
  const overHost = await plugIn();
  const overRelay = await plugIn();
  const dataFolder = await mkdtemp(join(tmpdir(), 'lights-bench-'));
  const host = fork(join(import.meta.dirname, 'sliderHost.js'), [dataFolder, overRelay.port]);
  const [addresses] = await once(host, 'message');
  const page = fork(join(import.meta.dirname, 'sliderPage.js'), [...addresses, overHost.port]);
  await once(page, 'exit');
  host.kill();
  await once(host, 'exit');
  overHost.unplug();
  overRelay.unplug();
  await rm(dataFolder, { recursive: true });

  const own = (await changeToPacket()) + median(overHost.microseconds);
  const least = median(overRelay.microseconds);
  return [
    {
      what: "a slider's change until it reaches the controller, against a bare relay",
      value: `${(own / least).toFixed(2)} × (${own.toFixed(0)} µs)`,
      aim: 'at most 1.5 ×',
    },
  ];
};
