/*
 * Stores a layout, after asking for a name where one is needed. A layout without an id goes
 * straight to storing; one with an id first leaves the choice between saving it and making a copy.
 * All of these ways end in `store`, and giving up a name on the way ends them with undefined.
 */
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { LayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { layoutLibrary, type StoredLayout } from '../../../panel/library/LayoutLibrary';
import { nameOfCopy, saveOrCopy } from '../../saveOrCopy';
import { askLayoutName, LONGEST_NAME } from '../askLayoutName';

/** Asks for what is needed, and gives the layout as it is stored; nothing when it isn't. */
export async function saveLayout(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  if (layout.id === undefined) return saveNamed(layout);
  return saveOrCopy(
    () => saveNamed(layout),
    () => saveCopy(layout),
  );
}

async function saveNamed(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  // An empty name counts as none, so it is asked for as well.
  const name = layout.name || (await askLayoutName());
  return name === undefined ? undefined : store({ ...layout, name });
}

async function saveCopy(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  const name = await askLayoutName(nameOfCopy(layout.name, LONGEST_NAME));
  if (name === undefined) return undefined;
  // With the id left on, the copy would pass for the layout that it was made from.
  const { id: _, ...copy } = layout;
  return store({ ...copy, name });
}

async function store(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  const outcome = await withBusy(() => layoutLibrary().save(layout), { text: messages.saving });
  // Work that didn't get done looks to the caller like a name that wasn't given: undefined in both
  // cases.
  return outcome.done ? outcome.value : undefined;
}
