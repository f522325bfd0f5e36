import { ControllerLink } from '../controllers/ControllerLink';
import type { VirtualController } from '../controllers/VirtualController';

/** Some commands have no answer, which nobody waits for much longer. */
const PATIENCE_MS = 2000;

/** A light that has lost its network is no longer connected to the cloud, either. */
export const isConnected = (light: VirtualController | undefined): light is VirtualController =>
  light !== undefined && !light.silent && light.config.networkInfo?.wifiState !== 'disconnected';

/** Passes a command on to a light elsewhere, and its answer back, both as Base64. */
export async function relay(light: VirtualController, command: string): Promise<string | null> {
  const answer = await new Promise<Uint8Array | undefined>((resolve) => {
    const timer = setTimeout(() => resolve(undefined), PATIENCE_MS);
    const send = (packet: Uint8Array) => {
      clearTimeout(timer);
      resolve(packet);
    };
    const link = new ControllerLink(light, { kind: 'remote', send });
    link.receive(Buffer.from(command, 'base64'));
  });
  return answer ? Buffer.from(answer).toString('base64') : null;
}
