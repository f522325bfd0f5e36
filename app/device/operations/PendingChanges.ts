import { compareStructural, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';

/** Values to write into a record. */
export interface Edit<Shown extends object = object> {
  record: Shown;
  values: Partial<Shown>;
  /** The light may see it differently. */
  isGuess?: boolean;
}

export function edit<Shown extends object>(record: Shown, values: Partial<Shown>): Edit {
  return { record, values } as unknown as Edit;
}

/** What a light tells of records, each beside its own. */
export type Told = ReadonlyMap<object, object>;

/** A field of a record that shows what the light was asked for, before the light has told it. */
interface Field {
  readonly record: Record<string, unknown>;
  readonly name: string;
  /** What the light last told. */
  told: unknown;
  /** What has been asked of it since, oldest first. */
  readonly asked: { readonly change: Change; readonly value: unknown; readonly isGuess: boolean }[];
}

/** What one command changes in the records. */
export class Change {
  /** When it has left, by the page's own clock. */
  sentAt = Number.POSITIVE_INFINITY;
  /** The light is known to have it. */
  isTaken = false;
  readonly fields = new Set<Field>();
}

/** Lights round fractions to a byte or to whole percents. */
const ROUNDING = 0.006;

/**
 * Lets a control follow the finger: records change before the light knows. Each field remembers what
 * the light last told and what it has been asked for since, until a report speaks of that.
 */
export class PendingChanges {
  readonly #fields = new WeakMap<object, Map<string, Field>>();
  readonly #triedOut = new Set<object>();

  /**
   * Until the returned function is called, the records show what somebody tries out. Reports are of no
   * use for them then: they tell what the light has kept.
   */
  tryOut(records: readonly object[]): Unsubscribe {
    for (const record of records) this.#triedOut.add(record);
    return () => {
      for (const record of records) this.#triedOut.delete(record);
    };
  }

  /** Writes the edits. */
  begin(edits: readonly Edit[]): Change {
    const change = new Change();
    runInAction(() => {
      for (const { record, values, isGuess = false } of edits) {
        for (const [name, value] of Object.entries(values)) {
          const field = this.#fieldOf(record, name);
          field.asked.push({ change, value, isGuess });
          field.record[name] = value;
          change.fields.add(field);
        }
      }
    });
    return change;
  }

  /** For a change that never left, or was refused. */
  withdraw(change: Change): void {
    this.#keep(change, (other) => other !== change);
  }

  /** For a change that the light has missed, and with it all of the same fields that nobody has confirmed. */
  undo(change: Change): void {
    this.#keep(change, ({ sentAt, isTaken }) => isTaken || sentAt === Number.POSITIVE_INFINITY);
  }

  /** The light is known to have it; only a later report can tell otherwise. */
  settle(change: Change): void {
    change.isTaken = true;
    for (const { asked } of change.fields) {
      const index = asked.findIndex((other) => other.change === change);
      if (index > 0) asked.splice(0, index);
    }
  }

  /**
   * Whether a report that was asked for at that time still shows the values from before the change.
   * Values that are neither old nor as asked count as taken, since lights round and have limits.
   * Fields that were changed again since aren't compared.
   */
  isContradicted(change: Change, told: Told, askedAt: number): boolean {
    let isOld = false;
    for (const { record, name, asked, told: first } of change.fields) {
      if (this.#triedOut.has(record)) continue;
      const shown = told.get(record) as Record<string, unknown> | undefined;
      const index = asked.findLastIndex((other) => other.change === change);
      const own = asked[index];
      if (!shown || !(name in shown) || !own || own.isGuess || change.sentAt > askedAt) continue;
      const sent = asked.slice(0, index).filter((other) => other.change.sentAt <= askedAt);
      const before = [first, ...sent.map(({ value }) => value)];
      const since = asked.slice(index + 1);
      if (since.some(({ isGuess }) => isGuess)) continue;
      const newer = since.map(({ value }) => value);
      for (const part of partsOf(own.value, before.at(-1), newer)) {
        const wasBefore = (value: unknown) => before.some((old) => isSame(part(old), part(value)));
        if (!isSame(part(shown[name]), part(own.value))) isOld ||= wasBefore(shown[name]);
        // Something new has arrived, and one command arrives as a whole.
        else if (!wasBefore(own.value)) return false;
      }
    }
    return isOld;
  }

  /** Writes what a report tells, but for what has been asked of the light since that time. */
  learn(told: Told, askedAt: number): void {
    runInAction(() => {
      for (const [owner, values] of told) {
        if (this.#triedOut.has(owner)) continue;
        const record = owner as Record<string, unknown>;
        const fields = this.#fields.get(owner);
        for (const [name, value] of Object.entries(values)) {
          const field = fields?.get(name);
          if (field) {
            field.told = value;
            this.#drop(field, ({ sentAt }) => sentAt > askedAt);
          } else if (!isSame(record[name], value)) record[name] = value;
        }
      }
    });
  }

  /** Ends the wait for a report that would speak of it. */
  forget(change: Change): void {
    for (const field of change.fields) {
      const index = field.asked.findIndex((other) => other.change === change);
      if (index < 0) continue;
      field.told = field.asked[index]?.value;
      field.asked.splice(0, index + 1);
      this.#forgetIfSettled(field);
    }
  }

  #keep(change: Change, isKept: (other: Change) => boolean): void {
    runInAction(() => {
      for (const field of change.fields) this.#drop(field, isKept);
    });
  }

  #drop(field: Field, isKept: (other: Change) => boolean): void {
    const { record, name, asked } = field;
    const kept = asked.filter(({ change }) => isKept(change));
    asked.splice(0, asked.length, ...kept);
    const shown = kept.length > 0 ? kept.at(-1)?.value : field.told;
    // A slider stays where the finger left it, not where the light rounds it to.
    if (!isSame(record[name], shown)) record[name] = shown;
    this.#forgetIfSettled(field);
  }

  #fieldOf(owner: object, name: string): Field {
    const fields = this.#fields.get(owner) ?? new Map<string, Field>();
    this.#fields.set(owner, fields);
    const record = owner as Record<string, unknown>;
    const field = fields.get(name) ?? { record, name, told: record[name], asked: [] };
    fields.set(name, field);
    return field;
  }

  #forgetIfSettled({ record, name, asked }: Field): void {
    if (asked.length === 0) this.#fields.get(record)?.delete(name);
  }
}

type Part = (value: unknown) => unknown;

const whole: Part = (value) => value;

/**
 * The parts of a value that a change is about, without those that were changed again since. For an effect of the
 * user's own, one command sets the colors and another the style.
 */
function partsOf(value: unknown, before: unknown, since: readonly unknown[]): readonly Part[] {
  if (!isRecord(value) || !isRecord(before)) return since.length > 0 ? [] : [whole];
  return Object.keys(value)
    .map(
      (key): Part =>
        (of) =>
          isRecord(of) ? of[key] : undefined,
    )
    .filter((part) => !isSame(part(value), part(before)))
    .filter((part) => since.every((newer) => isSame(part(newer), part(value))));
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Lights round what they are told. */
export function isSame(one: unknown, other: unknown): boolean {
  if (typeof one !== 'number' || typeof other !== 'number') return compareStructural(one, other);
  return Math.abs(withoutAlpha(one) - withoutAlpha(other)) < ROUNDING;
}

/**
 * Lights know no alpha. Colors are told by their size: no other number in the records is as large.
 */
const withoutAlpha = (value: number) => (value > 0xffffff ? value & 0xffffff : value);
