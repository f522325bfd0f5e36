import { integer, map, optional, record, text } from '../../base/json';
import { readDocument, writeDocument } from '../documents/documentText';
import type { EffectDocument } from '../documents/EffectDocument';
import type { LayoutDiagram } from '../layouts/LayoutDiagram';
import { readLayout, writeLayout } from '../layouts/layoutText';

/** What somebody draws right now, without what isn't saved: that has its draft. */
export interface OpenDrawing {
  /** Code of the light that it is for. */
  code: string;
  layout: LayoutDiagram;
  document: EffectDocument;
}

const kept = record({ code: text, layout: text, document: text, id: optional(integer) });

/** Throws if the text is broken. */
export function readOpenDrawing(written: string): OpenDrawing {
  const { code, id, ...texts } = kept(map(JSON.parse(written)));
  const document = readDocument(texts.document);
  return {
    code,
    layout: readLayout(texts.layout),
    document: id === undefined ? document : { ...document, id },
  };
}

export const writeOpenDrawing = ({ code, layout, document }: OpenDrawing): string =>
  JSON.stringify({
    code,
    layout: writeLayout(layout),
    document: writeDocument(document),
    id: document.id,
  });
