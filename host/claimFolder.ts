import { createHash, randomBytes } from 'node:crypto';
import {
  access,
  constants,
  mkdir,
  mkdtemp,
  readdir,
  realpath,
  rename,
  rm,
  symlink,
} from 'node:fs/promises';
import { connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { OWNER_ENTERS, UNFINISHED } from './writeWhole';

const SOCKET = '.sock';
/** Disks that hold no sockets, such as some that were made for cameras. */
const NO_SOCKETS_HERE = ['ENOTSUP', 'EOPNOTSUPP', 'EPERM'];

/** How long another host that lives may take to answer. */
const ANSWER_MS = 5000;
/** Leaves the folder to the one who asks. */
const GO_AHEAD = 'go ahead';
/** Begins every other answer; the address of the app follows, once it has one. */
const IN_USE = 'in use ';

export class FolderInUseException extends Error {
  /** Where the other host's app is, if it could be asked. */
  readonly address: string;

  constructor(folder: string, address = '') {
    super(`The data in ${resolve(folder)} is in use by another host`);
    this.address = address;
  }
}

export interface ClaimedFolder {
  /** The address of the host. Others who try to claim the folder are told of it. */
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
  await access(folder, constants.W_OK);
  const real = await realpath(folder);
  const name = `lights-${createHash('sha256').update(real).digest('hex').slice(0, 16)}`;
  const claim = new Claim(folder);
  if (process.platform === 'win32') {
    // The system gives such a name to one process only, and takes it back when that has ended.
    await claim.listen(`\\\\.\\pipe\\${name}`);
    return claim;
  }
  // Addresses of sockets may only be short; a path to a folder needn't be.
  const shortcuts = await mkdtemp(join(tmpdir(), 'lights-'));
  try {
    const shortcut = join(shortcuts, 'data');
    await symlink(real, shortcut);
    await claim.compete(shortcut, 'host').catch((error: NodeJS.ErrnoException) => {
      if (!NO_SOCKETS_HERE.includes(error.code ?? '')) throw error;
      return claim.compete(tmpdir(), name);
    });
  } finally {
    await rm(shortcuts, { recursive: true, force: true });
  }
  return claim;
}

/**
 * Each start has a socket with a name of its own, and asks all others that it finds. Of two that
 * start together, at least one finds the other, and the lesser name goes ahead. So nobody has to take
 * the place of a dead owner, where another may already stand.
 */
class Claim implements ClaimedFolder {
  address = '';
  readonly #folder: string;
  readonly #id = randomBytes(5).toString('hex');
  readonly #server = createServer((socket) => {
    socket.on('error', () => undefined);
    socket.setEncoding('utf8').once('data', (id: string) => socket.end(this.#answer(id)));
  });
  #state: 'asking' | 'owner' | 'lost' = 'asking';
  #socket = '';

  constructor(folder: string) {
    this.#folder = folder;
    this.#server.unref();
  }

  /** The prefix tells the sockets of this folder from all else in the place. */
  async compete(place: string, prefix: string): Promise<void> {
    const own = `${prefix}-${this.#id}${SOCKET}`;
    const unfinished = join(place, own + UNFINISHED);
    this.#state = 'asking';
    try {
      await this.listen(unfinished);
      this.#socket = join(await realpath(place), own);
      // Only now that it answers: others take a silent socket for that of a dead host.
      await rename(unfinished, this.#socket);
      const others = (await readdir(place)).filter(
        (name) => name !== own && name.startsWith(prefix) && name.endsWith(SOCKET),
      );
      await Promise.all(others.map((name) => this.#ask(join(place, name))));
      if (this.#state !== 'asking') throw new FolderInUseException(this.#folder);
      this.#state = 'owner';
      for (const name of others) await rm(join(place, name), { force: true });
    } catch (error) {
      this.#state = 'lost';
      await this.release();
      // The socket is gone: only a host that has the folder removes those of others.
      const isCleared = (error as NodeJS.ErrnoException).code === 'ENOENT';
      throw isCleared ? new FolderInUseException(this.#folder) : error;
    }
  }

  listen(path: string): Promise<void> {
    return new Promise((listening, failed) => {
      this.#server.once('error', (error: NodeJS.ErrnoException) => {
        failed(error.code === 'EADDRINUSE' ? new FolderInUseException(this.#folder) : error);
      });
      // Open for all users of the machine: anybody who starts a host here has to hear that there is one.
      this.#server.listen({ path, readableAll: true, writableAll: true }, listening);
    });
  }

  async release(): Promise<void> {
    if (this.#socket) await rm(this.#socket, { force: true });
    await new Promise((released) => this.#server.close(released));
  }

  #answer(id: string): string {
    if (this.#state === 'owner' || (this.#state === 'asking' && this.#id < id)) {
      return IN_USE + this.address;
    }
    this.#state = 'lost';
    return GO_AHEAD;
  }

  /** Throws if the folder is or will be another's. */
  async #ask(path: string): Promise<void> {
    const answer = await askOther(path, this.#id);
    // The other process has ended before it could say a word.
    if (answer === '') await this.#ask(path);
    else if (answer !== GO_AHEAD) {
      throw new FolderInUseException(this.#folder, answer.replace(IN_USE, ''));
    }
  }
}

/** What another host says, if it lives. One that can't be asked has the folder. */
function askOther(path: string, id: string): Promise<string> {
  return new Promise((resolve) => {
    const socket = connect(path, () => socket.write(id));
    let answer = '';
    const finish = (text: string) => {
      resolve(text);
      socket.destroy();
    };
    socket.setEncoding('utf8').on('data', (text) => {
      answer += text;
    });
    socket.setTimeout(ANSWER_MS, () => finish(IN_USE));
    socket.once('end', () => finish(answer));
    socket.once('error', ({ code }: NodeJS.ErrnoException) => {
      if (code === 'ENOENT' || code === 'ECONNREFUSED') finish(GO_AHEAD);
      else finish(code === 'ECONNRESET' || code === 'EPIPE' ? answer : IN_USE);
    });
  });
}
