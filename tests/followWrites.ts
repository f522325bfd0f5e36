import type { Page } from 'playwright-core';
import { fromWire, messagesIn } from '../app/platform/host/wire';

const WRITES = /^(begin|end|execute|preferences\.set|files\.(write|remove|move|unpack))$/;

type Message = [number: number, name?: unknown];

/** Tells whether all that a page has asked its host to keep is kept. */
export function followWrites(page: Page): () => boolean {
  // What a page has left unfinished ends with it, and nobody tells.
  let isAllKept = () => true;
  page.on('websocket', (socket) => {
    const waiting = new Map<number, unknown>();
    let transactions = 0;
    isAllKept = () => socket.isClosed() || (waiting.size === 0 && transactions === 0);
    socket.on('framesent', ({ payload }) => {
      for (const message of messagesIn(payload as Buffer)) {
        const [call, name] = fromWire(message) as Message;
        if (!WRITES.test(String(name))) continue;
        waiting.set(call, name);
        if (name === 'begin') transactions += 1;
      }
    });
    socket.on('framereceived', ({ payload }) => {
      const [answered] = fromWire(payload as Buffer) as Message;
      if (waiting.get(-answered) === 'end') transactions -= 1;
      waiting.delete(-answered);
    });
  });
  return () => isAllKept();
}
