import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logWarn } from '../../base/log';
import { services } from '../../shell/services';
import type { Light } from '../Light';
import { MeshService } from './meshService';

/** All groups of the maker's apps have the same one. */
const MASTER_ID = 0x11223344;

/**
 * Has the lights of a mesh group run their effects by one clock, that of the light which is connected,
 * until the returned function is called.
 */
export function keepInTime(light: Light): Unsubscribe {
  const { target } = light;
  if (target.kind !== 'group' || target.group.meshAddress === undefined) return () => undefined;
  const { group } = target;
  const address = target.group.meshAddress;
  const assign = async (code: string) => {
    const mesh = await services.get(MeshService)();
    const master = mesh.addressOf(code);
    if (master === undefined) return;
    await light.change((device) => device.assignFrameSyncMaster(MASTER_ID, address, master));
  };
  return reaction(
    () => group.members.find(({ device }) => device.link === 'ready')?.device.code,
    (code) => code && assign(code).catch((error) => logWarn('keepInTime', error)),
    { fireImmediately: true },
  );
}
