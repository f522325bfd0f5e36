import { workshop } from '../../light/picture/workshop';
import { writeDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';

/** At once, for a page that is about to go. */
export const encodeEffect = (document: EffectDocument): Uint8Array =>
  new TextEncoder().encode(writeDocument(document));

const isClip = ({ layers }: EffectDocument): boolean =>
  layers.some(({ animation: { name } }) => name === 'Gif' || name === 'Video');

/** The same. A video has thousands of frames: a finger would have to wait for them. */
export const encodeBeside = async (document: EffectDocument): Promise<Uint8Array> =>
  isClip(document) ? workshop.do('text', document) : encodeEffect(document);
