/*
 * Lives one home, with seed and step count from the environment, and gathers events, log lines,
 * each open phone's nodes and the faults in one list, written to a file even when the run throws.
 */
import { writeFileSync } from 'node:fs';
import { afterEach, beforeEach, it, vi } from 'vitest';
import { setLogPrinter } from '../../base/log';
import { HomeLife } from './homeLifeFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});
it('dbg', async () => {
  const lines: string[] = [];
  const home = new HomeLife(Number(process.env.SEED));
  const push = home.events.push.bind(home.events);
  home.events.push = (e: string) => {
    lines.push(`#### ${e}`);
    // HomeLife takes the returned length, less one, as the event's index.
    return push(e);
  };
  setLogPrinter((l) => {
    if (lines.length < 400000) lines.push(l.slice(0, 200));
    else {
      // Exiting skips the finally block below, so the lines are written first.
      writeFileSync('/tmp/dbg.log', lines.join('\n'));
      process.exit(1);
    }
  });
  const start = Date.now();
  const dump = () => writeFileSync('/tmp/dbg.log', lines.join('\n'));
  const timer = setInterval(() => {
    // The clock is faked, so these are 48 simulated hours.
    if (Date.now() - start > 3600_000 * 48) {
      dump();
      throw new Error('too long');
    }
  }, 1000);
  try {
    await home.live(Number(process.env.STEPS ?? 24));
    await home.settle();
    lines.push(
      JSON.stringify(
        home.people.map((p) =>
          p.open?.mesh.manager.network.nodes.map((n) => [n.uuid.slice(-4), n.address, n.createdAt]),
        ),
      ),
    );
    // Faults are only noted here and don't fail the test.
    lines.push(`FAULTS ${(await home.faults()).join()}`);
  } finally {
    clearInterval(timer);
    dump();
  }
}, 10000);
