import { execFile } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { delimiter, join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { chromium, type LaunchOptions } from 'playwright-core';
import { writeTestSound } from './testSound';

const run = promisify(execFile);
const PACKAGE = resolve('node_modules', '@sparticuz', 'chromium', 'package.json');
const UNPACK =
  "import('@sparticuz/chromium').then(({ default: chromium }) => chromium.executablePath())";

/** Nothing leaves this machine: what isn't for it goes to a port on which nobody listens. */
const NOWHERE = { server: 'http://127.0.0.1:9', bypass: '127.0.0.1' };

/** How to launch the first browser that runs on this machine. */
export async function findChromium(): Promise<LaunchOptions> {
  const failures: string[] = [];
  const args = [
    '--use-fake-device-for-media-stream',
    // In a window, somebody would have to allow it.
    '--use-fake-ui-for-media-stream',
    `--use-file-for-fake-audio-capture=${await writeTestSound()}`,
  ];
  for await (const [name, candidate] of candidates()) {
    const options = { ...candidate, args, proxy: NOWHERE };
    try {
      const browser = await chromium.launch(options);
      await browser.close();
      return options;
    } catch (error) {
      const reason = String(error)
        .split('\n')
        .find((line) => /error while|rror:/.test(line));
      failures.push(`- ${name}: ${reason ?? error}`);
    }
  }
  throw new Error(
    'No browser runs here, so the app can not be tested. Install Chrome or Chromium, or give its ' +
      `path in CHROMIUM. Tried:\n${failures.join('\n')}`,
  );
}

async function* candidates(): AsyncGenerator<[name: string, options: LaunchOptions]> {
  const { CHROMIUM, PATH = '' } = process.env;
  if (CHROMIUM) {
    yield [CHROMIUM, { executablePath: CHROMIUM }];
    return;
  }
  if (process.platform === 'linux' && process.arch === 'x64') {
    const folder = await unpackedChromium();
    const executablePath = join(folder, 'chromium');
    const env = { ...process.env, FONTCONFIG_FILE: join(folder, 'fonts.conf') };
    yield ['the packaged Chromium', { executablePath, env }];
    // A bare system lacks libraries that the package brings as well.
    const LD_LIBRARY_PATH = join(folder, 'al2023', 'lib');
    yield [
      'the packaged Chromium with its own libraries',
      { executablePath, env: { ...env, LD_LIBRARY_PATH } },
    ];
  }
  yield ['Chrome', { channel: 'chrome' }];
  yield ['Edge', { channel: 'msedge' }];
  for (const folder of PATH.split(delimiter)) {
    const executablePath = join(folder, 'chromium');
    if (existsSync(executablePath)) yield [executablePath, { executablePath }];
  }
}

async function unpackedChromium(): Promise<string> {
  const { version } = JSON.parse(await readFile(PACKAGE, 'utf8'));
  const folder = resolve('.cache', 'chromium', version);
  if (existsSync(folder)) return folder;
  const unfinished = `${folder}.${randomUUID()}`;
  await mkdir(unfinished, { recursive: true });
  // The package decides by its environment where it unpacks, and whether with libraries.
  const env = { ...process.env, TMPDIR: unfinished, AWS_EXECUTION_ENV: 'AWS_Lambda_nodejs20.x' };
  await run(process.execPath, ['--input-type=module', '--eval', UNPACK], { env });
  // Text then looks the same on a machine without fonts.
  await writeFile(
    join(unfinished, 'fonts.conf'),
    `<?xml version="1.0"?><fontconfig><dir>${folder}/fonts</dir><dir>/usr/share/fonts</dir>` +
      `<cachedir>${folder}/font-cache</cachedir></fontconfig>`,
  );
  await rename(unfinished, folder).catch(() => rm(unfinished, { recursive: true }));
  return folder;
}
