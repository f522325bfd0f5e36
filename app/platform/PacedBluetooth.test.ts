/*
 * Checks how PacedBluetooth spaces, orders, retries and drops packets, with a subclass that notes
 * each attempt instead of using a radio. A test queues letters with `give`, which goes through the
 * inherited `write` and comes back to `transmit`. Time is faked, so nothing that needs a timer
 * moves on until a test advances the clock, and the noted milliseconds are exact.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pause } from '../base/waiting';
import { PacedBluetooth } from './PacedBluetooth';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

class NotingRadio extends PacedBluetooth {
  readonly sent: [packet: string, atMs: number][] = [];
  /** Takes its time over a packet, or fails. */
  send: (packet: string) => Promise<unknown> = async () => undefined;
  readonly #startedAt = performance.now();

  constructor(...devices: string[]) {
    super();
    // Without this, `write` would reject with "not connected".
    for (const device of devices) this.setConnected(device, true);
  }

  setConnected(deviceId: string, connected: boolean): void {
    this.connectionStates.emit({ deviceId, connected });
  }

  /** One packet for each letter, and the time at which the last has left. */
  async give(device: string, letters: string, pauseMs?: number): Promise<number> {
    const packets = [...letters].map((letter) => new TextEncoder().encode(letter));
    await this.write(device, 'service', 'characteristic', packets, pauseMs);
    return performance.now() - this.#startedAt;
  }

  protected async transmit(
    device: string,
    _: string,
    __: string,
    packet: Uint8Array,
    waitForResponse: boolean,
  ): Promise<void> {
    const text = device + new TextDecoder().decode(packet) + (waitForResponse ? '!' : '');
    // Noted before the outcome is known, so failed attempts count as well.
    this.sent.push([text, performance.now() - this.#startedAt]);
    await this.send(text);
  }
}

test('packets keep their distance and their order; what is answered waits for the answer alone', async () => {
  const radio = new NotingRadio('1', '2');
  radio.send = (packet) => pause(packet.startsWith('2') ? 300 : 10);
  const all = [radio.give('1', 'abc', 80), radio.give('1', 'd', 80), radio.give('1', 'ef')];
  // A light that takes long holds up no other one.
  void radio.give('2', 'ab', 80);
  await vi.advanceTimersByTimeAsync(600);
  expect(await Promise.all(all)).toEqual([190, 280, 300]);
  // The pause runs from the end of a packet: 1a takes 10 ms, so 1b leaves at 10 + 80 = 90. Without
  // a pause, 1e leaves at 280, as soon as 1d is done.
  expect(radio.sent).toEqual([
    ['1a', 0],
    ['2a', 0],
    ['1b', 90],
    ['1c', 180],
    ['1d', 270],
    ['1e!', 280],
    ['1f!', 290],
    ['2b', 380],
  ]);
});

test('a packet that does not leave is tried once more, and the rest never goes without it', async () => {
  const radio = new NotingRadio('1');
  let failures = 1;
  radio.send = async (packet) => {
    if (packet === '1b' && failures-- > 0) throw new Error('no');
  };
  void radio.give('1', 'abc', 80);
  await vi.advanceTimersByTimeAsync(1000);
  failures = 2;
  // The expectation is attached before the clock moves, so that the rejection finds a handler.
  const failed = expect(radio.give('1', 'abc', 80)).rejects.toThrow('no');
  await vi.advanceTimersByTimeAsync(1000);
  await failed;
  radio.send = (packet) => (packet === '1x' ? new Promise(() => undefined) : pause(0));
  const stuck = expect(radio.give('1', 'x', 80)).rejects.toThrow('Timeout');
  await vi.advanceTimersByTimeAsync(2000);
  await stuck;
  // First abbc, with b repeated; then abb, as b fails twice and c is held back; then x twice, each
  // without an end.
  expect(radio.sent.map(([packet]) => packet.slice(1)).join('')).toBe('abbcabbxx');
});

test('what is left for a link that has ended does not go over the next one', async () => {
  const radio = new NotingRadio('1');
  const broken = expect(radio.give('1', 'abc', 80)).rejects.toThrow('not connected');
  const waiting = expect(radio.give('1', 'd', 80)).rejects.toThrow('not connected');
  await vi.advanceTimersByTimeAsync(100);
  radio.setConnected('1', false);
  await expect(radio.give('1', 'e')).rejects.toThrow('not connected');
  radio.setConnected('1', true);
  // The clock stands at 100 here, 20 ms after 1b: f leaves without the rest of the old link's
  // pause, or this would never resolve.
  await radio.give('1', 'f', 80);
  await vi.advanceTimersByTimeAsync(1000);
  await Promise.all([broken, waiting]);
  expect(radio.sent.map(([packet]) => packet)).toEqual(['1a', '1b', '1f']);
});
