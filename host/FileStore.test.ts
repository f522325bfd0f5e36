/*
 * Checks what callers of `FileStore` may rely on: whole files, calls that take effect in the order
 * they were made, replacement by moving, and paths that stay inside the root. Each test works in a
 * temporary folder of its own, so none depends on what another has left.
 */
import { readdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { temporaryFolder } from '../tests/testPlatform';
import { archiveOf } from '../virtual/cloud/archive';
import { FileStore } from './FileStore';

test('files are written whole, listed and removed', async () => {
  const root = await temporaryFolder(onTestFinished);
  // This folder doesn't exist yet. Listing and reading have to cope with that and give an empty
  // list and `undefined`.
  const files = new FileStore(join(root, 'files'));
  expect(await files.list('effects')).toEqual([]);
  expect(await files.read('effects/a.json')).toBeUndefined();

  await files.write('effects/a.json', Uint8Array.of(1));
  await files.write('effects/a.json', Uint8Array.of(2, 3));
  await files.write('effects/b/c', new Uint8Array());
  expect([...((await files.read('effects/a.json')) ?? [])]).toEqual([2, 3]);
  expect(await files.list('effects')).toEqual(['a.json', 'b']);
  expect(await files.list('')).toEqual(['effects']);
  // Looks at the disk without the store, so that a leftover of an unfinished write would show even
  // if `list` hid it.
  expect(await readdir(join(root, 'files', 'effects'))).toEqual(['a.json', 'b']);

  await files.remove('effects/b');
  // Removing what isn't there is no error.
  await files.remove('effects/none');
  expect(await files.list('effects')).toEqual(['a.json']);
});

test('what is asked at the same time happens one after the other', async () => {
  const files = new FileStore(await temporaryFolder(onTestFinished));
  const long = new Uint8Array(4_000_000);
  // The long write is asked for first and has far more to do. If both ran at once, it could end
  // last and win, but the later call has to.
  await Promise.all([files.write('log.txt', long), files.write('log.txt', Uint8Array.of(1))]);
  expect(await files.read('log.txt')).toHaveLength(1);

  // Deliberately not awaited: the read has to wait for the write by itself.
  void files.write('drafts/1', long);
  expect(await files.read('drafts/1'), 'a page that opens again').toHaveLength(long.length);
  void files.remove('drafts');
  expect(await files.read('drafts/1')).toBeUndefined();

  const first = files.write('firmware/image', long);
  // Names the folder, not the file, so calls for a folder must also wait for those for files
  // within it.
  await files.remove('firmware');
  await files.write('firmware/image', long);
  // The first write still has to succeed, although its file has been removed and written again
  // since.
  await first;
  expect(await files.read('firmware/image')).toHaveLength(long.length);
});

test('the files of an archive take the place of a folder', async () => {
  const files = new FileStore(await temporaryFolder(onTestFinished));
  const archive = (name: string) => archiveOf([{ name, content: Uint8Array.of(1) }]);
  await files.unpack('scene/5', archive('old.png'));
  await files.unpack('scene/5.new', archive('new.png'));
  // The target is replaced as a whole and not merged: `old.png` is gone afterwards.
  await files.move('scene/5.new', 'scene/5');
  expect([await files.list('scene'), await files.list('scene/5')]).toEqual([['5'], ['new.png']]);

  await files.write('scene/6', Uint8Array.of(6));
  await files.write('scene/7', Uint8Array.of(7));
  await files.move('scene/6', 'scene/7');
  expect([...((await files.read('scene/7')) ?? [])]).toEqual([6]);
  // A move without a source fails and must leave its target alone, which is why `7` is still
  // listed below.
  await expect(files.move('scene/none', 'scene/7')).rejects.toThrow('ENOENT');
  expect(await files.list('scene')).toEqual(['5', '7']);

  // A single byte is no archive. The folder must keep its earlier files when unpacking fails.
  await expect(files.unpack('scene/5', Uint8Array.of(1))).rejects.toThrow();
  expect(await files.list('scene/5')).toEqual(['new.png']);
});

test('no path leads out of the folder', async () => {
  const root = await temporaryFolder(onTestFinished);
  // Really exists, so a path that led out would find something to read instead of failing for lack
  // of a file.
  await writeFile(join(root, 'secret'), 'key');
  const files = new FileStore(join(root, 'files'));
  // Besides ways out, these include paths that end at the root itself, such as `a/..`, `.` and the
  // empty one.
  for (const path of [
    '../secret',
    'a/../../secret',
    '/etc/passwd',
    'a//b',
    '..\\secret',
    'a/..',
    'C:/secret',
    'a\0',
    '.',
    '',
  ]) {
    // The message matters: an error of the file system would also reject, but only after the path
    // had been used.
    await expect(files.read(path), path).rejects.toThrow('no path');
    await expect(files.write(path, new Uint8Array()), path).rejects.toThrow('no path');
    await expect(files.remove(path), path).rejects.toThrow('no path');
    await expect(files.unpack(path, new Uint8Array()), path).rejects.toThrow('no path');
    // There is no `a` here, so this also shows that the target is checked before the source is
    // looked for.
    await expect(files.move('a', path), path).rejects.toThrow('no path');
  }
  // Stands apart from the loop because `list` accepts the empty path, as the name of the root.
  await expect(files.list('..')).rejects.toThrow('no path');
});
