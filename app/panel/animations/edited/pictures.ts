import { list, number, or, packedPixels } from '../stored';

/** In the size of the panel that they were chosen for. Older files have none. */
export const pictures = {
  /** Each row by row. */
  frames: or<readonly Uint32Array[]>([], list(packedPixels)),
  width: or(0, number),
  height: or(0, number),
};
