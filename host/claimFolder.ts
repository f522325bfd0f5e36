import { createHash } from 'node:crypto';
import { unlink } from 'node:fs/promises';
import { connect, createServer } from 'node:net';
import { tmpdir, userInfo } from 'node:os';
import { join, resolve } from 'node:path';

export class FolderInUseException extends Error {
  constructor(folder: string) {
    super(`The data in ${resolve(folder)} is in use by another host`);
  }
}

/**
 * Makes this process the only one that works in a folder, until it ends in whatever way.
 * A listening socket tells a living owner from one that was killed; a file alone could not.
 */
export async function claimFolder(folder: string): Promise<() => Promise<void>> {
  const hash = createHash('sha256').update(resolve(folder)).digest('hex').slice(0, 16);
  const name = `lights-${userInfo().username}-${hash}`;
  const path = process.platform === 'win32' ? `\\\\.\\pipe\\${name}` : join(tmpdir(), name);
  if (await isAnswered(path)) {
    throw new FolderInUseException(folder);
  }
  await unlink(path).catch(() => undefined);
  const server = createServer((socket) => socket.destroy());
  await new Promise<void>((listening, failed) => {
    server.once('error', failed);
    server.listen(path, listening);
  });
  server.unref();
  return () => new Promise((released) => server.close(() => released()));
}

function isAnswered(path: string): Promise<boolean> {
  return new Promise((answer) => {
    const socket = connect(path);
    socket.once('connect', () => {
      socket.destroy();
      answer(true);
    });
    socket.once('error', () => answer(false));
  });
}
