import type { LedSize } from '../../base/leds';
import { logDebug } from '../../base/log';
import { WordedException } from '../../base/WordedException';
import { pickFile } from '../../common/file/pickFile';
import { showPictureCrop } from '../../common/picture/crop/showPictureCrop';
import { type Busy, withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { workshop } from '../../light/picture/workshop';
import { type Clip, mostFrames } from '../../panel/media/Clip';
import { checkFile, type MediaKind } from '../../panel/media/checkFile';
import type { FileFormat } from '../../panel/media/fileFormat';
import { ledPainter } from '../../panel/media/ledColors';
import { type MediaProblem, problemIn } from '../../panel/media/MediaProblem';
import { playVideo } from '../../panel/media/playVideo';
import type { FrameLimits } from '../../panel/media/readAnimation';
import type { ClipOrder } from '../../panel/media/readClip';
import { readPicture } from '../../panel/media/readPicture';
import { MOST_SECONDS } from '../../panel/media/videoFrames';
import { unlessStalled } from './unlessStalled';

const accepted: Readonly<Record<MediaKind, string>> = {
  // iPhones then hand out their photos in a form that every browser reads.
  picture: 'image/*',
  gif: 'image/gif',
  video: 'video/*',
};

const anyCount: FrameLimits = { least: 1, most: Number.POSITIVE_INFINITY };

/** A file that gives no frame for so long won't give any. */
const PATIENCE_MS = 30_000;

/**
 * Lets the user choose a file and makes frames of it, in the size of the panel: a GIF or a video
 * gives all of them, a picture one, of the part that the user cuts out. Nothing if there was none, or
 * if it was of no use, which the user has been told by then.
 *
 *     const clip = await chooseMedia('gif', panel, { least: 2, most: 60 });
 */
export async function chooseMedia(
  kind: MediaKind,
  panel: LedSize,
  limits = anyCount,
): Promise<(Clip & { fileName: string }) | undefined> {
  const file = await pickFile({ accept: accepted[kind] });
  const clip = file && (await framesOf(file, kind, panel, limits));
  return clip && { ...clip, fileName: file.name };
}

/** Makes frames of a file that has been chosen already. */
export async function framesOf(
  file: Blob,
  kind: MediaKind,
  panel: LedSize,
  limits = anyCount,
): Promise<Clip | undefined> {
  logDebug('chooseMedia', `mimeType = ${file.type || null}`);
  if (kind === 'picture') return frameOf(file, panel);
  const read = await withBusy((busy) => readFrames({ file, kind, panel, limits }, busy), {
    text: messages.readingFile,
    canGiveUp: true,
  });
  return read.done ? read.value : undefined;
}

/** For pages that go on meanwhile. Fails with words for the user. */
export async function readFrames(order: ClipOrder, busy: Busy): Promise<Clip> {
  const { file, kind, panel } = order;
  const most = Math.min(order.limits.most, mostFrames(panel));
  const limits = { ...order.limits, most };
  const clip = await worded(file, { kind, limits }, () =>
    unlessStalled(PATIENCE_MS, busy, (patient) => readMoving({ ...order, limits }, patient)),
  );
  const { frames, framesPerSecond } = clip;
  const seconds = Math.ceil(frames.length / framesPerSecond);
  logDebug(
    'extractFrames',
    `FPS: ${framesPerSecond}, Duration: ${seconds} s, Frames: ${frames.length}`,
  );
  return clip;
}

async function frameOf(file: Blob, panel: LedSize): Promise<Clip | undefined> {
  const read = await withBusy(
    () => worded(file, { kind: 'picture', limits: anyCount }, () => readPicture(file)),
    { text: messages.readingFile },
  );
  if (!read.done) return undefined;
  const picture = read.value;
  try {
    const ratio = panel.width / panel.height;
    const part = await showPictureCrop(picture, { title: messages.image, ratio });
    if (!part) return undefined;
    const frame = ledPainter(panel)({ image: picture, ...part });
    return { ...panel, frames: [frame], framesPerSecond: 1 };
  } finally {
    picture.close();
  }
}

async function readMoving(order: ClipOrder, { signal, tell }: Busy): Promise<Clip> {
  const read = await workshop.do('clip', order, signal, tell);
  if ('frames' in read) return read;
  return playVideo(order.file, order.panel, tell, signal).catch((error) => {
    // The browser doesn't say why it can't play a file.
    const unpacked = problemIn(error) === 'unreadable' && read.codec;
    throw unpacked ? new WordedException(String(error), messages.cannotRead(unpacked)) : error;
  });
}

/** Looks at the file first, and says in words what is wrong with it. */
async function worded<Result>(
  file: Blob,
  { kind, limits }: { kind: MediaKind; limits: FrameLimits },
  read: () => Promise<Result>,
): Promise<Result> {
  let format: FileFormat | undefined;
  try {
    format = await checkFile(file, kind);
    return await read();
  } catch (error) {
    if (error instanceof WordedException) throw error;
    const problem = problemIn(error);
    const words =
      problem === 'unreadable' && format && !common.includes(format)
        ? messages.cannotRead(format)
        : problemText(problem, kind, limits);
    throw new WordedException(String(error), words);
  }
}

/** Every browser reads these: if one can't be read, it is damaged. */
const common: readonly FileFormat[] = [
  'GIF',
  'PNG',
  'JPEG',
  'BMP',
  'WebP',
  'AVIF',
  'SVG',
  'MP4',
  'WebM',
];

function problemText(problem: MediaProblem, kind: MediaKind, { least, most }: FrameLimits): string {
  const texts: Record<MediaProblem, string> = {
    unreadable: messages.unableToParseMediaFile,
    noGif: messages.pleaseChooseGifFile,
    noVideo: messages.pleaseSelectVideoFile,
    fileTooLarge: kind === 'video' ? messages.videoSizeCannotExceed200mb : messages.pictureTooLarge,
    pictureTooLarge: messages.pictureTooLarge,
    tooLong: messages.videoDurationCannotExceed(MOST_SECONDS),
    tooManyPixels: messages.videoResolutionCannotExceed1080p,
    frameCount: messages.frameCountLimits({ min: least, max: most }),
  };
  return texts[problem];
}
