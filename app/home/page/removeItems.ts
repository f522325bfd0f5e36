import { isOfMesh } from '../../device/catalogue/DeviceModel';
import { controllersOf } from '../../device/session/DeviceTarget';
import type { HomeItem } from './HomeItem';
import type { HomeParts } from './homeParts';

/** Names of lights of the mesh that couldn't be told. */
export interface NotTold {
  /** Lights that still belong to the network. */
  readonly removed: readonly string[];
  /** Lights that still hear a group that is gone. */
  readonly members: readonly string[];
}

/**
 * Takes lights and groups out of the user's account and then off the phone; when the account can't
 * be told, everything stays. A set takes its lights along, unless another set has them too.
 */
export async function removeItems(
  { groupRepository, groups, account, mesh }: HomeParts,
  items: readonly HomeItem[],
  signal?: AbortSignal,
): Promise<NotTold> {
  const uuids = items.flatMap(({ target, id }) => (target.kind === 'group' ? id : []));
  const sets = new Set(groups.stored.filter(({ kind }) => kind === 'set').map(({ uuid }) => uuid));
  const membersOfSets = (isRemoved: boolean) =>
    groupRepository.groups
      .filter(({ uuid }) => sets.has(uuid) && uuids.includes(uuid) === isRemoved)
      .flatMap(({ deviceCodes }) => deviceCodes);
  const kept = new Set(membersOfSets(false));
  const codes = new Set([
    ...items.flatMap(({ target, id }) => (target.kind === 'single' ? id : [])),
    ...membersOfSets(true).filter((code) => !kept.has(code)),
  ]);

  const controllers = items.flatMap(({ target }) => controllersOf(target));
  const removed = controllers.filter(({ device }) => codes.has(device.code));
  const lights = removed.map(({ device }) => device).filter(({ model }) => isOfMesh(model));
  if (lights.length > 0) await (await mesh()).expectToLeave(lights);

  await account.remove([...codes], uuids, signal);
  // So that the next one who adds such a light finds it free.
  await Promise.all(removed.map((controller) => controller.disconnect()));

  const meshGroups = items.flatMap(({ target }) =>
    target.kind === 'group' && target.group.kind === 'mesh' ? target.group : [],
  );
  if (lights.length === 0 && meshGroups.length === 0) return { removed: [], members: [] };
  const network = await mesh();
  const missed = new Set<string>();
  for (const { uuid, members } of meshGroups) {
    const devices = members.map(({ device }) => device);
    for (const { name } of await network.changeGroup(uuid, devices)) missed.add(name);
  }
  const left = await network.removeLights(lights);
  return { removed: left.map(({ name }) => name), members: [...missed] };
}
