import { type KindName, kindOf, kinds } from './kinds';
import type { Touch } from './sight';

const companies = ['alone', 'group', 'phone'] as const;
const events = ['nothing', 'nothing', 'looking', 'remote', 'away', 'lossy'] as const;

/** Who walks where. The same seed always gives the same. */
export interface Walk {
  seed: number;
  kind: KindName;
  /** One light, two that differ, or one and a second phone. */
  company: (typeof companies)[number];
  /**
   * What comes in between: a remote control, three seconds without power, every tenth packet lost. Or people
   * only look.
   */
  event: (typeof events)[number];
  /** In place of random ones. */
  touches?: readonly Touch[];
}

/** From 0 to 1: the same for the same words. */
export function chance(...words: readonly (string | number)[]): number {
  let hash = 0x811c9dc5;
  for (const letter of words.join('|')) {
    hash = Math.imul(hash ^ letter.charCodeAt(0), 0x01000193);
  }
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

export const oneOf = <T>(list: readonly T[], share: number) =>
  list[Math.floor(share * list.length)] as T;

export function walkOf(seed: number, wanted: Partial<Walk> = {}): Walk {
  const kind = wanted.kind ?? oneOf(Object.keys(kinds) as KindName[], chance(seed, 'kind'));
  const { isLan, canGroup } = kindOf(kind);
  const possible = companies.filter(
    (each) => each === 'alone' || (each === 'group' ? canGroup : isLan),
  );
  const company = wanted.company ?? oneOf(possible, chance(seed, 'company'));
  // Whoever changes one light of a group means it to differ, and over Bluetooth no packet gets lost unseen.
  const unlikely = company === 'group' ? ['remote', ...(isLan ? [] : ['lossy'])] : [];
  const likely = events.filter((each) => !unlikely.includes(each));
  return { seed, kind, company, event: oneOf(likely, chance(seed, 'event')), ...wanted };
}
