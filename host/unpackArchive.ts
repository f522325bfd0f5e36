import { promisify } from 'node:util';
import { inflateRaw } from 'node:zlib';

const inflate = promisify<Uint8Array, { maxOutputLength: number }, Buffer>(inflateRaw);

const MOST_FILES = 64;
const MOST_BYTES = 64 * 1024 * 1024;

const END_MARK = 0x0605_4b50;
const END_LENGTH = 22;
const LONGEST_COMMENT = 0xffff;
const ENTRY_MARK = 0x0201_4b50;
const ENTRY_LENGTH = 46;
const FILE_MARK = 0x0403_4b50;
const FILE_LENGTH = 30;

const STORED = 0;
const DEFLATED = 8;
const ENCRYPTED = 1;

const KIND_OF_FILE = 0o170000;
const LINK = 0o120000;

interface Entry {
  name: string;
  isLink: boolean;
  isEncrypted: boolean;
  method: number;
  packedLength: number;
  length: number;
  start: number;
}

/**
 * The files of a zip archive from outside, by their names. Only plain files at its top are taken:
 * links, folders and whatever names a place are left out. One that is broken or too large is refused
 * as a whole.
 */
export async function unpackArchive(archive: Uint8Array): Promise<Map<string, Uint8Array>> {
  const data = Buffer.from(archive.buffer, archive.byteOffset, archive.byteLength);
  const files = new Map<string, Uint8Array>();
  let room = MOST_BYTES;
  for (const entry of entriesOf(data)) {
    if (entry.isLink || !isPlainName(entry.name)) continue;
    const content = await contentOf(data, entry, room);
    room -= content.length;
    files.set(entry.name, content);
  }
  return files;
}

const isPlainName = (name: string) => /^[\w-][\w .-]*$/.test(name);

function entriesOf(data: Buffer): Entry[] {
  const end = endOf(data);
  const count = data.readUInt16LE(end + 10);
  if (count > MOST_FILES) throw new Error(`The archive has ${count} files`);
  let at = data.readUInt32LE(end + 16);
  return Array.from({ length: count }, () => {
    if (data.readUInt32LE(at) !== ENTRY_MARK) throw new Error('The archive is damaged');
    const nameLength = data.readUInt16LE(at + 28);
    const entry: Entry = {
      name: data.toString('utf8', at + ENTRY_LENGTH, at + ENTRY_LENGTH + nameLength),
      isLink: ((data.readUInt32LE(at + 38) >>> 16) & KIND_OF_FILE) === LINK,
      isEncrypted: (data.readUInt16LE(at + 8) & ENCRYPTED) !== 0,
      method: data.readUInt16LE(at + 10),
      packedLength: data.readUInt32LE(at + 20),
      length: data.readUInt32LE(at + 24),
      start: data.readUInt32LE(at + 42),
    };
    at += ENTRY_LENGTH + nameLength + data.readUInt16LE(at + 30) + data.readUInt16LE(at + 32);
    return entry;
  });
}

/** Where its list of files is found: at its end, before a comment of any length. */
function endOf(data: Buffer): number {
  const first = Math.max(0, data.length - END_LENGTH - LONGEST_COMMENT);
  for (let at = data.length - END_LENGTH; at >= first; at--) {
    if (data.readUInt32LE(at) === END_MARK) return at;
  }
  throw new Error('This is no archive');
}

async function contentOf(data: Buffer, entry: Entry, room: number): Promise<Uint8Array> {
  const { name, method, packedLength, length, start, isEncrypted } = entry;
  if (length > room) throw new Error('The archive is too large');
  if (data.readUInt32LE(start) !== FILE_MARK || isEncrypted) throw new Error(`${name} is damaged`);
  const from = start + FILE_LENGTH + data.readUInt16LE(start + 26) + data.readUInt16LE(start + 28);
  const packed = data.subarray(from, from + packedLength);
  if (method !== STORED && method !== DEFLATED) throw new Error(`${name} is packed in another way`);
  if (length === 0) return new Uint8Array();
  // What it says of its length may be untrue: no more than that is unpacked.
  const content = method === STORED ? packed : await inflate(packed, { maxOutputLength: length });
  if (content.length !== length) throw new Error(`${name} is damaged`);
  return content;
}
