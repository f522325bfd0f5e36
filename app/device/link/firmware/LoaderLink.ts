import { within } from '../../../base/waiting';
import { DeviceConnectionException } from '../../command/DeviceExceptions';

const ANSWER_MS = 10_000;

/** A radio link to a controller's loader. */
export interface LoaderLink {
  /** Gives whether the radio has sent it. */
  write(packet: Uint8Array, waitForResponse: boolean): Promise<boolean>;
  /** Rejects when the link ends before. */
  nextValue(): Promise<Uint8Array>;
}

/** A loader that says no, or something else than was agreed. */
export class LoaderRefusalException extends Error {
  override name = 'LoaderRefusalException';
}

export async function writeSurely(work: Promise<boolean>): Promise<void> {
  if (!(await work)) throw new DeviceConnectionException('The radio has not sent the packet');
}

/** Gives what the loader says next; it is listened to before the work begins. */
export async function answerTo(
  link: LoaderLink,
  work: () => Promise<void>,
  timeoutMs = ANSWER_MS,
): Promise<Uint8Array> {
  const answer = link.nextValue();
  // Whoever has given up on it doesn't want to hear how it ended.
  answer.catch(() => undefined);
  await work();
  return within(timeoutMs, answer);
}

export function ask(link: LoaderLink, command: Uint8Array): Promise<Uint8Array> {
  return answerTo(link, () => writeSurely(link.write(command, true)));
}
