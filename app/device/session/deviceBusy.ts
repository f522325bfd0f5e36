import { observable, runInAction } from 'mobx';

/** Commands that run, and those that have just ended, by device code. */
const running = observable.map<string, number>();

/** So that a control doesn't flicker between two commands. */
const RELEASE_MS = 150;

/** Whether something is under way on the device; the same for all pages. */
export function isDeviceBusy(deviceCode: string): boolean {
  return running.has(deviceCode);
}

export async function runDeviceBusy<T>(deviceCode: string, action: () => Promise<T>): Promise<T> {
  count(deviceCode, 1);
  try {
    return await action();
  } finally {
    setTimeout(() => count(deviceCode, -1), RELEASE_MS);
  }
}

function count(deviceCode: string, change: number): void {
  runInAction(() => {
    const left = (running.get(deviceCode) ?? 0) + change;
    if (left > 0) running.set(deviceCode, left);
    else running.delete(deviceCode);
  });
}
