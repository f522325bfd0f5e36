import { isAnyGroupUnsure, membershipNews } from '../../device/mesh/network/KeptNetwork';
import type { MeshManager } from '../../device/mesh/network/MeshManager';
import { type Visits, visitLights } from './visitLights';

/** What other phones have told the lights is in the user's lists by then. */
const LISTED_MS = 10_000;

interface Home extends Visits {
  manager: MeshManager;
  /** The addresses of the groups that a light belongs to; nothing while they aren't known. Observable. */
  groupsOf(code: string): readonly number[] | undefined;
}

/**
 * Has lights that were away when they were to join a group or to leave it hear of that as soon as they are back: until
 * then, they obey the wrong switches.
 */
export function keepMembers({ manager, groupsOf, ...visits }: Home): void {
  visitLights({ ...visits, waitMs: LISTED_MS }, ({ code }) => {
    const groups = groupsOf(code);
    if (groups === undefined) return false;
    const { kept } = manager;
    return isAnyGroupUnsure(kept, code) || membershipNews(kept, code, groups).length > 0;
  });
}
