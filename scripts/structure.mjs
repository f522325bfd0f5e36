/*
 * Compares the app's sources with the table in CONTRIBUTING.md and prints what doesn't fit. It
 * works as soon as it is started, and its exit code tells the caller whether anything was found.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './project.mjs';
import { findingsIn } from './structure/findings.mjs';
import { readTexts } from './structure/sources.mjs';
import { waiting } from './structure/waiting.mjs';

/** Checks how the app's folders and files hang together, as told in CONTRIBUTING.md. */
const guide = readFileSync(join(ROOT, 'CONTRIBUTING.md'), 'utf8');
const findings = findingsIn(readTexts(ROOT), { guide, waiting });

// Places with the same advice are listed together above it, so the advice appears once.
for (const todo of new Set(findings.map((finding) => finding.todo))) {
  const places = findings.filter((finding) => finding.todo === todo).map(({ at }) => at);
  console.log(`${places.join('\n')}\n  ${todo}\n`);
}
if (findings.length > 0) process.exitCode = 1;
