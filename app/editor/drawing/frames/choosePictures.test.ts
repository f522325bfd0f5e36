/*
 * Checks what happens when a chosen file can't be read, with the file picker and the toasts
 * replaced by mocks.
 */
import { expect, test, vi } from 'vitest';
import { pickFile } from '../../../common/file/pickFile';
import { showErrorToast } from '../../../common/notice/toasts';
import { choosePictures } from './choosePictures';

vi.mock('../../../common/file/pickFile', () => ({ pickFile: vi.fn() }));
vi.mock('../../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));

test('whoever chooses a file that has left the phone hears that it can’t be read', async () => {
  const file = new File(['GIF89a'], 'flag.gif');
  const gone = () => Promise.reject(new DOMException('It is gone', 'NotReadableError'));
  // The file still has its name, but reading any slice of it fails.
  vi.spyOn(file, 'slice').mockReturnValue(Object.assign(new Blob(), { arrayBuffer: gone }));
  vi.mocked(pickFile).mockResolvedValue(file);
  expect(await choosePictures({ width: 8, height: 8 }, 5)).toBeUndefined();
  // Finding out the format fails silently, so only the step after it shows a message.
  expect(showErrorToast).toHaveBeenCalledOnce();
});
