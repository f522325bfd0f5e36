import { workshop } from '../../light/picture/workshop';
import { encodeDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';

const isClip = ({ layers }: EffectDocument): boolean =>
  layers.some(({ animation: { name } }) => name === 'Gif' || name === 'Video');

/** As `encodeDocument` does. A video has thousands of frames: a finger would have to wait for them. */
export const encodeBeside = async (document: EffectDocument): Promise<Uint8Array> =>
  isClip(document) ? workshop.do('text', document) : encodeDocument(document);
