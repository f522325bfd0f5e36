import { expect } from 'vitest';
import type { DeviceOperations } from '../app/device/operations/DeviceOperations';
import type { LightPlace } from '../app/device/operations/LightPlace';
import { home, soon } from '../app/device/session/sessionFixture';
import type { VirtualController } from './controllers/VirtualController';

/** Has the app choose the key 5A for each packet, and 59 wherever any byte will do. */
export const CHANCE = 89.5 / 255;

/** A Wednesday; connecting takes a moment, so that dots stand for the seconds. */
export const NOW = new Date(2026, 0, 7, 12, 30, 15);

export const hexOf = (packet: Uint8Array) =>
  Array.from(packet, (byte) => byte.toString(16).padStart(2, '0').toUpperCase()).join(' ');

/** Finds a packet in what `packetsOf` gives; dots stand for any digits. */
export const thePacket = (bytes: string) => expect.stringMatching(`^${bytes}(:|$)`);

/**
 * All that a light has heard and said after it was connected and `act` was done. Behind the bytes stands
 * the command for which the light took them: whoever sees a test fail sees what was sent instead.
 */
export async function packetsOf(
  virtual: VirtualController,
  way: 'lan' | 'bluetooth',
  act: (light: DeviceOperations) => Promise<unknown>,
  at?: LightPlace,
): Promise<string[]> {
  const packets: { bytes: string; understood: number }[] = [];
  virtual.loses = (bytes) => {
    packets.push({ bytes: hexOf(bytes), understood: virtual.received.length });
    return false;
  };
  const controller = await home().find(virtual, { over: [way] });
  await soon(controller.connect());
  await soon(act(at ? controller.at(at) : controller.operations));
  expect(virtual.misunderstood).toEqual([]);
  return packets.map(({ bytes, understood }, index) => {
    const commands = virtual.received.slice(understood, packets[index + 1]?.understood);
    return [bytes, ...commands.map(({ command }) => command)].join(': ');
  });
}
