import { execFile } from 'node:child_process';

const PATIENCE_MS = 3000;

interface Question {
  tool: string;
  args: readonly string[];
  /** What is asked for stands in its first group. */
  answer: RegExp;
}

/** Tools that come with the systems and only read. The first that knows the answer is heard. */
type Questions = Readonly<Partial<Record<NodeJS.Platform, readonly Question[]>>>;

const nameQuestions: Questions = {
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

const ADDRESS = /(\d+\.\d+\.\d+\.\d+)/;

const gatewayQuestions: Questions = {
  linux: [
    {
      tool: 'ip',
      args: ['-4', 'route', 'show', 'default'],
      // A cable may have a router of its own.
      answer: new RegExp(`^default via ${ADDRESS.source} dev wl`, 'm'),
    },
  ],
  darwin: [{ tool: 'ipconfig', args: ['getoption', 'en0', 'router'], answer: ADDRESS }],
  win32: [
    {
      tool: 'powershell',
      args: [
        '-NoProfile',
        '-Command',
        // The number of Wi-Fi among the kinds of network.
        '"(Get-NetAdapter | where NdisPhysicalMedium -eq 9 | Get-NetRoute -DestinationPrefix 0.0.0.0/0).NextHop"',
      ],
      answer: ADDRESS,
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
  const name = await firstAnswer(nameQuestions[platform], ask);
  return name?.replace(/^"(.*)"$/, '$1');
}

/** Address of the router of that Wi-Fi, where its system tells: in a light's own Wi-Fi, the light itself. */
export const wifiGateway = (
  platform = process.platform,
  ask = askTool,
): Promise<string | undefined> => firstAnswer(gatewayQuestions[platform], ask);

async function firstAnswer(
  questions: readonly Question[] = [],
  ask: typeof askTool,
): Promise<string | undefined> {
  for (const { tool, args, answer } of questions) {
    const found = answer.exec((await ask(tool, args)) ?? '')?.[1]?.replace(/\r$/, '');
    if (found && !secrecy.has(found)) return found;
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
