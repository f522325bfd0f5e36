import { deflateRawSync } from 'node:zlib';

export interface ArchivedFile {
  name: string;
  content: Uint8Array;
  /** As Unix knows it: what kind of file it is, and who may use it. */
  mode?: number;
  /** What the archive says of its length, if not the truth. */
  length?: number;
}

const PLAIN_FILE = 0o100644;
const MADE_ON_UNIX = 0x0314;
const DEFLATED = 8;

/** A zip archive, as the maker's cloud gives them out. */
export function archiveOf(files: readonly ArchivedFile[]): Uint8Array {
  const contents: Buffer[] = [];
  const list: Buffer[] = [];
  let place = 0;
  for (const { name, content, mode = PLAIN_FILE, length = content.length } of files) {
    const packed = deflateRawSync(content);
    const title = Buffer.from(name);
    const facts = Buffer.alloc(26);
    facts.writeUInt16LE(20, 0);
    facts.writeUInt16LE(DEFLATED, 4);
    facts.writeUInt32LE(packed.length, 14);
    facts.writeUInt32LE(length, 18);
    facts.writeUInt16LE(title.length, 22);
    const file = Buffer.concat([Buffer.from('PK\x03\x04', 'latin1'), facts, title, packed]);
    contents.push(file);

    const rest = Buffer.alloc(14);
    rest.writeUInt32LE(mode * 0x10000, 6);
    rest.writeUInt32LE(place, 10);
    const maker = Buffer.alloc(2);
    maker.writeUInt16LE(MADE_ON_UNIX);
    list.push(Buffer.from('PK\x01\x02', 'latin1'), maker, facts, rest, title);
    place += file.length;
  }
  const end = Buffer.alloc(18);
  end.writeUInt16LE(files.length, 4);
  end.writeUInt16LE(files.length, 6);
  end.writeUInt32LE(Buffer.concat(list).length, 8);
  end.writeUInt32LE(place, 12);
  return Buffer.concat([...contents, ...list, Buffer.from('PK\x05\x06', 'latin1'), end]);
}
