import { createHash, randomUUID } from 'node:crypto';
import { mkdir, mkdtemp, realpath, rename, rm, symlink, unlink } from 'node:fs/promises';
import { connect, createServer, type Server } from 'node:net';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { OWNER_ENTERS } from './writeWhole';

const SOCKET = 'host.sock';
/** Disks that hold no sockets, such as some that were made for cameras. */
const NO_SOCKETS_HERE = ['ENOTSUP', 'EOPNOTSUPP', 'EPERM'];

/** How long an owner that lives may take to say where it is. */
const ANSWER_MS = 1000;

export class FolderInUseException extends Error {
  /** Where the other host's app is, if it could be asked. */
  readonly address: string;

  constructor(folder: string, address = '') {
    super(`The data in ${resolve(folder)} is in use by another host`);
    this.address = address;
  }
}

export interface ClaimedFolder {
  /** Who tries to claim the folder meanwhile is told so. */
  address: string;
  release(): Promise<void>;
}

/**
 * Makes this process the only one that works in a folder, until it ends in whatever way.
 * A listening socket tells a living owner from one that was killed; a file alone could not. It lies
 * in the folder itself, so that nobody comes to it by another way.
 */
export async function claimFolder(folder: string): Promise<ClaimedFolder> {
  await mkdir(folder, { recursive: true, mode: OWNER_ENTERS });
  const real = await realpath(folder);
  const claimed: ClaimedFolder = {
    address: '',
    release: async () => {
      await rm(join(real, SOCKET), { force: true });
      await new Promise((released) => server.close(released));
    },
  };
  const name = `lights-${createHash('sha256').update(real).digest('hex').slice(0, 16)}`;
  const server = createServer((socket) => {
    socket.on('error', () => undefined);
    socket.end(claimed.address);
  });
  if (process.platform === 'win32') await listen(server, `\\\\.\\pipe\\${name}`, folder);
  else {
    // Addresses of sockets may only be short; a path to a folder needn't be.
    const shortcuts = await mkdtemp(join(tmpdir(), 'lights-'));
    try {
      const shortcut = join(shortcuts, 'data');
      await symlink(real, shortcut);
      await claim(server, join(shortcut, SOCKET), folder).catch((error: NodeJS.ErrnoException) => {
        if (!NO_SOCKETS_HERE.includes(error.code ?? '')) throw error;
        return claim(server, join(tmpdir(), name), folder);
      });
    } finally {
      await rm(shortcuts, { recursive: true, force: true });
    }
  }
  server.unref();
  return claimed;
}

async function claim(server: Server, path: string, folder: string): Promise<void> {
  const owner = await askOwner(path);
  if (owner === 'killed') await removeOld(path, folder);
  else if (owner !== 'none') throw new FolderInUseException(folder, owner.address);
  await listen(server, path, folder);
}

/** Moved before it is removed: another start may have taken the place of the dead one just now. */
async function removeOld(path: string, folder: string): Promise<void> {
  const old = `${path}.${randomUUID()}`;
  const isThere = await rename(path, old).then(
    () => true,
    () => false,
  );
  if (!isThere) return;
  if (typeof (await askOwner(old)) === 'object') {
    await rename(old, path);
    throw new FolderInUseException(folder);
  }
  await unlink(old);
}

function listen(server: Server, path: string, folder: string): Promise<void> {
  return new Promise((listening, failed) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      failed(error.code === 'EADDRINUSE' ? new FolderInUseException(folder) : error);
    });
    // Whoever else may start a host here has to hear that there is one.
    server.listen({ path, readableAll: true, writableAll: true }, listening);
  });
}

/** An owner that lives has an address; it is empty for one whom this user may not ask. */
function askOwner(path: string): Promise<{ address: string } | 'killed' | 'none'> {
  return new Promise((answer) => {
    const socket = connect(path);
    let address = '';
    const finish = () => {
      answer({ address });
      socket.destroy();
    };
    socket.setEncoding('utf8').on('data', (text) => {
      address += text;
    });
    socket.once('connect', () => socket.setTimeout(ANSWER_MS, finish)).once('end', finish);
    socket.once('error', ({ code }: NodeJS.ErrnoException) => {
      if (code === 'ENOENT') answer('none');
      else answer(code === 'ECONNREFUSED' ? 'killed' : { address });
    });
  });
}
