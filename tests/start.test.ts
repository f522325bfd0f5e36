/*
 * Starts the host as a real child process and checks what outlives a kill, what a refused start
 * says and what is left when npm dies. A start resolves once the address shows up in the output;
 * if the process closes first, it rejects with all that was printed, which the tests on refusals
 * match. That address then leads to a database or a plain fetch. Processes, links and folders are
 * put away when a test finishes.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { expect, onTestFinished, test } from 'vitest';
import type { Database } from '../app/platform/Database';
import { connectLikePage } from './hostClient';
import { temporaryFolder } from './testPlatform';

const ROUNDS = 3;

interface StartedApp {
  child: ChildProcess;
  url: string;
}

/** Runs the command that people type, and reads the address that it prints. */
const start = (...options: string[]) =>
  startBy(process.execPath, 'scripts/run.mjs', 'start', ...options);

async function startBy(program: string, ...args: string[]): Promise<StartedApp> {
  const child = spawn(program, args);
  onTestFinished(() => void child.kill('SIGKILL'));
  let output = '';
  const url = await new Promise<string>((resolve, reject) => {
    const read = (text: string) => {
      output += text;
      // Chunks can end anywhere, so the search runs over all that has come so far. Once the
      // address is found, the later reject on close has no effect.
      const found = /ready: open (\S+)/.exec(output)?.[1];
      if (found) resolve(found);
    };
    child.stdout.setEncoding('utf8').on('data', read);
    child.stderr.setEncoding('utf8').on('data', read);
    // With the exit alone, its last words may still be on the way.
    child.on('close', () => reject(new Error(output)));
  });
  return { child, url };
}

async function openDatabase(url: string): Promise<Database> {
  const { link, ready } = connectLikePage(url);
  onTestFinished(() => link.close());
  return (await ready).platform.databases.open('lights.db');
}

test('killed in the middle of writes, the host comes back with all that was confirmed', async () => {
  const data = await temporaryFolder(onTestFinished);
  const confirmed: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const { child, url } = await start('--port', '0', '--data', data);
    const database = await openDatabase(url);
    await database.execute('CREATE TABLE IF NOT EXISTS numbers (number INTEGER)');
    const stored = await database.query<{ number: number }>('SELECT number FROM numbers');
    const numbers = new Set(stored.map(({ number }) => number));
    expect(confirmed.filter((number) => !numbers.has(number))).toEqual([]);

    // Listens before the kill is set off, or the exit could be missed and the wait below would
    // hang.
    const killed = new Promise((resolve) => child.once('exit', resolve));
    const write = async () => {
      const number = confirmed.length;
      await database.execute('INSERT INTO numbers (number) VALUES (?)', [number]);
      // Counts only after the answer. A row that was stored but not confirmed leaves the length as
      // it was, so the next round inserts that number again; the table allows this, and the Set
      // hides the double.
      confirmed.push(number);
    };
    const writeOn = async () => {
      for (;;) await write();
    };
    await write();
    // The kill comes after 0, 30 and 60 ms, at different points of the endless writing.
    setTimeout(() => child.kill('SIGKILL'), 30 * round);
    await expect(writeOn()).rejects.toThrow('lost');
    await killed;
  }
});

test('says in plain words why it can not start', async () => {
  const data = await temporaryFolder(onTestFinished);
  const { url } = await start('--port', '0', '--data', data);
  const { port } = new URL(url);
  // Another folder but the same port, so that only the port can be in the way; the next start
  // turns this round.
  await expect(start('--port', port, '--data', `${data}/other`)).rejects.toThrow(
    `Port ${port} is in use`,
  );
  await expect(start('--port', '0', '--data', data)).rejects.toThrow(
    `already running. Open ${url}.`,
  );
  await expect(start('--port', 'abc')).rejects.toThrow('--port takes a number');
  await expect(start('--broadcast', '10.0.0.255')).rejects.toThrow('add --lan');
});

test('leaves nothing running when npm is killed', async () => {
  const data = await temporaryFolder(onTestFinished);
  const { child, url } = await startBy('npm', 'start', '--', '--port', '0', '--data', data);
  // SIGKILL can't be caught, so npm has no chance to pass it on to the host.
  child.kill('SIGKILL');
  await expect.poll(() => fetch(url).catch(() => 'gone')).toBe('gone');
});
