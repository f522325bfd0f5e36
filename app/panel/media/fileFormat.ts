/** What a file is by its first bytes: names and what browsers say of types can be wrong. */
const marks = [
  ['GIF', 0, 'GIF8'],
  ['PNG', 0, '\x89PNG\r\n'],
  ['JPEG', 0, '\xff\xd8\xff'],
  ['BMP', 0, 'BM'],
  ['ICO', 0, '\0\0\x01\0'],
  ['WebP', 8, 'WEBP'],
  ['TIFF', 0, 'II*\0'],
  ['TIFF', 0, 'MM\0*'],
  ['AVIF', 4, 'ftypavi'],
  ['HEIC', 4, 'ftyphe'],
  ['HEIC', 4, 'ftypmif1'],
  ['HEIC', 4, 'ftypmsf1'],
  ['MP4', 4, 'ftyp'],
  ['MOV', 4, 'moov'],
  ['MOV', 4, 'mdat'],
  ['MOV', 4, 'wide'],
  ['WebM', 0, '\x1a\x45\xdf\xa3'],
  ['AVI', 8, 'AVI '],
  ['WMV', 0, '\x30\x26\xb2\x75'],
  ['FLV', 0, 'FLV'],
  ['MPEG', 0, '\0\0\x01\xba'],
  ['MPEG', 0, '\0\0\x01\xb3'],
] as const;

export type FileFormat = (typeof marks)[number][0] | 'SVG' | 'TGA';

const videos: readonly FileFormat[] = ['MP4', 'MOV', 'WebM', 'AVI', 'WMV', 'FLV', 'MPEG'];

export const isVideo = (format: FileFormat): boolean => videos.includes(format);

const HEAD = 1000;

/** A letter for each byte. Browsers take "latin1" for another table, which has "‰" for the first byte of a PNG. */
const textIn = async (part: Blob) =>
  String.fromCharCode(...new Uint8Array(await part.arrayBuffer()));

export async function fileFormat(file: Blob): Promise<FileFormat | undefined> {
  const head = await textIn(file.slice(0, HEAD));
  const found = marks.find(([, at, mark]) => head.startsWith(mark, at));
  if (found) return found[0];
  if (/<svg[\s>]/i.test(head)) return 'SVG';
  return (await textIn(file.slice(-18))).startsWith('TRUEVISION-XFILE') ? 'TGA' : undefined;
}
