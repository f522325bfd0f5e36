const TELL_AGAIN_MS = 10_000;

/** What went wrong in words that need no stack beside them. */
export class PlainError extends Error {
  isPlain = true;
}

export const DISK_FULL = 'The disk is full. Make some room, then try again.';

/** Says what is being done while it takes, and how long it took. A program's `code` tells its end. */
export async function step(text, work) {
  const start = Date.now();
  const seconds = () => `${Math.round((Date.now() - start) / 1000)} s`;
  const line = process.stdout.isTTY ? '\r\x1b[2K' : '';
  if (line) process.stdout.write(`${text} ...`);
  else console.log(`${text} ...`);
  const ticking = setInterval(
    () => {
      if (line) process.stdout.write(`${line}${text} ... ${seconds()}`);
      else console.log(`  still at it, ${seconds()}`);
    },
    line ? 1000 : TELL_AGAIN_MS,
  );
  try {
    const result = await work();
    console.log(`${line}${text}: ${result?.code ? 'failed after' : 'done in'} ${seconds()}`);
    return result;
  } catch (error) {
    console.log(`${line}${text}: failed after ${seconds()}`);
    throw error;
  } finally {
    clearInterval(ticking);
  }
}
