import { logWarn } from '../../base/log';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import type { Device } from '../../device/records/Device';
import type { LightAction } from '../../device/session/DeviceTarget';
import { preference } from '../../shell/preferences';
import { changeSome } from '../changeSome';
import type { Light } from '../Light';

type Call<Name extends keyof DeviceOperations> = readonly [
  Name,
  ...Parameters<DeviceOperations[Name]>,
];

/** What a light keeps for itself: who was away can't take it over from what the others of its group show. */
export type OwnChange = Call<'saveDiyLfx'> | Call<'setLfxGradient'> | Call<'switchOperatingMode'>;

const ownChanges: readonly unknown[] = [
  'saveDiyLfx',
  'setLfxGradient',
  'switchOperatingMode',
] satisfies OwnChange[0][];

interface Missed {
  at: number;
  change: OwnChange;
}

/** Later, people have gone on with the light by itself. */
const KEPT_MS = 60 * 60_000;

/** Also for the next start of the app. */
const storedFor = ({ code }: Device) => preference(`light:missed:${code}`, 'string', '');

function missedBy(device: Device): Missed[] {
  const stored = storedFor(device).get();
  if (!stored) return [];
  try {
    return (JSON.parse(stored) as Missed[]).filter(
      ({ at, change }) => Date.now() - at < KEPT_MS && ownChanges.includes(change[0]),
    );
  } catch (error) {
    logWarn('missedChanges', `${device.code} left out: ${error}`);
    return [];
  }
}

/**
 * Has all members of a group keep something; those that are away hear it when they are back. The result says
 * how each of the others is told.
 */
export function changeOfAll({ devices, absent }: Light, change: OwnChange): LightAction {
  for (const device of devices) {
    const stored = storedFor(device);
    const isAway = absent.includes(device);
    if (!isAway && !stored.get()) continue;
    const others = missedBy(device).filter((missed) => missed.change[0] !== change[0]);
    const missed = isAway ? [...others, { at: Date.now(), change }] : others;
    stored.keep(missed.length > 0 ? JSON.stringify(missed) : undefined);
  }
  return tell(change);
}

/** Tells it those members that are back. */
export function tellMissed(light: Light): void {
  for (const device of light.devices.filter(({ link }) => link === 'ready')) {
    const missed = missedBy(device);
    if (missed.length > 0) storedFor(device).keep(undefined);
    for (const { change } of missed) void changeSome(light, [device], tell(change));
  }
}

const tell =
  ([name, ...args]: OwnChange): LightAction =>
  (device) =>
    (device[name] as (...args: readonly unknown[]) => Promise<void>)(...args);
