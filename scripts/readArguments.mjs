import { parseArgs } from 'node:util';
import { PlainError } from './say.mjs';

/** Nothing when only the help was asked for, which then has been given. */
export function readArguments(args, options, help) {
  let wantsHelp;
  let values;
  try {
    const known = { ...options, help: { type: 'boolean' } };
    ({ help: wantsHelp, ...values } = parseArgs({ args, options: known }).values);
  } catch (error) {
    throw new PlainError(`${error.message}\n\n${help}`);
  }
  if (!wantsHelp) return values;
  console.log(help);
  return undefined;
}
