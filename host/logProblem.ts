/** Tells the person who started the host; the app goes on. */
export function logProblem(what: string, reason: unknown): void {
  console.error(`${what}: ${reason instanceof Error ? reason.message : String(reason)}`);
}
