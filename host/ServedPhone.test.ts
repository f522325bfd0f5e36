import { EventEmitter } from 'node:events';
import { expect, test, vi } from 'vitest';
import type { WebSocket } from 'ws';
import { pause } from '../app/base/waiting';
import type { HostPlatform } from './HostPlatform';
import { ServedPhone } from './ServedPhone';

vi.mock('./PageSession', () => ({
  PageSession: class {
    receive() {}
    sayAlive() {}
    async end() {}
  },
}));

test('who closes a phone waits until all of it is kept, also when it was just being put away', async () => {
  let isKept = false;
  const phone = new ServedPhone(async () => ({
    platform: {} as HostPlatform,
    keepLastPage: async () => undefined,
    close: async () => {
      await pause(50);
      isKept = true;
    },
  }));
  const socket = Object.assign(new EventEmitter(), { readyState: 1, OPEN: 1 });
  const visitor = { socket: socket as unknown as WebSocket, id: 'page', name: 'Phone' };
  await phone.admit({ ...visitor, takeOver: true });
  void phone.close();
  await phone.close();
  expect(isKept).toBe(true);
});

test('a page that asks more than a busy host can answer is kept, and a silent one is let go', async () => {
  const terminate = vi.fn();
  const socket = Object.assign(new EventEmitter(), {
    readyState: 1,
    OPEN: 1,
    terminate,
    ping() {},
  });
  const phone = new ServedPhone(async () => ({
    platform: {} as HostPlatform,
    keepLastPage: async () => undefined,
    close: async () => undefined,
  }));
  const visitor = { socket: socket as unknown as WebSocket, id: 'page', name: 'Phone' };
  await phone.admit({ ...visitor, takeOver: true });
  for (let check = 0; check < 10; check += 1) {
    socket.emit('message', Buffer.of());
    phone.check();
  }
  expect(terminate).not.toHaveBeenCalled();
  for (let check = 0; check < 10; check += 1) phone.check();
  expect(terminate).toHaveBeenCalled();
});
