/*
 * Runs a paced socket on a fake clock and checks when each packet leaves. A subclass notes the
 * first byte of each packet with the milliseconds since its creation, instead of sending anything.
 * The tests start their sends, move the clock on and compare that list with the expected moments.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PacedUdpSocket } from './PacedUdpSocket';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

class NotingSocket extends PacedUdpSocket {
  readonly sent: [packet: number | undefined, atMs: number][] = [];
  readonly #startedAt = performance.now();

  protected async transmit([first]: Uint8Array): Promise<void> {
    this.sent.push([first, performance.now() - this.#startedAt]);
  }

  /**
   * An end of the socket would show up in the list as an entry without a packet, and fail the
   * comparison.
   */
  protected release(): void {
    this.sent.push([undefined, 0]);
  }
}

test('commands that come early keep their distance; what needs none goes through', async () => {
  const socket = new NotingSocket();
  const send = (pauseMs: number | undefined, ...packets: number[]) =>
    socket.send(
      packets.map((packet) => Uint8Array.of(packet)),
      '10.0.0.9',
      1,
      pauseMs,
    );

  const first = send(80, 1, 2);
  await vi.advanceTimersByTimeAsync(80);
  await first;
  await vi.advanceTimersByTimeAsync(65);
  // It is 145 now and packet 2 left at 80, so 3 waits another 80 + 80 - 145 = 15 ms, while 4 has
  // no pause and skips the queue.
  void send(80, 3);
  void send(undefined, 4);
  await vi.advanceTimersByTimeAsync(100);
  void send(15, 5);
  await vi.advanceTimersByTimeAsync(500);
  expect(socket.sent).toEqual([
    [1, 0],
    [2, 80],
    [4, 145],
    [3, 160],
    [5, 245],
  ]);
});

test('what waits gives way to what is newer, and leaves at the moment that was meant for it', async () => {
  const socket = new NotingSocket();
  const send = (packet: number, topic: string) =>
    socket.send([Uint8Array.of(packet)], '10.0.0.9', 1, 80, topic);
  const ended: number[] = [];
  // Packet 1 leaves at once, so 2 is the one that waits as "color"; 4 takes over its place, ahead
  // of 3.
  for (const [packet, topic] of [1, 2, 3, 4].map(
    (n) => [n, n === 3 ? 'speed' : 'color'] as const,
  )) {
    void send(packet, topic).then(() => ended.push(packet));
  }
  await vi.advanceTimersByTimeAsync(300);
  expect(socket.sent).toEqual([
    [1, 0],
    [4, 80],
    [3, 160],
  ]);
  // Sends 2 and 4 share one promise that resolves before that of 3, hence the sorting.
  expect(ended.toSorted()).toEqual([1, 2, 3, 4]);
});
