import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT, runProgram } from './project.mjs';
import { DISK_FULL, PlainError, step } from './say.mjs';

const reasons = [
  [
    /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ETIMEDOUT|SOCKET_TIMEOUT|ENETUNREACH/,
    'npm could not reach the place where it gets packages. Check the Internet connection, and the proxy if there is one, then try again.',
  ],
  [/ENOSPC/, DISK_FULL],
  [
    /EACCES|EPERM|EROFS/,
    'You may not write into this folder, or into the one where npm keeps its files.',
  ],
];

/** None where the list is missing, or empty since the power went while it was written. */
function packagesIn(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8')).packages;
  } catch {
    return {};
  }
}

/** Names of what is locked but not installed in that version. */
function missingPackages(forTests) {
  const installed = packagesIn(join(ROOT, 'node_modules', '.package-lock.json'));
  return Object.entries(packagesIn(join(ROOT, 'package-lock.json')))
    .filter(([path, wanted]) => {
      const needed = path !== '' && !wanted.optional && !wanted.devOptional;
      return needed && (forTests || !wanted.dev) && installed[path]?.version !== wanted.version;
    })
    .map(([path]) => path.replace(/^.*node_modules\//, ''));
}

/** Installs what is missing; what only tests need is left out until they run. */
export async function install({ forTests }) {
  if (missingPackages(forTests).length === 0) return;
  const isFirst = !existsSync(join(ROOT, 'node_modules'));
  const args = [
    ...(isFirst ? ['ci'] : ['install', '--no-save']),
    // Later on, leaving them out would take them away again.
    ...(isFirst && !forTests ? ['--omit=dev'] : []),
    // Without a connection, npm would try for a minute before it says so.
    '--fetch-retry-mintimeout=1000',
    '--fetch-retry-maxtimeout=5000',
  ];
  const npm = process.env.npm_execpath;
  const runNpm = (...more) =>
    npm?.includes('npm-cli')
      ? runProgram(process.execPath, [npm, ...args, ...more])
      : runProgram('npm', [...args, ...more], { shell: true });
  const { code, output } = await step('Installing packages', async () => {
    // Without asking for news of each package, which takes a third of the time.
    const result = await runNpm('--prefer-offline');
    // What npm has heard of may be older than what is wanted here.
    return /ETARGET/.test(result.output) ? runNpm() : result;
  });
  if (code === 0 && missingPackages(forTests).length === 0) return;
  const reason = reasons.find(([sign]) => sign.test(output))?.[1];
  throw new PlainError(
    reason ?? `${output.trim()}\nnpm could not install; what it said stands above.`,
  );
}
