/*
 * European Portuguese wording for a connection being restored.
 */
import type { device as english } from '../../en/device';

export const device: Partial<typeof english> = {
  reconnecting: 'A reconectar…',
};
