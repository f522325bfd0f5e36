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

export const hasWallLights = ({ model }: Light): boolean =>
  familyOf(model).codes.configWallLight !== undefined;

/** One of each, unless the light has told something else. Of more than it drives, what fits: people go on from there. */
export function chainOf({ speaker }: Pick<Light, 'speaker'>): Chain {
  const [toldStrips = 1, adapters = 1] = speaker?.config.extra ?? [];
  const strips = clamp(toldStrips, 0, Math.floor(ROOM / STRIP));
  return { strips, adapters: clamp(adapters, 0, ROOM - STRIP * strips) };
}

/** Something has to hang there. */
export const isPossible = ({ strips, adapters }: Chain): boolean =>
  Math.min(strips, adapters) >= 0 && strips + adapters > 0 && STRIP * strips + adapters <= ROOM;
