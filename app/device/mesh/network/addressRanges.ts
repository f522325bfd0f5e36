/** From `start` up to `end`, which is the first address behind it. */
export interface AddressRange {
  readonly start: number;
  readonly end: number;
}

export const spanOf = ({ start, end }: AddressRange) => end - start;
export const isInRange = ({ start, end }: AddressRange, address: number) =>
  start <= address && address < end;

export const haveCommon = (one: AddressRange, other: AddressRange) =>
  Math.max(one.start, other.start) < Math.min(one.end, other.end);

/** The first address of all, how many of them each phone or remote control gets to give, and where they end. */
export interface Allotment {
  readonly first: number;
  readonly length: number;
  readonly limit: number;
}

export const unicastAllotment: Allotment = { first: 0x0010, length: 2047, limit: 0x8000 };
export const groupAllotment: Allotment = { first: 0xc000, length: 1008, limit: 0xff00 };

/** A remote control that has no more addresses left than these gets new ones. */
export const FEWEST_ADDRESSES = 10;

/** For a remote control, which adds lights, but makes no groups. */
export const noGroups: AddressRange = { start: 0xff00, end: 0xff00 };

/** Addresses at which all lights of a model listen by themselves. */
const reservedGroups: AddressRange = { start: 0xfe00, end: 0xff00 };

/** Behind all that is taken; when too little is left there, the widest gap. */
export function findFreeRange(
  taken: readonly AddressRange[],
  { first, length, limit }: Allotment,
): AddressRange {
  const sorted = taken
    .filter((range) => spanOf(range) > 0)
    .toSorted((one, other) => one.start - other.start);
  const last = Math.max(first, ...sorted.map(({ end }) => end));
  const behind = { start: last, end: Math.min(last + length, limit) };
  if (spanOf(behind) >= length) return behind;
  const gaps = sorted.map(({ start }, index) => ({
    start: index === 0 ? first : Math.max(...sorted.slice(0, index).map(({ end }) => end)),
    end: start,
  }));
  return [behind, ...gaps].reduce((widest, gap) => (spanOf(gap) > spanOf(widest) ? gap : widest));
}

export const isUsersGroup = (address: number) =>
  isInRange({ start: groupAllotment.first, end: reservedGroups.start }, address);

/** Cuts out what no group of the user's may have. */
export function withoutReserved(range: AddressRange): AddressRange {
  const { start, end } = reservedGroups;
  if (start >= range.end || range.start >= end) return range;
  if (range.start < start) return { start: range.start, end: start };
  if (end < range.end) return { start: end, end: range.end };
  return { start: 0, end: 0 };
}
