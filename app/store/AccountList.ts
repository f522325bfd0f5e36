/** What the user's account says it has. */
export interface AccountList<Row> {
  rows: readonly Row[];
  /** Otherwise some rows could not be read, and who is missing isn't gone. */
  isComplete: boolean;
}

/** What both the phone and the account know of a device or a group, and either may change. */
export interface Opinion {
  name?: string | undefined;
  deviceCodes?: readonly string[] | undefined;
}

/** What the phone knows beside the account's answer, by device code or group uuid. */
export interface NewsHere {
  /** Whether a thing has a new place that the account hasn't heard of. */
  isMoved: (id: string) => boolean;
  /** What the account had when it was last heard of; nothing for what is new to it. */
  before: (id: string) => Opinion | undefined;
}

/** Whether a thing stays on the phone that is missing in the account's answer. */
export function isStaying(
  { unsynced }: { unsynced: boolean },
  before: Opinion | undefined,
  isComplete: boolean,
): boolean {
  // What the account had, and has no more, was removed on another phone, whatever happened to it here.
  return !isComplete || (unsynced && before === undefined);
}

interface Known extends Opinion {
  name: string;
  /** Something of it is to be told. Otherwise, a name that differs was merely heard. */
  unsynced: boolean;
}

/** Whatever has changed since the two last agreed holds, on whichever side that was. */
export function agreed<Row extends Known>(
  here: Row,
  there: Opinion,
  before: Opinion | undefined,
): Pick<Row, 'name' | 'unsynced'> & { deviceCodes?: string[] } {
  const { unsynced } = here;
  const name = agreedName(here, there.name, before?.name);
  const isNamed = name === there.name;
  if (!here.deviceCodes) return { name, unsynced: unsynced && !isNamed };
  const own = here.deviceCodes;
  // The account may know no more of a group than its name.
  const theirs = there.deviceCodes ?? own;
  const deviceCodes = agreedMembers(own, theirs, before?.deviceCodes ?? (unsynced ? theirs : own));
  const isSame = hasSame(deviceCodes, theirs);
  return { name, deviceCodes, unsynced: unsynced && !(isNamed && isSame) };
}

function agreedName(here: Known, there: string | undefined, before: string | undefined): string {
  if (there === undefined || there === here.name) return here.name;
  const isChangedHere = here.name !== before;
  const isChangedThere = there !== before;
  return isChangedHere && (here.unsynced || !isChangedThere) ? here.name : there;
}

function agreedMembers(
  here: readonly string[],
  there: readonly string[],
  before: readonly string[],
): string[] {
  const staying = there.filter((code) => here.includes(code) || !before.includes(code));
  const joining = here.filter((code) => !before.includes(code));
  return [...new Set([...staying, ...joining])];
}

const hasSame = (some: readonly string[], others: readonly string[]) =>
  some.length === others.length && some.every((code) => others.includes(code));

/** Stands for the place of what has none yet. */
const LAST = Number.MAX_SAFE_INTEGER;

export interface PlaceOptions<Row> {
  /** As the phone knows it. */
  here: (row: Row) => number | undefined;
  /** Whether the row's place here is newer than what the account says. */
  isKept: (row: Row) => boolean;
  /** Places of things that the account doesn't name. */
  taken: readonly number[];
}

/**
 * Gives each row its place in the list. Rows that the account names stand where it says. Other rows keep their own
 * place if it is free, and otherwise follow behind, in the order that they had here.
 */
export function placesOf<Row extends { sorted?: number }>(
  rows: readonly Row[],
  { here, isKept, taken }: PlaceOptions<Row>,
): Map<Row, number> {
  const places = new Map<Row, number>();
  const news: { row: Row; place: number }[] = [];
  for (const row of rows) {
    const own = here(row) ?? 0;
    const place = isKept(row) ? own : (row.sorted ?? 0);
    if (place > 0) places.set(row, place);
    else news.push({ row, place: own > 0 ? own : LAST });
  }
  const others = [...taken, ...places.values()];
  const mayStay = news.every(({ place }) => place !== LAST && !others.includes(place));
  let last = Math.max(0, ...others);
  for (const { row, place } of news.toSorted((one, other) => one.place - other.place)) {
    last += 1;
    places.set(row, mayStay ? place : last);
  }
  return places;
}
