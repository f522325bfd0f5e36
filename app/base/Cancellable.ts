/** Work that can be given up: it then settles as cancelled instead of hanging. */
export interface Cancellable<T> {
  readonly result: Promise<Outcome<T>>;
  cancel(): void;
}

export type Outcome<T> = { cancelled: false; value: T } | { cancelled: true };

/**
 * `work` gets a signal that is aborted on cancel, and need not settle afterwards itself.
 * A failure of the work rejects the result.
 */
export function cancellable<T>(work: (signal: AbortSignal) => Promise<T>): Cancellable<T> {
  const controller = new AbortController();
  const { signal } = controller;
  const cancelled = new Promise<Outcome<T>>((resolve) => {
    signal.addEventListener('abort', () => resolve({ cancelled: true }), { once: true });
  });
  const finished = work(signal).then(
    (value): Outcome<T> => (signal.aborted ? { cancelled: true } : { cancelled: false, value }),
    (error: unknown): Outcome<T> => {
      if (signal.aborted) return { cancelled: true };
      throw error;
    },
  );
  return {
    result: Promise.race([finished, cancelled]),
    cancel: () => controller.abort(),
  };
}
