import { type Kind, type KindName, kindOf, kinds } from './kinds';
import type { Touch } from './sight';

/** Who is there, and for which lights. */
const companies = {
  alone: () => true,
  group: ({ canGroup }) => canGroup,
  phone: ({ isLan, isOfAccount }) => isLan || isOfAccount,
  guest: ({ canGroup, isLan }) => canGroup && isLan,
  both: ({ canGroup, isLan, isOfAccount }) => canGroup && (isLan || isOfAccount),
  held: ({ canGroup, isLan, make }) => canGroup && !isLan && make !== undefined,
} satisfies Record<string, (kind: Kind) => boolean | undefined>;

type Company = keyof typeof companies;

const events = [
  'nothing',
  'nothing',
  // Nobody touches what changes a light.
  'looking',
  // A remote control or a timer changes the light.
  'remote',
  // The light has no power for three seconds, or for so long that its page gives it up.
  'away',
  'gone',
  // Every tenth packet gets lost.
  'lossy',
  'refusing',
  'reload',
  // Another app is in front, and the light changes meanwhile.
  'hidden',
  // The phone has the app in two windows.
  'window',
  // The app's own program starts anew.
  'host',
] as const;

/** Who walks where. The same seed always gives the same walk. */
export interface Walk {
  seed: number;
  kind: KindName;
  /**
   * One light, or two that differ. With a second phone that changes the only one, the first of the two or both,
   * or has the other one to itself for as long as the walk takes.
   */
  company: Company;
  /** People want a light to shine otherwise now, or come for its timers and settings. */
  errand: 'play' | 'set';
  /** What comes in between. */
  event: (typeof events)[number];
  /** Whether they have an account, which all their phones are signed in to. */
  user: 'signedIn' | 'anonymous';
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
  const suitable = (Object.keys(kinds) as KindName[]).filter((each) =>
    companies[wanted.company ?? 'alone'](kindOf(each)),
  );
  const kind = wanted.kind ?? oneOf(suitable, chance(seed, 'kind'));
  // What is set is a single light's.
  const mayBeSet = !hasGroup(wanted.company ?? 'alone');
  const errand = wanted.errand ?? (mayBeSet && chance(seed, 'errand') < 0.3 ? 'set' : 'play');
  const possible = (Object.keys(companies) as Company[]).filter(
    (each) => companies[each](kindOf(kind)) && !(errand === 'set' && hasGroup(each)),
  );
  const company = wanted.company ?? oneOf(possible, chance(seed, 'company'));
  const unlikely = [
    // People who change one light of a group want it to differ, and a light far away isn't asked all the time.
    ...(hasGroup(company) || kind === 'far' ? ['remote'] : []),
    // Over Bluetooth no packet gets lost unseen.
    ...(kindOf(kind).isLan ? [] : ['lossy']),
    // Nobody hears of it when one light of a mesh group refuses what all are told.
    ...(hasGroup(company) && kind === 'mesh' ? ['refusing'] : []),
  ];
  const likely = events.filter((each) => !unlikely.includes(each));
  const event = oneOf(likely, chance(seed, 'event'));
  // What is far away comes with its owner's account, and so do lights of a mesh to a second phone.
  const hasToBe = kind === 'far' || (kind === 'mesh' && ['phone', 'both'].includes(company));
  const isSignedIn = hasToBe || chance(seed, 'user') < 0.5;
  const user = isSignedIn ? 'signedIn' : 'anonymous';
  return { seed, kind, company, errand, event, user, ...wanted };
}

export const hasGroup = (company: Company) => company !== 'alone' && company !== 'phone';
