import type { LedSize } from '../../base/leds';
import type { FileFormat } from './fileFormat';

/** Photos have their size behind a small picture and notes of the camera. */
const HEAD = 1 << 20;

/**
 * How large a picture says that it is, before anything is unpacked: a small file can announce more
 * than a phone has memory for. Nothing if the format doesn't tell early.
 */
export async function announcedSize(file: Blob, format: FileFormat): Promise<LedSize | undefined> {
  const head = new DataView(await file.slice(0, HEAD).arrayBuffer());
  try {
    return readers[format]?.(head);
  } catch {
    // The file ends before its size is told: that is noticed when it is unpacked.
    return undefined;
  }
}

const readers: { readonly [Format in FileFormat]?: (head: DataView) => LedSize | undefined } = {
  PNG: (head) => ({ width: head.getUint32(16), height: head.getUint32(20) }),
  GIF: (head) => ({ width: head.getUint16(6, true), height: head.getUint16(8, true) }),
  // Upside down, it has a negative height.
  BMP: (head) => ({
    width: Math.abs(head.getInt32(18, true)),
    height: Math.abs(head.getInt32(22, true)),
  }),
  JPEG: sizeOfJpeg,
  WebP: sizeOfWebP,
  AVIF: sizeOfAvif,
  HEIC: sizeOfAvif,
};

/** Each of its pictures tells its size: there are small ones, and tiles of the large one. */
function sizeOfAvif(head: DataView): LedSize {
  const text = new TextDecoder('latin1').decode(head);
  const sizes = Array.from(text.matchAll(/ispe/g), ({ index }) => ({
    width: head.getUint32(index + 8),
    height: head.getUint32(index + 12),
  }));
  return sizes.reduce((one, other) =>
    other.width * other.height > one.width * one.height ? other : one,
  );
}

/** Parts that tell the size, whatever the way in which the picture is packed. */
const isFrame = (marker: number) =>
  marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);

function sizeOfJpeg(head: DataView): LedSize {
  let at = 2;
  while (!isFrame(head.getUint8(at + 1))) {
    // Bytes that only fill up stand before some markers.
    at += head.getUint8(at + 1) === 0xff ? 1 : 2 + head.getUint16(at + 2);
  }
  return { width: head.getUint16(at + 7), height: head.getUint16(at + 5) };
}

function sizeOfWebP(head: DataView): LedSize | undefined {
  const u24 = (at: number) => head.getUint16(at, true) | (head.getUint8(at + 2) << 16);
  switch (head.getUint8(15)) {
    case 0x58: // VP8X
      return { width: u24(24) + 1, height: u24(27) + 1 };
    case 0x4c: {
      // VP8L
      const bits = head.getUint32(21, true);
      return { width: (bits & 0x3fff) + 1, height: ((bits >>> 14) & 0x3fff) + 1 };
    }
    default:
      return {
        width: head.getUint16(26, true) & 0x3fff,
        height: head.getUint16(28, true) & 0x3fff,
      };
  }
}
