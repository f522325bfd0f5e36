/*
 * Checks the lines that reach the printer, and which levels get through. Level and printer are
 * shared by the whole module, so both are set anew before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import {
  logDebug,
  logError,
  logInfo,
  logVerbose,
  logWarn,
  setLogLevel,
  setLogPrinter,
} from './log';

const lines: string[] = [];

beforeEach(() => {
  lines.length = 0;
  setLogPrinter((line) => lines.push(line));
  setLogLevel('verbose');
});

it('writes time, level, tag and message in one line', () => {
  // Built from local date parts, as the printed time is, so the expected text holds in any time
  // zone.
  vi.useFakeTimers({ now: new Date(2024, 0, 5, 7, 8, 9, 45) });
  logDebug('HomeModel', ['two', 3]);
  logError('HomeModel', new Error('no answer'));
  vi.useRealTimers();
  expect(lines).toEqual([
    '2024-01-05 07:08:09.045 D/HomeModel: two,3',
    '2024-01-05 07:08:09.045 E/HomeModel: Error: no answer',
  ]);
});

it.each([
  ['verbose', 'VDIWE'],
  ['debug', 'DIWE'],
  ['error', 'E'],
] as const)('writes what the level %s admits', (level, expected) => {
  setLogLevel(level);
  for (const log of [logVerbose, logDebug, logInfo, logWarn, logError]) log('Test', 'line');
  // The third word is like `D/Test:`, and its first character tells the level.
  expect(lines.map((line) => line.split(' ')[2]?.[0]).join('')).toBe(expected);
});
