import { controllersOf } from '../../device/session/DeviceTarget';
import { isOfMesh } from '../../light/mesh/meshService';
import type { HomeItem } from './HomeItem';
import type { HomeParts } from './homeParts';

/**
 * Takes lights and groups out of the user's account and then off the phone; when the account can't
 * be told, everything stays. A set takes its lights along, unless another set has them too. Gives the
 * names of lights that couldn't be told to leave the mesh.
 */
export async function removeItems(
  { groupRepository, groups, account, mesh }: HomeParts,
  items: readonly HomeItem[],
): Promise<string[]> {
  const uuids = items.flatMap(({ target, id }) => (target.kind === 'group' ? id : []));
  const sets = new Set(
    groups.stored.filter(({ kind }) => kind === 'hosted').map(({ uuid }) => uuid),
  );
  const membersOfSets = (isRemoved: boolean) =>
    groupRepository.groups
      .filter(({ uuid }) => sets.has(uuid) && uuids.includes(uuid) === isRemoved)
      .flatMap(({ deviceCodes }) => deviceCodes);
  const kept = new Set(membersOfSets(false));
  const codes = new Set([
    ...items.flatMap(({ target, id }) => (target.kind === 'single' ? id : [])),
    ...membersOfSets(true).filter((code) => !kept.has(code)),
  ]);

  await account.remove([...codes], uuids);
  // Whoever adds one of them next finds it free.
  const controllers = items.flatMap(({ target }) => controllersOf(target));
  const removed = controllers.filter(({ device }) => codes.has(device.code));
  await Promise.all(removed.map((controller) => controller.disconnect()));

  const lights = removed.map(({ device }) => device).filter(({ model }) => isOfMesh(model));
  const meshGroups = items.flatMap(({ target }) =>
    target.kind === 'group' && target.group.kind === 'mesh' ? target.group : [],
  );
  if (lights.length === 0 && meshGroups.length === 0) return [];
  const network = await mesh();
  for (const { uuid, members } of meshGroups) {
    await network.removeGroup(
      uuid,
      members.map(({ device }) => device),
    );
  }
  return (await network.removeLights(lights)).map(({ name }) => name);
}
