import { randomUUID } from 'node:crypto';
import { chmod, mkdir, open, readdir, rename, rm } from 'node:fs/promises';
import { dirname, join, sep } from 'node:path';
import { pause } from '../app/base/waiting';

/** Ends the names of files that were being written; what a crash leaves of them is waste. */
export const UNFINISHED = '.unfinished';

const OWNER_ONLY = 0o600;
/** Of folders, which have to be entered, too. */
export const OWNER_ENTERS = 0o700;

/** What is being written just now, by the paths of the unfinished files. */
const begun = new Map<string, Promise<void>>();

/** For what may have been made by hand or by an older version. */
export async function keepFromOthers(path: string, mode = OWNER_ONLY): Promise<void> {
  await chmod(path, mode).catch((error: NodeJS.ErrnoException) => {
    // On sticks and shares, all may belong to another user, however many may write there.
    if (error.code !== 'EPERM') throw error;
  });
}

/**
 * Replaces a file as a whole: whatever happens meanwhile, the old or the new one is there. All that
 * the app stores is its owner's alone.
 */
export function writeWhole(path: string, data: Uint8Array | string): Promise<void> {
  const unfinished = `${path}.${randomUUID()}${UNFINISHED}`;
  const written = replace(path, unfinished, data).finally(() => begun.delete(unfinished));
  begun.set(unfinished, written);
  return written;
}

async function replace(path: string, unfinished: string, data: Uint8Array | string): Promise<void> {
  await mkdir(dirname(path), { recursive: true, mode: OWNER_ENTERS });
  try {
    const file = await open(unfinished, 'w', OWNER_ONLY);
    try {
      await file.writeFile(data);
      await file.sync();
    } finally {
      await file.close();
    }
    await rename(unfinished, path);
  } catch (error) {
    await rm(unfinished, { force: true });
    throw error;
  }
  await keepNames(dirname(path));
}

/** Otherwise, after a power cut, the old file may be there again. Not every system can do it. */
async function keepNames(folder: string): Promise<void> {
  const names = await open(folder).catch(() => undefined);
  await names?.sync().catch(() => undefined);
  await names?.close();
}

/** Until nothing is being written below a folder: then somebody else may have it. */
export async function whenWritten(folder: string): Promise<void> {
  const running = () =>
    [...begun].flatMap(([path, written]) => (path.startsWith(join(folder, sep)) ? written : []));
  for (let writes = running(); writes.length > 0; writes = running()) {
    await Promise.allSettled(writes);
    // What has waited for its turn begins now.
    await pause(0);
  }
}

/** What can't be read makes room for a new beginning, but its owner may still want to look at it. */
export async function putAside(path: string): Promise<string> {
  const aside = `${path}.broken-${Date.now()}`;
  await rename(path, aside);
  return aside;
}

/** Only while no other host writes there. */
export async function removeUnfinished(folder: string): Promise<void> {
  // What may not be read is not the app's own: disks have such a folder of the system's at their top.
  const entries = await readdir(folder, { withFileTypes: true }).catch(() => []);
  for (const entry of entries) {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) await removeUnfinished(path);
    else if (entry.name.endsWith(UNFINISHED) && !begun.has(path)) await rm(path, { force: true });
  }
}
