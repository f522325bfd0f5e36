/*
 * Starts the app's host from command line options, on the real network or with a virtual home, and
 * keeps it running until a signal or the end of npm stops it. Errors at the start are turned into
 * messages that a person can act on; later ones are logged, and the host goes on. Signals and the
 * watch on npm lead to the same orderly end, which waits for firmware being written and closes the
 * host before the virtual home. The rest prints what the user needs to open the app.
 */
import { execFile } from 'node:child_process';
import type { RequestListener, Server } from 'node:http';
import { networkInterfaces } from 'node:os';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { PASSED_ON_PATH } from '../app/platform/browserAddress';
import { version } from '../package.json';
import { VirtualHome } from '../virtual/VirtualHome';
import { FolderInUseException } from './claimFolder';
import { logProblem } from './logProblem';
import { realSurroundings } from './Surroundings';
import { servedFiles } from './servedFiles';
import { isEverywhere, type RunningHost, startHost } from './startHost';
import { UdpNetwork } from './UdpNetwork';

const PARENT_CHECK_MS = 500;

/** What was asked for on the command line. */
export interface RunOptions {
  lan: boolean;
  port: number;
  host: string;
  data?: string;
  /**
   * Counts with `lan` alone, like `broadcast`: the virtual home is opened without either.
   */
  address?: string;
  broadcast?: string;
  /** Tells how phones that find the app empty have again what they had. */
  phones?: boolean;
}

export interface ServedApp {
  /** Names the version of the page. */
  build: string;
  /** The folder of the built page, or what serves it while it is worked on. */
  page: string | RequestListener;
  server?: Server;
}

/** An error whose message says it all. */
class StartException extends Error {
  readonly isPlain = true;
}

/** Starts the host for a person at a terminal. */
export async function runHost(options: RunOptions, app: ServedApp): Promise<void> {
  const { address, broadcast } = options;
  // Two default folders, so that trying the virtual home leaves the data of the real one alone.
  const dataFolder = options.data ?? (options.lan ? 'data/own' : 'data/virtual');
  // Always throws, so whatever passes a `catch(fail)` is a started host or an opened home.
  const fail = (error: NodeJS.ErrnoException) => {
    throw explained(error, options, dataFolder);
  };
  const surroundings = options.lan
    ? realSurroundings({ ...(address && { address }), ...(broadcast && { broadcast }) })
    : await openVirtualHome(dataFolder).catch(fail);
  const page = typeof app.page === 'string' ? servedFiles(app.page) : app.page;
  const host = await startHost({
    dataFolder,
    appVersion: version,
    surroundings,
    page: surroundings instanceof VirtualHome ? besideCloud(page, surroundings) : page,
    build: app.build,
    address: options.host,
    port: options.port,
    ...(app.server && { server: app.server }),
  }).catch(fail);

  // Once the terminal is closed, each line for it fails. To tell of that takes another line, without end.
  for (const terminal of [process.stdout, process.stderr]) terminal.on('error', () => undefined);
  // One failed request must not take the app away from its user.
  process.on('uncaughtException', (error) => logProblem('Unexpected', error));
  // Both handlers are set after the start, so that an error before it still ends the program.
  process.on('unhandledRejection', (error) => logProblem('Unexpected', error));
  const close = async () => {
    if (host.firmware.isWriting) {
      console.log(
        '\nA light is getting its firmware. The app ends when the light has all of it; ' +
          'with another Ctrl+C at once, and the light then waits for the rest.',
      );
      await host.firmware.settled();
    }
    // The host goes first, because it works with the virtual home until it is closed.
    await host.close();
    if (surroundings instanceof VirtualHome) await surroundings.close();
  };
  // Exits explicitly, as open sockets or timers could keep the process alive. A failure while
  // closing is logged, and the exit still follows.
  const end = () =>
    void close()
      .catch((error) => logProblem('Not everything could be kept', error))
      .finally(() => process.exit(0));
  // `once` removes the handler at its first run. A second Ctrl+C then meets Node's default and
  // ends the process at once, as the message about firmware says.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, end);
  // npm sets this variable for the scripts that it runs. A program started directly isn't watched,
  // and may outlive its parent.
  if (process.env.npm_lifecycle_event) await whenOrphaned(end);

  const own = await surroundings.network.info();
  console.log(`\n${welcomeText(options, host, own.address)}\n`);
  if (options.phones) console.log(`${await phonesText(host)}\n`);
  if (surroundings instanceof VirtualHome) {
    console.log(`New lights ask for the password of its Wi-Fi: ${surroundings.wifiPassword}\n`);
    const address = await openToDesks(surroundings);
    if (address) console.log(`A lighting desk on this machine finds its node at ${address}\n`);
  }
}

/** Where a virtual node can be: desks mostly take the first address for themselves, but a Mac has no other. */
const DESK_ADDRESSES = ['127.0.0.2', '127.0.0.1'];
const DESK_BROADCAST = '127.255.255.255';

/** Gives the address. The home is complete without it. */
async function openToDesks(home: VirtualHome): Promise<string | undefined> {
  const at = (address: string) => new UdpNetwork(() => ({ address }), address);
  for (const address of DESK_ADDRESSES) {
    // An address that can't be opened counts as a refusal, so the next one is tried.
    const isOpen = await home.openToDesks(at(address), at(DESK_BROADCAST)).catch(() => false);
    if (isOpen) return address;
  }
  return undefined;
}

/** Phones don't reach the virtual home's cloud, which listens on this machine alone. */
function besideCloud(page: RequestListener, { cloud }: VirtualHome): RequestListener {
  return (request, response) => {
    const isForCloud = request.url?.startsWith(`${PASSED_ON_PATH}/`);
    // Keeps the slash after the prefix: were the prefix `/x`, `/x/login` would become `/login`,
    // while `/xy` would go to the page.
    if (isForCloud) request.url = request.url?.slice(PASSED_ON_PATH.length);
    (isForCloud ? cloud.passOn : page)(request, response);
  };
}

/** A signal that ends npm doesn't reach the program that npm has started. */
async function whenOrphaned(end: () => void): Promise<void> {
  // Must be read at the start: when the parent ends, the system gives the process another one, and
  // the difference tells.
  const parent = process.ppid;
  const npm = await shellOwner(parent);
  const watch = setInterval(() => {
    // Say npm is 100, its shell 200 and this process 300. If 100 ends and 200 stays, the parent is
    // still 200, and the check on 100 alone notices. Without a known npm, the parent has to do.
    if (process.ppid === parent && (npm === undefined || isRunning(npm))) return;
    clearInterval(watch);
    end();
  }, PARENT_CHECK_MS);
}

/** npm starts programs by a shell. Some shells stay in between, and outlive npm. */
async function shellOwner(id: number): Promise<number | undefined> {
  // The `=` signs leave out the headings. Where `ps` is missing or fails, the owner stays unknown.
  const asked = promisify(execFile)('ps', ['-o', 'ppid=', '-o', 'comm=', '-p', String(id)]);
  const found = await asked.catch(() => undefined);
  // `  100 /bin/sh` gives 100. `  100 node` gives nothing, as then the parent is no shell.
  const [, owner] = /^\s*(\d+) .*sh$/m.exec(found?.stdout ?? '') ?? [];
  return owner === undefined ? undefined : Number(owner);
}

function isRunning(id: number): boolean {
  try {
    // Signal 0 sends nothing and just checks that the process exists.
    return process.kill(id, 0);
  } catch (error) {
    // EPERM means that the process is there but belongs to another user. With other errors it
    // counts as ended.
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

async function openVirtualHome(dataFolder: string): Promise<VirtualHome> {
  const home = await VirtualHome.open(join(dataFolder, 'virtual-home'));
  const bedroom = home.radio.controllers.find(({ name }) => name === 'Bedroom');
  if (bedroom) home.cloud.firmware.release(bedroom, { version: 130, notes: 'Softer fades.' });
  // The codes appear on the terminal, where whoever tries the virtual home can read them.
  home.cloud.onMail = ({ to, code }) => console.log(`E-mail to ${to}: your code is ${code}`);
  return home;
}

function welcomeText(options: RunOptions, host: RunningHost, address?: string): string {
  const lines = [`The app is ready: open ${host.url}`];
  if (isEverywhere(options.host)) {
    // One line for each IPv4 address that other machines may reach: with cable and Wi-Fi both
    // connected, there are two.
    const addresses = Object.values(networkInterfaces())
      .flatMap((found) => found ?? [])
      .filter(({ family, internal }) => family === 'IPv4' && !internal);
    lines.push(
      ...addresses.map(
        (found) => `On your phone: https://${found.address}:${host.port}/${host.key}`,
      ),
      "Your phone asks about its certificate: it is the app's own, so go on.",
      'The letters at the end let it in. They stay the same: give them only to whom you trust.',
    );
  }
  if (!options.lan) lines.push('It shows a virtual home. Your own controllers: npm start -- --lan');
  else if (address) lines.push(`It looks for your controllers from ${address}.`);
  else lines.push('This machine is in no network, so no controllers will be found yet.');
  return [...lines, 'Ctrl+C ends it.'].join('\n');
}

async function phonesText(host: RunningHost): Promise<string> {
  const phones = (await host.phones()).map(({ key, name = 'A phone', usedAt }) => {
    const time = usedAt.toLocaleString('en', { dateStyle: 'long', timeStyle: 'short' });
    return `  /${key}  ${name}, last used on ${time}`;
  });
  if (phones.length === 0) return 'No phone has used the app yet.';
  return [
    "Is the app empty on a phone that had its lights? Open the app's address there, with its letters at the end:",
    ...phones,
    'Whoever opens that has all that the phone had, its account too. The letters work once, within an hour.',
  ].join('\n');
}

function explained(
  error: NodeJS.ErrnoException,
  { port, host }: RunOptions,
  dataFolder: string,
): Error {
  // A second start needs another port as well as another folder, so the advice changes both: with
  // port 8080 it names 8081.
  if (error instanceof FolderInUseException) {
    return new StartException(
      `${error.message}: the app is already running. Open ${error.address || 'the address that it printed'}. ` +
        'To start it a second time, give it a folder of its own: ' +
        `npm start -- --port ${port + 1} --data FOLDER`,
    );
  }
  switch (error.code) {
    case 'EADDRINUSE':
      return new StartException(
        `Port ${port} is in use. If the app is already running, open http://127.0.0.1:${port}; ` +
          `otherwise choose another port: npm start -- --port ${port + 1}`,
      );
    // The first code stands for an address that no interface here has, the second for a name that
    // can't be resolved.
    case 'EADDRNOTAVAIL':
    case 'ENOTFOUND':
      return new StartException(`--host takes an address of this machine, which ${host} is not.`);
    case 'ENOSPC':
    case 'EDQUOT':
      return new StartException(
        `There is no room left for what the app stores in ${resolve(dataFolder)}. ` +
          'Make some, or choose a folder on another disk: npm start -- --data FOLDER',
      );
    case 'EACCES':
      return new StartException(`You may not use this: ${error.message}`);
    default:
      // Errors of the file system carry a path. Anything else is passed on unchanged, with its
      // stack.
      return error.path
        ? new StartException(`The app can't store its data there: ${error.message}`)
        : error;
  }
}
