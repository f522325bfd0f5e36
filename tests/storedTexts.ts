import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';

/** All that the app has written on this machine, read as text. */
export async function storedTexts(folder: string): Promise<string> {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true });
  // What the host is just writing goes or gets its name at any moment.
  const files = entries.filter((entry) => entry.isFile() && !entry.name.endsWith('.unfinished'));
  const texts = files.map(({ parentPath, name }) => readFile(join(parentPath, name), 'latin1'));
  return (await Promise.all(texts)).join('\n');
}
