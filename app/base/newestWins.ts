/**
 * Runs one job at a time and, of the values that arrive meanwhile, only the newest: what a
 * slider needs to stay ahead of a slow device. Every call resolves when a run that started
 * after it has ended, and rejects when that run has failed. A run that would try again can ask
 * first whether its value is still the newest.
 */
export function newestWins<T>(
  run: (value: T, isNewest: () => boolean) => Promise<void>,
): (value: T) => Promise<void> {
  let active = false;
  let last: Promise<void> = Promise.resolve();
  let waiting: { value: T; done: Promise<void> } | undefined;

  async function start(value: T): Promise<void> {
    active = true;
    try {
      await run(value, () => waiting === undefined);
    } finally {
      active = false;
    }
  }

  async function startWaiting(): Promise<void> {
    await last.catch(() => undefined);
    const value = (waiting as { value: T }).value;
    waiting = undefined;
    last = start(value);
    await last;
  }

  return (value) => {
    if (waiting) {
      waiting.value = value;
    } else if (active) {
      waiting = { value, done: startWaiting() };
    } else {
      last = start(value);
      return last;
    }
    return waiting.done;
  };
}
