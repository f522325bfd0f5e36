/*
 * Drives a HostLink with fake timers, a stubbed token request and sockets that are plain objects,
 * to check how long it waits before it opens the next socket.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HostLink, type HostLinkEvents } from './HostLink';
import { ALIVE_EVERY_MS } from './protocol';
import { toWire } from './wire';

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async () => Response.json({ token: 'a', build: 'b' }));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a phone that wakes has its host again at once, but one that is turned away takes its time', async () => {
  const sockets: WebSocket[] = [];
  const link = new HostLink(
    {
      origin: 'http://home',
      openSocket: () => {
        const socket = { close: () => undefined } as WebSocket;
        sockets.push(socket);
        return socket;
      },
      reload: () => undefined,
    },
    {
      connected: () => undefined,
      // Whoever loses a light by it has to know that the light isn't to blame.
      lost: () => expect(link.state).toBe('reconnecting'),
    } as unknown as HostLinkEvents,
  );
  // The number 0 marks a call that needs no answer, so this runs the page's function of that name.
  const say = (name: string) =>
    sockets.at(-1)?.onmessage?.({ data: toWire([0, name, [{}]]).buffer } as MessageEvent);
  const breakOff = () => sockets.at(-1)?.onclose?.({ code: 1006 } as CloseEvent);
  await vi.advanceTimersByTimeAsync(0);
  say('welcome');
  expect(link.state).toBe('connected');

  // The alive message marks the connection as one that has held, so the retry after the break
  // waits 0 ms.
  await vi.advanceTimersByTimeAsync(ALIVE_EVERY_MS);
  say('alive');
  breakOff();
  await vi.advanceTimersByTimeAsync(0);
  expect(sockets).toHaveLength(2);

  // This connection is welcomed but hears no alive, so the retry waits 700 ms: still two sockets
  // after 500, three after 1000.
  say('welcome');
  breakOff();
  await vi.advanceTimersByTimeAsync(500);
  expect(sockets).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(500);
  expect(sockets).toHaveLength(3);
  link.close();
});
