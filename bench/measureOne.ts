import type { Figure } from './Figure';
import { measurements } from './measurements';

/** What is told to the parent process, which named the measurement. */
export type Told = { figures: readonly Figure[] } | { problem: string };

// With it, all that was opened goes: playwright closes its browsers.
process.on('disconnect', () => process.exit());
const [, , , name = ''] = process.argv;
const told: Told = await Promise.resolve(measurements[name]?.()).then(
  (figures = []) => ({ figures }),
  (error) => ({ problem: String(error).split('\n', 1).join() }),
);
process.send?.(told, () => process.exit());
