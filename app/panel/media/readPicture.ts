import type { LedSize } from '../../base/leds';
import { MediaException } from './MediaProblem';

/** Enough to cut a part out, and little enough for every phone. */
const LONGEST_SIDE = 1024;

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
  const image = new Image();
  const address = URL.createObjectURL(file);
  try {
    image.src = address;
    await image.decode();
    const { naturalWidth: width, naturalHeight: height } = image;
    const size =
      width > 0 ? smaller({ width, height }) : { width: LONGEST_SIDE, height: LONGEST_SIDE };
    const canvas = new OffscreenCanvas(size.width, size.height);
    canvas.getContext('2d')?.drawImage(image, 0, 0, size.width, size.height);
    return canvas.transferToImageBitmap();
  } catch {
    throw new MediaException('unreadable');
  } finally {
    URL.revokeObjectURL(address);
  }
}
