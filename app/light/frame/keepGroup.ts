import { compareStructural, when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logError } from '../../base/log';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { isForgetful, KeptLightingService } from '../../device/session/forgetfulLights';
import { toLightingRow } from '../../device/session/lightingRow';
import { Lifetime } from '../../shell/Lifetime';
import { services } from '../../shell/services';
import { GroupRepositoryService } from '../../store/GroupRepository';
import type { Light } from '../Light';
import { wereSetAlike } from './bringTogether';
import { keepTogether, type Opening } from './keepTogether';

/** A second member tells by then how it is, or isn't waited for. */
const SECOND_MS = 5000;

/**
 * Keeps the members of a group together until the returned function is called. Groups of the first generations go on
 * with what they showed as a group, if their members have been reset or set to different things since. Members that were
 * set to the same are left so: another phone has driven the group meanwhile.
 */
export function keepGroup(light: Light, opening: Omit<Opening, 'kept'> = {}): Unsubscribe {
  const { target, model } = light;
  const group = target.kind === 'group' && !target.at ? target.group : undefined;
  // What a group showed is kept by its number in the database, which only stored ones have.
  const id = group && services.get(GroupRepositoryService).find(group.uuid)?.id;
  if (group) {
    import('../../device/session/logReport').then(
      ({ logGroup }) => logGroup(group, id),
      () => undefined,
    );
  }
  if (!group || id === undefined || !isForgetful({ model })) return keepTogether(light, opening);
  const lifetime = new Lifetime();

  async function begin(stored: DeviceGroup, number: number): Promise<void> {
    const look = () => shownBy(stored).map(([, lights]) => toLightingRow(lights, model));
    const before = look();
    const kept = await services.get(KeptLightingService)();
    const rows = await kept.list(number);
    await whenComparable(stored);
    if (lifetime.ended) return;
    // What the user has set since the page opened holds over what the group showed before.
    const isChanged = before.length > 0 && !compareStructural(before, look());
    const isOver = isChanged || wereSetAlike(stored.members);
    lifetime.add(keepTogether(light, { ...opening, kept: isOver ? undefined : rows }));
    lifetime.add(kept.followPorts(number, model, () => shownBy(stored)));
  }

  begin(group, id).catch((error) => {
    logError('keepGroup', error);
    if (!lifetime.ended) lifetime.add(keepTogether(light, opening));
  });
  return () => lifetime.end();
}

/** One member after the other is connected. */
async function whenComparable({ members }: DeviceGroup): Promise<void> {
  const devices = members.map(({ device }) => device);
  const isEnough = () =>
    devices.filter(({ link }) => link === 'ready').length >=
    Math.min(2, devices.filter(({ isOnline }) => isOnline).length);
  await when(isEnough, { timeout: SECOND_MS }).catch(() => undefined);
}

/** Nothing while that member is away: its record may be old. */
function shownBy({ shownMember }: DeviceGroup) {
  const device = shownMember?.device;
  return device?.link === 'ready' ? [...device.config.ports] : [];
}
