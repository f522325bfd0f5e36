/** In plain words for who uses the app; the reason is only for the person who started the host. */
export type TellProblem = (text: string, reason?: unknown) => void;

/** Tells the person who started the host; the app goes on. */
export function logProblem(what: string, reason?: unknown): void {
  const why = reason instanceof Error ? reason.message : reason;
  console.error(why === undefined ? what : `${what}: ${why}`);
}
