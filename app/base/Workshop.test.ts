/*
 * Runs a `Workshop` against jobs in the same thread: a message channel joins both sides, one port
 * posing as the worker. Counting starts and terminations shows when a worker is reused and when it
 * is replaced.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { takeJobs, Workshop } from './Workshop';

const jobs = {
  double: (numbers: Uint8Array) => numbers.map((number) => 2 * number),
  fail: () => Promise.reject(new RangeError('Too large')),
  never: () => new Promise<never>(() => undefined),
};

function openWorkshop() {
  const started = vi.fn();
  const ended = vi.fn();
  const workshop = new Workshop<typeof jobs>(() => {
    started();
    const { port1, port2 } = new MessageChannel();
    const close = () => port1.close();
    onTestFinished(close);
    takeJobs(jobs, port2 as unknown as Worker);
    return Object.assign(port1, { terminate: () => [close(), ended()] }) as unknown as Worker;
  });
  return { workshop, started, ended };
}

test('jobs are done one after the other, and each has its own answer', async () => {
  const { workshop, started } = openWorkshop();
  const answers = await Promise.allSettled([
    workshop.do('double', Uint8Array.of(1, 2)),
    workshop.do('fail', undefined),
    workshop.do('double', Uint8Array.of(3)),
  ]);
  expect(answers).toMatchObject([
    { value: { 0: 2, 1: 4 } },
    { reason: { message: 'Too large' } },
    { value: { 0: 6 } },
  ]);
  expect(started).toHaveBeenCalledOnce();
});

test('a job that is given up answers at once, and keeps nobody waiting even if it never ends', async () => {
  const { workshop, started, ended } = openWorkshop();
  const leaving = new AbortController();
  // The expectations are attached before the abort, so neither rejection goes unhandled.
  const given = [
    workshop.do('never', undefined, leaving.signal),
    workshop.do('never', undefined, leaving.signal),
  ].map((work) => expect(work).rejects.toThrow('Left'));
  const next = workshop.do('double', Uint8Array.of(4));
  // An abort before the first job has begun would drop both at `throwIfAborted`, and no worker
  // would have to be ended.
  await vi.waitFor(() => expect(started).toHaveBeenCalled());
  leaving.abort(new Error('Left'));
  await Promise.all(given);
  // Callers hear of the abort at once, while the worker still has its 200 ms to finish.
  expect(ended).not.toHaveBeenCalled();
  expect(await next).toMatchObject({ 0: 8 });
  // The second `never` starts no worker; the replacement is for `double`.
  expect(started).toHaveBeenCalledTimes(2);
  expect(ended).toHaveBeenCalledOnce();
});
