import { type Services, serviceKey } from '../../shell/services';
import type { Mesh } from './Mesh';

export const MeshService = serviceKey<() => Promise<Mesh>>('Mesh');

/** The code for the mesh is loaded only for people who have such lights, or are near some. */
export function meshIn(services: Services): () => Promise<Mesh> {
  let opened: Promise<Mesh> | undefined;
  const open = async () => (await import('./openMesh')).openMesh(services);
  return () => {
    opened ??= open().catch((error: unknown) => {
      // Whatever needs the mesh next tries again.
      opened = undefined;
      throw error;
    });
    return opened;
  };
}
