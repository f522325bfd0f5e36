import { compareStructural } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logError } from '../../base/log';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import { isForgetful, KeptLightingService } from '../../device/session/forgetfulLights';
import { toLightingRow } from '../../device/session/lightingRow';
import { Lifetime } from '../../shell/Lifetime';
import { services } from '../../shell/services';
import { GroupRepositoryService } from '../../store/GroupRepository';
import type { Light } from '../Light';
import { keepTogether, type Opening } from './keepTogether';

/**
 * Keeps the members of a group together until the returned function is called. Groups of the first generations go on
 * with what they showed as a group, whatever their members have been set to since.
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
    if (lifetime.ended) return;
    // What the user has set since the page opened holds over what the group showed before.
    const isChanged = before.length > 0 && !compareStructural(before, look());
    lifetime.add(keepTogether(light, { ...opening, kept: isChanged ? undefined : rows }));
    lifetime.add(kept.followPorts(number, model, () => shownBy(stored)));
  }

  begin(group, id).catch((error) => {
    logError('keepGroup', error);
    if (!lifetime.ended) lifetime.add(keepTogether(light, opening));
  });
  return () => lifetime.end();
}

/** Nothing while that member is away: its record may be old. */
function shownBy({ shownMember }: DeviceGroup) {
  const device = shownMember?.device;
  return device?.link === 'ready' ? [...device.config.ports] : [];
}
