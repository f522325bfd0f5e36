import { WebSocket as NodeWebSocket } from 'ws';
import { connectToHost, type HostConnection } from '../app/platform/host/connectToHost';

/** Reaches a host the way a page does, without a browser. All without a pass are one phone. */
export function connectLikePage(
  origin: string,
  reload: () => void = () => undefined,
  pass = '',
): HostConnection {
  const options = { origin, headers: { Cookie: pass } };
  return connectToHost({
    origin,
    languages: ['en'],
    phone: Promise.resolve({ systemName: 'test', systemVersion: '1', screen: [1, 1] }),
    openSocket: (url) => new NodeWebSocket(url, options) as unknown as WebSocket,
    reload,
  });
}

/** By which a host knows another phone again. */
export async function newPass(origin: string): Promise<string> {
  const answer = await fetch(origin);
  await answer.body?.cancel();
  return answer.headers.get('set-cookie')?.split(';')[0] ?? '';
}
