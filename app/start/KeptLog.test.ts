/*
 * Writes a log over two starts that share the same files, and compares the text that is left in
 * the end.
 */
import { expect, test, vi } from 'vitest';
import { MemoryFiles } from '../../tests/testPlatform';
import { KeptLog } from './KeptLog';

test('the log outlasts a start and a lost host, leaves details out, and has the last report of each light', async () => {
  vi.useFakeTimers();
  const files = new MemoryFiles();
  const text = async () => new TextDecoder().decode(await files.read('log.txt'));
  const first = new KeptLog();
  first.add('12:00 I/Start: one');
  await first.keepIn(files);
  first.add('12:00 I/Report: Shelf\n  is off');
  first.add('12:01 D/CloudClient: https://cloud/user');
  first.add('12:02 E/Store: two');
  // The save after 5 seconds fails and sets the timer again. The 20 seconds leave room for the
  // second try.
  vi.spyOn(files, 'write').mockRejectedValueOnce(new Error('lost'));
  await vi.advanceTimersByTimeAsync(20_000);

  const next = new KeptLog();
  await next.keepIn(files);
  next.add('12:03 W/Store: three');
  // It has the same first line as the report from the first start, so it replaces that one, even
  // though the earlier entry was read back from the file.
  next.add('12:04 I/Report: Shelf\n  is on\n    ');
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  expect(await text()).toBe(
    '12:00 I/Start: one\n12:02 E/Store: two\n12:03 W/Store: three\n12:04 I/Report: Shelf\n  is on\n    \n',
  );
});
