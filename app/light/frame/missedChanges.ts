import { hexOf } from '../../base/digits';
import { encode } from '../../base/layout';
import { logWarn } from '../../base/log';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { getLightsConfigData } from '../../device/operations/lightsConfig';
import type { Device } from '../../device/records/Device';
import { diyGradientLayout, diyLfxLayout } from '../../device/records/Lfx';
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
  /** What the light kept then, if that is sure. When it is back with something else, somebody has drawn on it since. */
  before: string | undefined;
}

/** Later, people have gone on with the light by itself. */
const KEPT_MS = 60 * 60_000;
/** Of a drawing during which a light was lost, nobody knows how much it has heard. */
const UNNOTICED_MS = 10_000;

const toldAt = new WeakMap<Device, number>();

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

/** What the light keeps now in the place of that change. */
function keptBy({ config }: Device, [name]: OwnChange): string {
  if (name === 'switchOperatingMode') return config.operationMode;
  const { diy, diyGradientLfx } = getLightsConfigData(config).lfx;
  return hexOf(
    name === 'saveDiyLfx' ? encode(diyLfxLayout, diy) : encode(diyGradientLayout, diyGradientLfx),
  );
}

/**
 * Has all members of a group keep something; those that are away hear it when they are back. The result says
 * how each of the others is told.
 */
export function changeOfAll({ devices, absent }: Light, change: OwnChange): LightAction {
  const at = Date.now();
  for (const device of devices) {
    const stored = storedFor(device);
    const isAway = absent.includes(device);
    if (!isAway) toldAt.set(device, at);
    if (!isAway && !stored.get()) continue;
    const missed = missedBy(device);
    const earlier = missed.find((each) => each.change[0] === change[0]);
    const others = missed.filter((each) => each !== earlier);
    const isSure = device.isConfigKnown && at - (toldAt.get(device) ?? 0) > UNNOTICED_MS;
    const before = earlier ? earlier.before : isSure ? keptBy(device, change) : undefined;
    const current = isAway ? [...others, { at, change, before }] : others;
    stored.keep(current.length > 0 ? JSON.stringify(current) : undefined);
  }
  return tell(change);
}

/** Tells it those members that are back. */
export function tellMissed(light: Light): void {
  for (const device of light.devices.filter(({ link }) => link === 'ready')) {
    const missed = missedBy(device);
    if (missed.length > 0) storedFor(device).keep(undefined);
    for (const { change, before } of missed) {
      const isAsBefore = before === undefined || before === keptBy(device, change);
      if (isAsBefore) void changeSome(light, [device], tell(change));
    }
  }
}

const tell =
  ([name, ...args]: OwnChange): LightAction =>
  (device) =>
    (device[name] as (...args: readonly unknown[]) => Promise<void>)(...args);
