import type { Server } from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import { createServer, type Server as NetServer, type Socket } from 'node:net';

/** Begins every encrypted connection. */
const TLS_HANDSHAKE = 22;

/** Browsers connect in advance, but not for long. */
const SILENT_MS = 60_000;

/** Where people connect. */
export type Front = NetServer & Pick<Server, 'closeAllConnections'>;

/**
 * Opens a server to those who come encrypted, too, on the same port: people type addresses in either
 * way.
 */
export function openToBoth(server: Server, certificate: string): Front {
  const secure = createSecureServer({ key: certificate, cert: certificate });
  secure.on('request', (request, response) => server.emit('request', request, response));
  secure.on('upgrade', (request, socket, head) => server.emit('upgrade', request, socket, head));
  // Node ends requests that never get complete, but only in servers that listen. These two don't.
  for (const answering of [server, secure]) answering.emit('listening');
  const sockets = new Set<Socket>();
  const front = createServer((socket) => {
    sockets.add(socket);
    socket.on('close', () => sockets.delete(socket));
    // A browser that leaves without a word is no problem.
    socket.on('error', () => socket.destroy());
    socket.setTimeout(SILENT_MS, () => socket.destroy());
    socket.once('data', (start) => {
      socket.setTimeout(0);
      socket.pause();
      socket.unshift(start);
      const answering = start[0] === TLS_HANDSHAKE ? secure : server;
      answering.emit('connection', socket);
      process.nextTick(() => socket.resume());
    });
  });
  return Object.assign(front, {
    closeAllConnections() {
      for (const socket of sockets) socket.destroy();
    },
  });
}
