/*
 * Stores text as UTF-8 bytes and reads it back.
 */
import type { Files } from './Files';

export async function readText(
  files: Pick<Files, 'read'>,
  path: string,
): Promise<string | undefined> {
  const bytes = await files.read(path);
  // An empty array is truthy, so an empty file gives empty text.
  return bytes && new TextDecoder().decode(bytes);
}

export function writeText(files: Pick<Files, 'write'>, path: string, text: string): Promise<void> {
  return files.write(path, new TextEncoder().encode(text));
}
