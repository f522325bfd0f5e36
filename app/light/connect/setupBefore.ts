import type { Device } from '../../device/records/Device';
import { keepWork, workBefore } from '../../shell/pages/placeBefore';

/** Until the returned function is called, whoever sets up this light goes on at this step after a new start. */
export const keepSetup = ({ code }: Device, step: string) => keepWork(`setup ${step} ${code}`);

/**
 * Phones put the app away while its user looks up the password of the Wi-Fi, and load it anew. This tells which
 * light was being set up then, and how far that was.
 */
export function setupBefore(kept = workBefore): { code: string; step: string } | undefined {
  const [, step, code] = kept?.match(/^setup (\w+) (.+)$/) ?? [];
  return step === undefined || code === undefined ? undefined : { code, step };
}
