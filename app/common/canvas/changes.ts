type Numbers = Uint8Array | Uint8ClampedArray | Uint16Array | Uint32Array | Float32Array;

type Fields = Readonly<Record<string, unknown>>;

/** What has to be told to somebody who has the old value already. */
export type Change =
  | { readonly to: unknown }
  /** Fields of an object. One without a change is gone. */
  | { readonly fields: readonly (readonly [name: string, change: Change | undefined])[] }
  /** The new list: a number stands for the old item at that place, a change for what changes in its own. */
  | { readonly items: readonly (number | Change)[] }
  | { readonly numbers: Numbers; readonly from: number };

/**
 * How one value becomes another, or nothing if they are equal. What is the same object in both isn't
 * looked at, so that little is to be done for a large document of which little has changed.
 */
export function changeFrom(old: unknown, next: unknown): Change | undefined {
  if (Object.is(old, next)) return undefined;
  if (isNumbers(old) && isNumbers(next)) return changedNumbers(old, next);
  if (Array.isArray(old) && Array.isArray(next)) return changedItems(old, next);
  if (isFields(old) && isFields(next)) return changedFields(old, next);
  return { to: next };
}

/** The new value. What hasn't changed in it stays the same object; the old one is left as it was. */
export function withChange(old: unknown, change: Change): unknown {
  if ('to' in change) return change.to;
  if ('numbers' in change) {
    const numbers = (old as Numbers).slice();
    numbers.set(change.numbers, change.from);
    return numbers;
  }
  if ('items' in change) {
    const items = old as readonly unknown[];
    return change.items.map((item, place) =>
      typeof item === 'number' ? items[item] : withChange(items[place], item),
    );
  }
  const fields = { ...(old as Fields) };
  for (const [name, part] of change.fields) {
    if (part) fields[name] = withChange(fields[name], part);
    else delete fields[name];
  }
  return fields;
}

const isNumbers = (value: unknown): value is Numbers =>
  ArrayBuffer.isView(value) && !(value instanceof DataView);

const isObject = (value: unknown) => typeof value === 'object' && value !== null;

const isFields = (value: unknown): value is Fields =>
  Object.prototype.toString.call(value) === '[object Object]';

function changedNumbers(old: Numbers, next: Numbers): Change | undefined {
  // Copied: handed over as they are, a few numbers of a large buffer would take all of it along.
  if (old[Symbol.toStringTag] !== next[Symbol.toStringTag] || old.length !== next.length) {
    return { to: next.slice() };
  }
  let from = 0;
  let end = next.length;
  while (from < end && old[from] === next[from]) from += 1;
  while (end > from && old[end - 1] === next[end - 1]) end -= 1;
  return from === end ? undefined : { numbers: next.slice(from, end), from };
}

function changedItems(old: readonly unknown[], next: readonly unknown[]): Change | undefined {
  if (!next.every(isObject)) {
    const isSame =
      old.length === next.length && next.every((item, place) => !changeFrom(old[place], item));
    return isSame ? undefined : { to: next };
  }
  const places = new Map(old.map((item, place) => [item, place]));
  const items = next.map((item, place) => {
    if (old[place] === item) return place;
    return places.get(item) ?? changeFrom(old[place], item) ?? place;
  });
  const isSame = old.length === next.length && items.every((item, place) => item === place);
  return isSame ? undefined : { items };
}

function changedFields(old: Fields, next: Fields): Change | undefined {
  const fields: [string, Change | undefined][] = [];
  for (const name of Object.keys(old)) if (!(name in next)) fields.push([name, undefined]);
  for (const [name, value] of Object.entries(next)) {
    const change = name in old ? changeFrom(old[name], value) : { to: value };
    if (change) fields.push([name, change]);
  }
  return fields.length === 0 ? undefined : { fields };
}
