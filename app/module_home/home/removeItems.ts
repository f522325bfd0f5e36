import type { HomeItem } from './HomeItem';
import type { HomeParts } from './homeParts';

/**
 * Takes lights and groups out of the user's account and then off the phone; when the account can't
 * be told, everything stays. A set takes its lights along, unless another set has them too.
 */
export async function removeItems(
  { deviceRepository, groupRepository, groups, account }: HomeParts,
  items: readonly HomeItem[],
): Promise<void> {
  const uuids = items.flatMap(({ target }) => (target.kind === 'group' ? target.group.uuid : []));
  const isSet = (uuid: string) =>
    groups.stored.some((group) => group.uuid === uuid && group.kind === 'hosted');
  const membersOf = (isRemoved: boolean) =>
    groupRepository.groups
      .filter(({ uuid }) => isSet(uuid) && uuids.includes(uuid) === isRemoved)
      .flatMap(({ deviceCodes }) => deviceCodes);
  const kept = new Set(membersOf(false));
  const codes = new Set([
    ...items.flatMap(({ target }) =>
      target.kind === 'single' ? target.controller.device.code : [],
    ),
    ...membersOf(true).filter((code) => !kept.has(code)),
  ]);

  await account.removeFromAccount([...codes], uuids);
  if (codes.size > 0) await deviceRepository.remove([...codes]);
  if (uuids.length > 0) await groupRepository.remove(uuids);
  // Whoever adds one of them next finds it free.
  const controllers = items.flatMap(({ target }) =>
    target.kind === 'single' ? [target.controller] : target.group.members,
  );
  const removed = controllers.filter(({ device }) => codes.has(device.code));
  await Promise.all(removed.map((controller) => controller.disconnect()));
}
