/*
 * Writes and reads drafts of effects. A draft is the effect's file, with a list of hidden layers
 * put in front where there are any; `draftOf` adds that list and `readDraft` applies it again.
 * `openDraft` looks for a draft under the name that `draftNameOf` gives, so keeping and opening
 * must both use that function.
 */
import { ByteWriter } from '../../base/ByteWriter';
import { readDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { type OpenedDraft, offerDraft } from '../offerDraft';

/** Of new effects, one draft of each kind is kept. */
export const draftNameOf = ({ id, category }: EffectDocument): string => `effect-${id ?? category}`;

/** What drafts begin with where a layer is hidden: files don't tell. */
const hiddenLayers = /^\{"hidden":\[([\d,]+)\],/;

/** Of an effect as it stands in its file. */
export function draftOf({ layers }: EffectDocument, file: Uint8Array): Uint8Array {
  // Places of the hidden layers, counted from 0: of three layers with the last two hidden, `[1,
  // 2]`.
  const hidden = layers.flatMap(({ visible }, place) => (visible ? [] : place));
  if (hidden.length === 0) return file;
  const head = new TextEncoder().encode(`{"hidden":[${hidden}],`);
  // The head ends in a comma and replaces the file's first byte, its opening brace. `{"a":1}` with
  // layer 1 hidden becomes `{"hidden":[1],"a":1}`.
  return new ByteWriter().bytes(head).bytes(file.subarray(1)).toBytes();
}

function readDraft(text: string): EffectDocument {
  const document = readDocument(text);
  // A draft without the list gives no match and so an empty array; `1,2` gives `[1, 2]`.
  const hidden = hiddenLayers.exec(text)?.[1]?.split(',').map(Number) ?? [];
  const layers = document.layers.map((layer, place) =>
    hidden.includes(place) ? { ...layer, visible: false } : layer,
  );
  return { ...document, layers };
}

export async function openDraft(
  document: EffectDocument,
  isResumed?: boolean,
): Promise<OpenedDraft<EffectDocument>> {
  const { id } = document;
  const draftName = draftNameOf(document);
  const { files } = services.get(PlatformService);
  const draft = await offerDraft(files, draftName, readDraft, isResumed);
  // The draft takes over the id of the opened effect if that has one; no draft stays no draft.
  return { draftName, draft: draft && { ...draft, ...(id !== undefined && { id }) } };
}
