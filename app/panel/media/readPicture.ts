import type { LedSize } from '../../base/leds';
import { checkCopies } from './checkCopies';
import { MediaException } from './MediaProblem';

/** Enough to cut a part out, and little enough for every phone. */
const LONGEST_SIDE = 1024;

/** Until a picture that is shown large has been painted. */
const MOST_MS = 3000;

const smaller = ({ width, height }: LedSize): LedSize => {
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return {
    width: Math.max(1, Math.round(width * scale)),
    height: Math.max(1, Math.round(height * scale)),
  };
};

/** As it stands upright in the phone's gallery, made smaller. */
export async function readPicture(file: Blob): Promise<ImageBitmap> {
  const picture = await unpackPicture(file);
  if (hasPixels(picture)) return picture;
  picture.close();
  throw new MediaException('unreadable');
}

/** Of a photo that was cut off, browsers may unpack nothing, and say that all is well. */
function hasPixels(picture: ImageBitmap): boolean {
  const { width, height } = picture;
  const context = new OffscreenCanvas(width, height).getContext('2d');
  context?.drawImage(picture, 0, 0);
  const pixels = context?.getImageData(0, 0, width, height).data.buffer;
  return !pixels || new Uint32Array(pixels).some(Boolean);
}

async function unpackPicture(file: Blob): Promise<ImageBitmap> {
  const unpacked = await createImageBitmap(file).catch(() => undefined);
  if (!unpacked) return readShown(file);
  const { width, height } = smaller(unpacked);
  if (width === unpacked.width) return unpacked;
  try {
    return await createImageBitmap(unpacked, {
      resizeWidth: width,
      resizeHeight: height,
      resizeQuality: 'high',
    });
  } finally {
    unpacked.close();
  }
}

/** Browsers show more kinds of pictures than they unpack, such as drawings without a size. */
async function readShown(file: Blob): Promise<ImageBitmap> {
  if (file.type.includes('svg')) checkCopies(await file.text());
  const image = new Image();
  const address = URL.createObjectURL(file);
  try {
    image.src = address;
    await image.decode();
    const { naturalWidth: width, naturalHeight: height } = image;
    const size =
      width > 0 ? smaller({ width, height }) : { width: LONGEST_SIDE, height: LONGEST_SIDE };
    return paint(image, size).transferToImageBitmap();
  } catch (error) {
    throw error instanceof MediaException ? error : new MediaException('unreadable');
  } finally {
    URL.revokeObjectURL(address);
  }
}

/**
 * A drawing of a few lines can ask for billions of points, and the page would stand still for minutes. It is
 * painted small first: each time, the next one has four times as many.
 */
function paint(image: HTMLImageElement, { width, height }: LedSize): OffscreenCanvas {
  let before = Number.POSITIVE_INFINITY;
  for (let share = 1 / 32; ; share *= 2) {
    const canvas = new OffscreenCanvas(Math.ceil(width * share), Math.ceil(height * share));
    const context = canvas.getContext('2d', { willReadFrequently: true });
    const start = performance.now();
    context?.drawImage(image, 0, 0, canvas.width, canvas.height);
    // Browsers put off painting until somebody looks.
    context?.getImageData(0, 0, 1, 1);
    if (share === 1) return canvas;
    const took = performance.now() - start;
    if (took + 4 * (took - before) > MOST_MS) throw new MediaException('pictureTooLarge');
    before = took;
  }
}
