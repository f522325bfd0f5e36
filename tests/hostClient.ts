import { WebSocket as NodeWebSocket } from 'ws';
import { connectToHost, type HostConnection } from '../app/platform/host/connectToHost';

/** Reaches a host the way a page does, without a browser. */
export function connectLikePage(
  origin: string,
  reload: () => void = () => undefined,
): HostConnection {
  return connectToHost({
    origin,
    languages: ['en'],
    openSocket: (url) => new NodeWebSocket(url, { origin }) as unknown as WebSocket,
    reload,
  });
}
