import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { controllersOf } from '../../device/session/DeviceTarget';
import type { LightingRow } from '../../device/session/lightingRow';
import { tellMissed } from '../../device/session/tellMissed';
import type { Light } from '../Light';
import { bringTogether, presentIn, showsLike, tell } from './bringTogether';

/** Lights that are heard so soon after a group was opened have been there before. */
const OPENING_MS = 10_000;

/** What people ask for is noted a moment before the light is told. */
const SLACK_MS = 50;

/**
 * Whether a group is to shine when it is opened. If one of its lights does, people don't want to be left in the dark.
 */
function isToShine({ isOn, devices }: Light, { told }: DeviceGroup): boolean | undefined {
  return (
    isOn && devices.some((device) => device.isLightOn && !told.isMissedBy(device, 'turnOnOff'))
  );
}

export interface Opening {
  /** What the group showed before. */
  kept?: ReadonlyMap<number, LightingRow> | undefined;
  /** Hears that the group goes on with that. */
  onBegun?: () => void;
  /** Nobody has opened the group: the app has loaded itself anew, and its lights stay as they are. */
  isReturn?: boolean | undefined;
}

/**
 * Until the returned function is called, members of a group that come back hear what people have changed for it
 * meanwhile, and nothing else. Those that are there when the group is opened are brought in line once, as soon as they
 * are connected.
 */
export function keepTogether(light: Light, { kept, onBegun, isReturn }: Opening = {}): Unsubscribe {
  const { target } = light;
  const group = target.kind === 'group' ? target.group : undefined;
  /** Lights that are still to be brought in line. */
  const opening = new Set(isReturn ? [] : light.devices);
  let isBegun = false;

  /**
   * One message after the other reaches lights of a mesh group, also those without a link of their own. Others may have
   * changed such a light since this phone has read it, so it is brought in line once more when it tells how it is.
   */
  const isKnownInMesh = (device: Device) =>
    group?.kind === 'mesh' && device.isConfigKnown && !group.told.isMissedBy(device);
  const timer = setTimeout(() => {
    // Lights of a mesh are read only while nobody touches the page, and by now, a change would come out of the blue.
    for (const device of opening)
      if (!device.isOnline || group?.kind === 'mesh') opening.delete(device);
  }, OPENING_MS);

  async function catchUp(members: DeviceGroup, member: DeviceController): Promise<void> {
    await tellMissed(members, member);
    const { speaker } = members;
    if (speaker && showsLike(speaker, member)) members.letRichestSpeak([speaker, member]);
  }

  function join(present: readonly string[], added: readonly string[]): void {
    const all = controllersOf(target);
    const isAdded = ({ device }: DeviceController) => added.includes(device.code);
    if (group) for (const member of all.filter(isAdded)) tell(catchUp(group, member));
    const isThere = ({ code }: Device) => present.includes(code);
    const members = all.filter(
      ({ device }) =>
        opening.has(device) && (isThere(device) || (!isBegun && isKnownInMesh(device))),
    );
    if (members.length === 0) return;
    for (const { device } of members) if (isThere(device)) opening.delete(device);
    const beginning = isBegun ? {} : { kept, isLightOn: group && isToShine(light, group) };
    bringTogether(light, { ...beginning, members });
    if (!isBegun && kept?.size) onBegun?.();
    isBegun = true;
    group?.letRichestSpeak();
  }

  const stopJoining = reaction(
    () => (light.isStateKnown ? presentIn(light) : []),
    (now, before = []) => {
      for (const { device, changes } of controllersOf(target)) {
        const hasGone = before.includes(device.code) && !now.includes(device.code);
        if (hasGone) group?.told.noteMissed(device, changes.waitingSince - SLACK_MS);
      }
      const added = now.filter((code) => !before.includes(code));
      if (added.length > 0) join(now, added);
    },
    { fireImmediately: true, equals: compareStructural },
  );
  return () => {
    clearTimeout(timer);
    stopJoining();
  };
}
