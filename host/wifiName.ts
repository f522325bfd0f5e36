import { execFile } from 'node:child_process';

const PATIENCE_MS = 3000;

interface Question {
  tool: string;
  args: readonly string[];
  /** The name stands in its first group. */
  answer: RegExp;
}

/** Tools that come with the systems and only read. The first that knows the name is heard. */
const questions: Readonly<Partial<Record<NodeJS.Platform, readonly Question[]>>> = {
  linux: [
    { tool: 'iwgetid', args: ['--raw'], answer: /^(.+)$/m },
    {
      tool: 'nmcli',
      args: ['-e', 'no', '-g', 'active,ssid', 'device', 'wifi', 'list', '--rescan', 'no'],
      answer: /^yes:(.+)$/m,
    },
  ],
  darwin: [
    { tool: 'networksetup', args: ['-getairportnetwork', 'en0'], answer: /^Current .*?: (.+)$/m },
    { tool: 'ipconfig', args: ['getsummary', 'en0'], answer: /^\s*SSID : (.+)$/m },
  ],
  win32: [
    {
      // In the system's own code page, every letter beyond ASCII would be another one.
      tool: 'cmd',
      args: ['/d', '/s', '/c', '"chcp 65001 > nul & netsh wlan show interfaces"'],
      answer: /^\s*SSID\s*: (.+)$/m,
    },
  ],
};

/** What systems say that keep the name to themselves. */
const secrecy: ReadonlySet<string> = new Set(['<unknown ssid>', '<redacted>']);

/** Name of the Wi-Fi network that this machine is in, where its system tells. */
export async function wifiName(
  platform = process.platform,
  ask = askTool,
): Promise<string | undefined> {
  for (const { tool, args, answer } of questions[platform] ?? []) {
    const name = answer.exec((await ask(tool, args)) ?? '')?.[1]?.replace(/\r$/, '');
    if (name && !secrecy.has(name)) return name.replace(/^"(.*)"$/, '$1');
  }
  return undefined;
}

function askTool(tool: string, args: readonly string[]): Promise<string | undefined> {
  return new Promise((resolve) => {
    // On Windows, it has a console of its own: no other changes its code page.
    const options = { timeout: PATIENCE_MS, windowsHide: true, windowsVerbatimArguments: true };
    execFile(tool, args, options, (error, output) => resolve(error ? undefined : output));
  });
}
