import { clamp } from '../../base/interpolation';
import { familyOf } from '../../device/families/familyOf';
import type { Light } from '../../light/Light';

/** What hangs on a wall light, one after the other. */
export interface Chain {
  readonly strips: number;
  readonly adapters: number;
}

/** A wall light drives so much; an adapter counts for one, a strip for more. */
const ROOM = 150;
const STRIP = 7;

const mostParts: Chain = { strips: Math.floor(ROOM / STRIP), adapters: ROOM };

export const hasWallLights = ({ model }: Light): boolean =>
  familyOf(model).codes.configWallLight !== undefined;

/** One of each, unless the light has told something else. */
export function chainOf({ speaker }: Light): Chain {
  const [strips = 1, adapters = 1] = speaker?.config.extra ?? [];
  return {
    strips: clamp(strips, 0, mostParts.strips),
    adapters: clamp(adapters, 0, mostParts.adapters),
  };
}

/** Something has to hang there. */
export const isPossible = ({ strips, adapters }: Chain): boolean =>
  Math.min(strips, adapters) >= 0 && strips + adapters > 0 && STRIP * strips + adapters <= ROOM;
