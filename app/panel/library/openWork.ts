import { flag, integer, map, optional, record, text } from '../../base/json';
import { readDocument, writeDocument } from '../documents/documentText';
import type { EffectDocument } from '../documents/EffectDocument';
import type { LayoutDiagram } from '../layouts/LayoutDiagram';
import { readLayout, writeLayout } from '../layouts/layoutText';

/** What somebody makes right now, without what isn't saved: that has its draft. */
export interface OpenWork {
  /** Code of the light that it is for. */
  code: string;
  layout: LayoutDiagram;
  /** What is drawn for that layout. Without it, the layout itself is changed. */
  document?: EffectDocument;
  /** The layout was opened among all others, not on the light's page: saving it then doesn't give it to the light. */
  isAmongOthers?: boolean;
}

const kept = record({
  code: text,
  layout: text,
  layoutId: optional(integer),
  document: optional(text),
  id: optional(integer),
  isAmongOthers: optional(flag),
});

/** Throws if the text is broken. */
export function readOpenWork(written: string): OpenWork {
  const { code, layoutId, id, isAmongOthers = false, ...texts } = kept(map(JSON.parse(written)));
  const document = texts.document === undefined ? undefined : readDocument(texts.document);
  return {
    code,
    layout: { ...readLayout(texts.layout), ...(layoutId !== undefined && { id: layoutId }) },
    ...(document && { document: id === undefined ? document : { ...document, id } }),
    isAmongOthers,
  };
}

export const writeOpenWork = ({ layout, document, ...rest }: OpenWork): string =>
  JSON.stringify({
    ...rest,
    layout: writeLayout(layout),
    layoutId: layout.id,
    ...(document && { document: writeDocument(document), id: document.id }),
  });
