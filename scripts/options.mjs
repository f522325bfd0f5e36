/*
 * Turns what was typed after the command into settings for the host. `readArguments` splits the
 * words by the table of known options, then `readOptions` checks the values and changes the port
 * to a number and the folder to a full path. A wrong value ends in a `PlainError`, and a plea for
 * help in no settings at all.
 */
import { isIPv4 } from 'node:net';
import { resolve } from 'node:path';
import { readArguments } from './readArguments.mjs';
import { PlainError } from './say.mjs';

const HELP = `npm start                    starts the app with a virtual home, no hardware needed
npm start -- --lan           starts it with your own controllers

Options (after "npm start --"):
  --port N                   port of the app's page (4680)
  --host ADDRESS             who may open the page: 127.0.0.1, only this machine (usual);
                             0.0.0.0, your phone and all others who know the app's key
  --data DIR                 folder where the app keeps its data (data/)
  --phones                   tells how a phone that finds the app empty has again what it had
  --help                     this text

With --lan, if they are not found by themselves:
  --address ADDRESS          this machine's address in the network of your controllers
  --broadcast ADDRESS        the address that reaches all of that network`;

/**
 * `address` and `broadcast` have no default, so they are among the values only when typed.
 */
const known = {
  lan: { type: 'boolean', default: false },
  port: { type: 'string', default: '4680' },
  host: { type: 'string', default: '127.0.0.1' },
  data: { type: 'string' },
  address: { type: 'string' },
  broadcast: { type: 'string' },
  phones: { type: 'boolean', default: false },
};

/** Nothing when only the help was asked for, which then has been given. */
export function readOptions(args) {
  const options = readArguments(args, known, HELP);
  if (!options) return undefined;
  // What is left in `network` is therefore just `address` and `broadcast`, as far as given.
  const { port, lan, data, host, phones, ...network } = options;
  // Digits alone pass: 0 and 65535 do, while 65536, -1 and 80a don't.
  if (!/^\d+$/.test(port) || Number(port) > 65535) {
    throw new PlainError(`--port takes a number up to 65535, not "${port}".`);
  }
  for (const [name, address] of Object.entries(network)) {
    if (!lan) throw new PlainError(`--${name} is for your own controllers: add --lan.`);
    if (!isIPv4(address)) {
      throw new PlainError(`--${name} takes an address like 192.168.1.5, not "${address}".`);
    }
  }
  if (data === '') throw new PlainError('--data takes a folder.');
  // npm changes into the project's folder; a path is meant from where the command was typed.
  const dataFolder = data && resolve(process.env.INIT_CWD ?? '.', data);
  // Without --data, `data` stays undefined here.
  return { lan, port: Number(port), host, data: dataFolder, phones, ...network };
}
