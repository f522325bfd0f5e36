import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logWarn } from '../../base/log';
import type { Device } from '../../device/records/Device';
import { services } from '../../shell/services';
import type { Light } from '../Light';
import { awaitMembers } from './awaitMembers';
import { MeshService } from './meshService';

/** The number of the clock that a group follows: all of the maker's apps use this number for every group. */
const MASTER_ID = 0x11223344;

/**
 * Until the returned function is called, the lights of a mesh group run their effects by one clock, that of the
 * member whose lights the page shows. Members that had no power hear what they have missed.
 */
export function keepMeshGroup(light: Light): Unsubscribe {
  const { target } = light;
  if (target.kind !== 'group' || target.group.meshAddress === undefined) return () => undefined;
  const { group } = target;
  const address = target.group.meshAddress;
  const ending = new AbortController();
  const master = () => (group.speaker?.device.link === 'ready' ? group.speaker.device : undefined);
  const assign = async () => {
    const code = master()?.code;
    const mesh = await services.get(MeshService)();
    const clock = code && mesh.addressOf(code);
    if (!clock) return;
    await light.change((device) => device.assignFrameSyncMaster(MASTER_ID, address, clock));
  };
  // A light that had no power has forgotten the clock.
  const present = () => group.members.filter(({ device }) => device.silentSince === undefined);
  const stopAssigning = reaction(
    () => [master()?.code, ...present().map(({ device }) => device.code)],
    () => assign().catch((error) => logWarn('keepMeshGroup', error)),
    { fireImmediately: true, equals: compareStructural },
  );
  const answers = async (device: Device) =>
    (await services.get(MeshService)()).links.answers(device);
  awaitMembers(group, answers, ending.signal).catch((error) => {
    if (!ending.signal.aborted) logWarn('keepMeshGroup', error);
  });
  return () => {
    ending.abort();
    stopAssigning();
  };
}
