import type {
  CompoundDeviceConfig,
  SubDeviceEntry,
} from '../../../device/records/CompoundDeviceConfig';
import { type CarPlace, carPlaceAt, carPlaces } from './places';

/** What the leader of a car keeps of the others. */
export type Members = Pick<CompoundDeviceConfig, 'entries' | 'subgroups'>;

export const takenPlaces = ({
  leaderAddress,
  entries,
}: CompoundDeviceConfig): readonly CarPlace[] =>
  [leaderAddress, ...entries.map(({ address }) => address)].flatMap(
    (address) => carPlaceAt(address) ?? [],
  );

/**
 * Places that other controllers have. This one may be a member already, if its phone went before it had stored that:
 * then its place is still its own.
 */
export const takenByOthers = (
  set: CompoundDeviceConfig | undefined,
  { mac }: { mac: string },
): readonly CarPlace[] => (set ? takenPlaces({ ...set, ...withoutMember(set, mac) }) : []);

/**
 * Whether a car has begun. It hasn't while its first controller still joins, or if the phone went in the middle of
 * that: the controller then leads already, but doesn't hear yet what is for its place.
 */
export const isBegun = ({ leaderAddress, subgroups }: CompoundDeviceConfig): boolean => {
  const place = carPlaceAt(leaderAddress);
  const heard: readonly number[] = place ? carPlaces[place].subgroups : [];
  return heard.every((each) => subgroups.some(({ address }) => address === each));
};

/** Adds a member. If it joins once more, or in the place of another, it still stands there once. */
export function withMember(members: Members, entry: SubDeviceEntry, place: CarPlace): Members {
  const { entries, subgroups } = withoutMember(members, entry.hardwareAddress);
  const others = withoutAddress({ entries, subgroups }, entry.address);
  return {
    entries: [...others.entries, entry],
    subgroups: inSubgroups(others.subgroups, place),
  };
}

/** Also for the leader itself, which is no entry. */
export function inSubgroups(subgroups: Members['subgroups'], place: CarPlace) {
  const { address, subgroups: heard } = carPlaces[place];
  const isNew = (each: number) => !subgroups.some((known) => known.address === each);
  return [
    ...subgroups.map((known) =>
      heard.some((each) => each === known.address) && !known.members.includes(address)
        ? { ...known, members: [...known.members, address] }
        : known,
    ),
    ...heard.filter(isNew).map((each) => ({ address: each, members: [address] })),
  ];
}

export function withoutMember(members: Members, hardwareAddress: string): Members {
  const entry = members.entries.find((each) => each.hardwareAddress === hardwareAddress);
  return entry ? withoutAddress(members, entry.address) : members;
}

/** What nobody hears any more isn't kept. */
export function withoutAddress({ entries, subgroups }: Members, address: number): Members {
  return {
    entries: entries.filter((entry) => entry.address !== address),
    subgroups: subgroups
      .map((group) => ({ ...group, members: group.members.filter((it) => it !== address) }))
      .filter((group) => group.members.length > 0),
  };
}
