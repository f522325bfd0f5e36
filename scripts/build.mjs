import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { open, readdir, readFile, rename, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import { forFiles, ROOT, runProgram } from './project.mjs';
import { DISK_FULL, PlainError, step } from './say.mjs';

const sourceFolders = [
  'app',
  'host',
  'virtual',
  'public',
  'index.html',
  'vite.config.ts',
  'package-lock.json',
];
const BUILDS = join(ROOT, '.cache', 'builds');
const BUILDS_KEPT = 20;

/** Changes with everything that goes into the app. */
async function sourcesHash() {
  const files = [];
  for (const source of sourceFolders) {
    const path = join(ROOT, source);
    if (!existsSync(path)) continue;
    const inside = (await stat(path)).isDirectory()
      ? await readdir(path, { recursive: true, withFileTypes: true })
      : undefined;
    if (!inside) files.push(path);
    for (const entry of inside ?? []) {
      const isSource = entry.isFile() && !/\.test\.tsx?$/.test(entry.name);
      if (isSource) files.push(join(entry.parentPath, entry.name));
    }
  }
  const hash = createHash('sha256');
  const contents = await forFiles(files.sort(), (file) => readFile(file));
  for (const [index, content] of contents.entries()) {
    hash.update(`${files[index].slice(ROOT.length)}\0${content.length}\0`).update(content);
  }
  return hash.digest('hex').slice(0, 20);
}

/** Hosts that run keep using the build they started with, so it must not vanish under them. */
async function removeOldBuilds() {
  const folders = await Promise.all(
    (await readdir(BUILDS)).map(async (name) => {
      const folder = join(BUILDS, name);
      return { folder, time: (await stat(folder)).mtimeMs };
    }),
  );
  folders.sort((one, other) => other.time - one.time);
  const old = folders.slice(BUILDS_KEPT).map(({ folder }) => rm(folder, { recursive: true }));
  await Promise.all(old);
}

/** Until all of it is on the disk: after a power cut, its files would be there, but empty. */
async function settle(folder) {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true });
  const sync = async ({ parentPath, name }) => {
    const file = await open(join(parentPath, name), 'r+');
    await file.sync().finally(() => file.close());
  };
  await forFiles(
    entries.filter((entry) => entry.isFile()),
    sync,
  );
}

/**
 * Gives the folder with the built page and host, which are only built when their sources have
 * changed. A folder is complete from the moment it has its name.
 */
export async function build() {
  const id = await sourcesHash();
  const folder = join(BUILDS, id);
  const built = { id, page: join(folder, 'page'), host: join(folder, 'host', 'runHost.js') };
  if (existsSync(folder)) return built;
  const unfinished = join(BUILDS, `unfinished-${randomUUID()}`);
  // In a process of its own, whose memory the host then doesn't carry along.
  const { code, output } = await step('Building the app', () =>
    runProgram(process.execPath, [join(ROOT, 'scripts', 'bundle.mjs'), unfinished], {
      // Tests build too, and their build is kept for the next start.
      env: { ...process.env, NODE_ENV: 'production' },
    }),
  );
  if (code !== 0) {
    await rm(unfinished, { recursive: true, force: true });
    throw new PlainError(
      /ENOSPC|No space left/.test(output)
        ? DISK_FULL
        : `${output.trim()}\nThe app could not be built; the reason stands above.`,
    );
  }
  await settle(unfinished);
  await rename(unfinished, folder).catch(async (error) => {
    // Someone else was faster with the same build.
    await rm(unfinished, { recursive: true });
    if (!existsSync(folder)) throw error;
  });
  await removeOldBuilds();
  return built;
}
