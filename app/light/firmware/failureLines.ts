import { TavikException } from '../../device/command/DeviceExceptions';

/** What the log says of a failure, by how far the update has come. People who help users search for these words. */
export const failureLines = {
  unbegun: (words: string) => words,
  download: (words: string) => `download error: ${words}`,
  network: (words: string) => `fw update error: ${words}`,
  others: (words: string) => `write ota data error: ${words}.`,
};

/** The words with which a light or the cloud refuses say more than that it did. */
export function wordsOf(error: unknown): string {
  const cause = error instanceof Error ? (error.cause ?? error) : error;
  return cause instanceof TavikException ? `${cause.code}, ${cause.message}` : String(cause);
}
