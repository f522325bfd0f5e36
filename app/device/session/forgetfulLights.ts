import { serviceKey } from '../../shell/services';
import type { LocalStore } from '../../store/LocalStore';
import { familyOf } from '../families/familyOf';
import type { Device } from '../records/Device';
import type { KeptLighting } from './KeptLighting';

export const KeptLightingService = serviceKey<() => Promise<KeptLighting>>('KeptLighting');

/** This code is loaded only for people who have such lights. */
export function keptLightingIn(store: LocalStore): () => Promise<KeptLighting> {
  let kept: Promise<KeptLighting> | undefined;
  const load = async () => new (await import('./KeptLighting')).KeptLighting(store);
  return () => {
    kept ??= load().catch((error: unknown) => {
      // Whatever needs this code next tries again.
      kept = undefined;
      throw error;
    });
    return kept;
  };
}

/** Whether a light doesn't report all that it was set to. */
export const isForgetful = ({ model }: Pick<Device, 'model'>) =>
  familyOf(model).packets.channels !== undefined;
