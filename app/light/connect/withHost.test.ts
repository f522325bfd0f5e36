/*
 * Checks how withHost waits, repeats and gives up, with a host that is one observable flag flipped
 * by hand. Since withHost watches that flag through MobX, no timers are needed.
 */
import { observable, runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { withHost } from './withHost';

function host() {
  const isAway = observable.box(true);
  return {
    isCutOff: () => isAway.get(),
    // Going and coming back are separate actions, so a reaction that waits for the host to go runs
    // between them even when both are called in a row.
    go: () => runInAction(() => isAway.set(true)),
    comeBack: () => runInAction(() => isAway.set(false)),
  };
}

test('a tap waits for the host, and outlives one that goes in the middle and is back at once', async () => {
  const { isCutOff, go, comeBack } = host();
  let attempts = 0;
  const work = async () => {
    attempts += 1;
    if (attempts > 1) return 'connected';
    // The host is back before the error is thrown, so looking at isCutOff in the catch would miss
    // the gap; the watcher has noted it.
    go();
    comeBack();
    throw new Error('The connection to the host was lost');
  };
  const outcome = withHost(isCutOff, work, new AbortController().signal);
  await Promise.resolve();
  expect(attempts).toBe(0);
  comeBack();
  expect(await outcome).toBe('connected');
  expect(attempts).toBe(2);
});

test('what fails beside the host fails, and whoever waits for the host can give up', async () => {
  const { isCutOff, go, comeBack } = host();
  const giving = new AbortController();
  const refused = async () => {
    throw new Error('refused');
  };
  comeBack();
  await expect(withHost(isCutOff, refused, giving.signal)).rejects.toThrow('refused');
  go();
  const waiting = withHost(isCutOff, refused, giving.signal);
  giving.abort();
  await expect(waiting).rejects.toThrow();
});
