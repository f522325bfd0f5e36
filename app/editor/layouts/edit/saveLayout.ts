import { CopyIcon, SaveIcon } from '../../../common/icon/icons';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { LayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { layoutLibrary, type StoredLayout } from '../../../panel/library/LayoutLibrary';
import { askLayoutName, nameOfCopy } from '../askLayoutName';

/** Asks for what is needed, and gives the layout as it is stored; nothing when it isn't. */
export async function saveLayout(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  if (layout.id === undefined) return saveNamed(layout);
  let saved: StoredLayout | undefined;
  await showActionSheet(
    [
      {
        icon: SaveIcon,
        label: messages.save,
        onSelect: async () => {
          saved = await saveNamed(layout);
        },
      },
      {
        icon: CopyIcon,
        label: messages.saveAsACopy,
        onSelect: async () => {
          saved = await saveCopy(layout);
        },
      },
    ],
    { label: messages.save },
  );
  return saved;
}

async function saveNamed(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  const name = layout.name || (await askLayoutName());
  return name === undefined ? undefined : store({ ...layout, name });
}

async function saveCopy(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  const name = await askLayoutName(nameOfCopy(layout.name));
  if (name === undefined) return undefined;
  const { id: _, ...copy } = layout;
  return store({ ...copy, name });
}

async function store(layout: LayoutDiagram): Promise<StoredLayout | undefined> {
  const outcome = await withBusy(() => layoutLibrary().save(layout), { text: messages.saving });
  return outcome.done ? outcome.value : undefined;
}
