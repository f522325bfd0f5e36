import { within } from '../../../base/waiting';

const ANSWER_MS = 10_000;

/** A radio link to a controller's loader. */
export interface LoaderLink {
  /** Resolves when the loader has taken all of them. */
  send(packets: readonly Uint8Array[]): Promise<void>;
  /** Rejects when the link ends before. */
  nextPacket(): Promise<Uint8Array>;
}

/** A loader that says no, or something else than was agreed. */
export class LoaderRefusalException extends Error {
  override name = 'LoaderRefusalException';
}

/** Gives what the loader says next; it is listened to before the work begins. */
export async function answerTo(
  link: LoaderLink,
  work: () => Promise<void>,
  timeoutMs = ANSWER_MS,
): Promise<Uint8Array> {
  const answer = link.nextPacket();
  // When the work fails, nobody awaits the answer: its failure would count as an error that nobody
  // handles.
  answer.catch(() => undefined);
  await work();
  return within(timeoutMs, answer);
}

export function ask(link: LoaderLink, command: Uint8Array): Promise<Uint8Array> {
  return answerTo(link, () => link.send([command]));
}
