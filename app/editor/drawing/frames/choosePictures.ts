import type { LedSize } from '../../../base/leds';
import { pickFile } from '../../../common/file/pickFile';
import { type GraffitiBoard, newBoard } from '../../../panel/animations/graffiti';
import { fileFormat } from '../../../panel/media/fileFormat';
import { framesOf } from '../../media/chooseMedia';

/** A photo makes one frame, a GIF all that it has. There is room for so many. */
export async function choosePictures(
  panel: LedSize,
  room: number,
): Promise<readonly GraffitiBoard[] | undefined> {
  const file = await pickFile({ accept: 'image/*' });
  if (!file) return undefined;
  // Of a file that can't be read, such as one that has left the phone, the next step tells the user.
  const format = await fileFormat(file).catch(() => undefined);
  const kind = format === 'GIF' ? 'gif' : 'picture';
  const clip = await framesOf(file, kind, panel, { least: 1, most: room });
  return clip?.frames.map((picture) => ({ ...newBoard(clip.width, clip.height), picture }));
}
