import { announcedSize } from './announcedSize';
import { type FileFormat, fileFormat, isVideo } from './fileFormat';
import { MediaException } from './MediaProblem';

export type MediaKind = 'picture' | 'gif' | 'video';

const MOST_BYTES = 200 * 1024 * 1024;

/** Unpacked, each takes four bytes: the best cameras of phones stay below it, others may not. */
const MOST_POINTS = 1 << 27;

/** Gives what a file is, or throws if it can't be what is wanted. Nothing of it is unpacked yet. */
export async function checkFile(file: Blob, kind: MediaKind): Promise<FileFormat> {
  const format = await fileFormat(file);
  if (kind === 'video' && !(format && isVideo(format))) throw new MediaException('noVideo');
  if (kind === 'gif' && format !== 'GIF') throw new MediaException('noGif');
  if (!format || (kind === 'picture' && isVideo(format))) throw new MediaException('unreadable');
  if (file.size > MOST_BYTES) throw new MediaException('fileTooLarge');
  const { width, height } = (await announcedSize(file, format)) ?? { width: 1, height: 1 };
  if (width * height > MOST_POINTS) throw new MediaException('pictureTooLarge');
  return format;
}
