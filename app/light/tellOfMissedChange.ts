import { logWarn } from '../base/log';
import { familyOf } from '../device/families/familyOf';
import type { LightPlace } from '../device/operations/LightPlace';
import type { Device } from '../device/records/Device';
import { shownName } from './shownName';
import { tellNotReceived } from './tellNotReceived';

/** Lights of a group are missed at almost the same moment. */
const GATHERING_MS = 200;

/** With the keys of the names of their parts, where those have names. */
const missed = new Map<Device, Set<string | undefined>>();

/** Tells the user that a light hasn't got their last change; of several, in one message. */
export function tellOfMissedChange(device: Device, places: readonly LightPlace[] = []): void {
  if (missed.size === 0) setTimeout(() => void tell(), GATHERING_MS);
  const parts = missed.get(device) ?? new Set();
  missed.set(device, parts);
  const { nameOfPart } = familyOf(device.model);
  for (const place of places) parts.add(nameOfPart?.(place));
}

async function tell(): Promise<void> {
  const all = [...missed];
  missed.clear();
  const names = all.map(([device, parts]) => namesOf(device, [...parts]));
  tellNotReceived((await Promise.all(names)).flat());
}

/** The names of the lamps that don't answer: people beside a car have to know which ones. */
async function namesOf(
  device: Device,
  parts: readonly (string | undefined)[],
): Promise<readonly string[]> {
  const keys = parts.filter((part) => part !== undefined);
  if (keys.length === 0 || keys.length < parts.length) return [shownName(device)];
  try {
    const { messages } = await import('../l10n/messages');
    return keys.map((key) => String(messages[key as keyof typeof messages]));
  } catch (error) {
    logWarn('tellOfMissedChange', error);
    return [shownName(device)];
  }
}
