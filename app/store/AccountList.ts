/** What the user's account says it has. */
export interface AccountList<Row> {
  rows: readonly Row[];
  /** Otherwise some rows could not be read, and who is missing isn't gone. */
  isComplete: boolean;
}

/** What the phone knows better than the account's answer, by device code or group uuid. */
export interface NewsHere {
  /** Since the account was asked. */
  isChanged: (id: string) => boolean;
  /** It has a new place that the account hasn't heard of. */
  isMoved: (id: string) => boolean;
}

/** Stands for the place of what has none yet. */
const LAST = Number.MAX_SAFE_INTEGER;

export interface PlaceOptions<Row> {
  /** As the phone knows it. */
  here: (row: Row) => number | undefined;
  /** Its place here is newer than what the account says. */
  isKept: (row: Row) => boolean;
  /** Places of things that the account doesn't name. */
  taken: readonly number[];
}

/**
 * Where everything stands that the account names. What it has no place for keeps its own if nobody
 * else stands there; otherwise it follows after the others, in the order that it had here.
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
