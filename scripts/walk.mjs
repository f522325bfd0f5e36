/*
 * Builds the app, lets random walks run over its pages and reports each as it ends, with a failing
 * exit code if one had flaws. The options are split in two: some steer the run, and the rest go on
 * as `wanted`, which holds for all walks. The walking itself happens in a TypeScript source that
 * gets the build and calls back into `tell`.
 */
import { build } from './build.mjs';
import { install } from './install.mjs';
import { readArguments } from './readArguments.mjs';
import { withSource } from './withSource.mjs';

const HELP = `npm run walk                 takes random walks over the pages of lights for ten minutes
npm run walk -- --seed 7     takes walk 7 once more

Options:
  --minutes N                how long, from the seed on or from a random one
  --abreast N                how many walks at a time (4)
  --kind, --company, --errand, --event, --user
                             what all of them have in common, in the words that each walk is told with
  --motion, --dark           on phones that are set so
  --touches 'TOUCH|TOUCH'    these in place of random ones, as a walk with flaws tells them`;

const text = { type: 'string' };
const known = {
  seed: text,
  minutes: text,
  abreast: { type: 'string', default: '4' },
  kind: text,
  company: text,
  errand: text,
  event: text,
  user: text,
  touches: text,
  motion: { type: 'boolean' },
  dark: { type: 'boolean' },
};

function tell(
  { seed, kind, company, errand, event, user },
  { flaws, touches, told },
  seconds,
  isAlone,
) {
  const mark = flaws.length > 0 ? '✗' : '✓';
  console.log(
    `${mark} ${seed}: ${kind}, ${company}, ${errand}, ${event}, ${user} (${Math.round(seconds)} s)`,
  );
  // In a series, a walk without flaws gets one line. The touches are printed in the form that
  // `--touches` takes, joined by the same `|` at which `run` splits them.
  if (flaws.length === 0 && !isAlone) return;
  for (const flaw of flaws) console.log(`  - ${flaw}`);
  // Whoever repeats a walk wants to know how it came to that.
  if (isAlone) for (const [at, touch] of touches.entries()) console.log(`  ${touch}: ${told[at]}`);
  console.log(`  --touches '${touches.join('|')}'`);
}

export async function run(args) {
  const options = readArguments(args, known, HELP);
  if (!options) return;
  const { seed, minutes, abreast, touches, motion, dark, ...wanted } = options;
  await install({ forTests: true });
  const built = await build();
  // `--seed 7` repeats just that walk, with 0 minutes and one at a time. `--seed 7 --minutes 5` is
  // a series that starts at 7, four abreast unless told otherwise.
  const isAlone = seed !== undefined && minutes === undefined;
  const walks = await withSource('/tests/walk/walkOn.ts', ({ walkOn }) =>
    walkOn({
      built: { folder: built.page, build: built.id },
      seed: Number(seed ?? Math.floor(Math.random() * 1e6)),
      minutes: Number(minutes ?? (isAlone ? 0 : 10)),
      abreast: isAlone ? 1 : Number(abreast),
      wanted: { ...wanted, ...(touches && { touches: touches.split('|') }) },
      phone: { hasMotion: motion, colorScheme: dark ? 'dark' : 'light' },
      // The walker's news must be exactly three values, as `isAlone` is added as the fourth.
      tell: (...news) => tell(...news, isAlone),
    }),
  );
  console.log(`\n${walks.all} walks, ${walks.flawed} with flaws`);
  if (walks.flawed > 0) process.exitCode = 1;
}
