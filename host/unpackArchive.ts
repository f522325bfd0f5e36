import { buffer } from 'node:stream/consumers';
import { type Entry, fromBufferPromise } from 'yauzl';

const MOST_FILES = 64;
const MOST_BYTES = 64 * 1024 * 1024;

const KIND_OF_FILE = 0o170000;
const LINK = 0o120000;

/**
 * The files of a zip archive from outside, by their names. Only plain files at its top are taken:
 * links, folders and whatever names a place are left out. One that is broken or too large is refused
 * as a whole.
 */
export async function unpackArchive(archive: Uint8Array): Promise<Map<string, Uint8Array>> {
  const data = Buffer.from(archive.buffer, archive.byteOffset, archive.byteLength);
  // With names decoded, the library would refuse the whole archive for a single file that leads elsewhere.
  const zip = await fromBufferPromise(data, { decodeStrings: false });
  if (zip.entryCount > MOST_FILES) throw new Error(`The archive has ${zip.entryCount} files`);
  const files = new Map<string, Uint8Array>();
  let room = MOST_BYTES;
  for await (const entry of zip.eachEntry()) {
    const name = entry.fileNameRaw.toString();
    if (isLink(entry) || !isPlainName(name)) continue;
    room -= entry.uncompressedSize;
    if (room < 0) throw new Error('The archive is too large');
    // What an entry says of its length may be untrue: the stream fails where it gets longer.
    files.set(name, await buffer(await zip.openReadStreamPromise(entry)));
  }
  return files;
}

const isPlainName = (name: string) => /^[\w-][\w .-]*$/.test(name);

const isLink = ({ externalFileAttributes }: Entry) =>
  ((externalFileAttributes >>> 16) & KIND_OF_FILE) === LINK;
