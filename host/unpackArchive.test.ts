/*
 * Checks what unpackArchive takes from a zip and what it refuses. Each archive is built in memory
 * by archiveOf from names and contents; an entry may also carry a mode or a stated length that
 * differs from its real one.
 */
import { expect, test } from 'vitest';
import { archiveOf } from '../virtual/cloud/archive';
import { unpackArchive } from './unpackArchive';

/**
 * Unix mode of a symbolic link: masked with 0o170000, it gives the 0o120000 that unpackArchive
 * leaves out.
 */
const LINK = 0o120777;
const text = (content: string) => new TextEncoder().encode(content);

test('only plain files are taken from an archive', async () => {
  const archive = archiveOf([
    { name: 'description.json', content: text('{}') },
    { name: 'empty.txt', content: text('') },
    { name: 'thumb.png', content: text('/etc/passwd'), mode: LINK },
    { name: '../outside.png', content: text('x') },
    { name: '/absolute.png', content: text('x') },
    { name: 'folder/inside.png', content: text('x') },
    { name: '..\\outside.png', content: text('x') },
    { name: '.hidden', content: text('x') },
    { name: 'folder/', content: text('') },
  ]);
  const files = await unpackArchive(archive);
  expect([...files].map(([name, content]) => [name, new TextDecoder().decode(content)])).toEqual([
    ['description.json', '{}'],
    ['empty.txt', ''],
  ]);
});

test('an archive that is too much is refused, whatever it says of itself', async () => {
  const large = new Uint8Array(40 * 1024 * 1024);
  // One more than the 64 files allowed, so the count alone refuses it before any entry is read.
  const many = Array.from({ length: 65 }, (_, index) => ({ name: `${index}`, content: text('x') }));
  // It states 1000 bytes, so the sum of sizes lets it pass and only reading its stream can fail.
  const bomb = { name: 'bomb.png', content: large, length: 1000 };
  // The two large files break the limit only together: 64 MiB less 40 leaves 24, too little for
  // another 40.
  for (const [files, problem] of [
    [many, '65 files'],
    [['a.png', 'b.png'].map((name) => ({ name, content: large })), 'too large'],
    [[bomb], 'too many bytes'],
  ] as const) {
    await expect(unpackArchive(archiveOf(files))).rejects.toThrow(problem);
  }
});

test('a damaged archive is refused', async () => {
  const archive = archiveOf([{ name: 'a.png', content: text('some content') }]);
  // A zip has its directory at the end, which this cut loses; the next one shifts all offsets by
  // 12 bytes.
  await expect(unpackArchive(archive.subarray(0, 20))).rejects.toThrow();
  await expect(unpackArchive(archive.subarray(12))).rejects.toThrow();
});
