import { runInAction } from 'mobx';

interface Change {
  value: unknown;
}

/** A field that the app has changed before the device took it. */
interface Field {
  /** What the device last took. */
  confirmed: unknown;
  /** On their way, oldest first. */
  pending: Change[];
}

/** Values to write into a record. */
export interface Edit<Target extends object = object> {
  target: Target;
  values: Partial<Target>;
}

export function edit<Target extends object>(target: Target, values: Partial<Target>): Edit {
  return { target, values } as unknown as Edit;
}

/**
 * Lets a control follow the finger: records change before the device knows. Each field remembers
 * what the device last took and returns to it when no later change is on its way.
 */
export class PendingChanges {
  readonly #fields = new WeakMap<object, Map<string, Field>>();

  /** Writes the edits, and takes back those that the device doesn't get. */
  async during<T>(edits: readonly Edit[], sending: () => Promise<T>): Promise<T> {
    const changes = runInAction(() =>
      edits.flatMap(({ target, values }) =>
        Object.entries(values).map(([name, value]) => this.#begin(target, name, value)),
      ),
    );
    try {
      const result = await sending();
      for (const change of changes) change.confirm();
      return result;
    } catch (error) {
      runInAction(() => {
        for (const change of changes) change.undo();
      });
      throw error;
    }
  }

  #begin(target: object, name: string, value: unknown) {
    const record = target as Record<string, unknown>;
    const fields = this.#fields.get(target) ?? new Map<string, Field>();
    this.#fields.set(target, fields);
    const field = fields.get(name) ?? { confirmed: record[name], pending: [] };
    fields.set(name, field);
    const change: Change = { value };
    field.pending.push(change);
    record[name] = value;

    const settle = (taken: boolean) => {
      const index = field.pending.indexOf(change);
      if (index < 0) return;
      // Whatever came before a change that was taken no longer matters.
      if (taken) field.pending.splice(0, index + 1);
      else field.pending.splice(index, 1);
      if (taken) field.confirmed = value;
      else record[name] = (field.pending.at(-1) ?? { value: field.confirmed }).value;
      if (field.pending.length === 0) fields.delete(name);
    };
    return { confirm: () => settle(true), undo: () => settle(false) };
  }
}
