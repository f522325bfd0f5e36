import { once } from 'node:events';
import type { Figure } from './Figure';
import { measurements } from './measurements';
import type { Told } from './measureOne';
import { startBeside } from './startBeside';

/** More than twice what the longest of them takes. */
const LONGEST_MS = 4 * 60_000;
const WIDTHS = [84, 40];

const [, , page = '', ...wanted] = process.argv;

/** In a process of its own, so that one that hangs or breaks takes nothing else along. */
async function measure(name: string): Promise<readonly Figure[]> {
  const work = startBeside('measureOne', page, name);
  const timer = setTimeout(() => work.disconnect(), LONGEST_MS);
  const ended = once(work, 'exit');
  const told: Told = await Promise.race([
    once(work, 'message').then(([message]) => message),
    ended.then(() => ({ problem: `gave no figure in its ${LONGEST_MS / 60_000} minutes` })),
  ]);
  await ended;
  clearTimeout(timer);
  return 'figures' in told ? told.figures : [{ what: name, value: told.problem }];
}

function print(...cells: string[]): void {
  console.log(
    cells
      .map((cell, column) => cell.padEnd(WIDTHS[column] ?? 0))
      .join('  ')
      .trimEnd(),
  );
}

print('figure', 'value', 'aim');
/** One after the other, so that none disturbs another. */
for (const name of Object.keys(measurements)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  for (const { what, value, aim = '' } of await measure(name)) print(what, value, aim);
}
