import { messages, type TextKey } from '../../../l10n/messages';
import type { TableDefinition } from '../../../store/TableDefinition';
import {
  channelTable,
  type SlotName,
  sceneTable,
  triggerTable,
} from '../../../store/tables/channels';

/** Numbered things of a controller that the user can give names. */
export interface SlotKind {
  readonly table: TableDefinition<SlotName>;
  readonly longestName: number;
  readonly question: TextKey;
  /** What the field for it is called. */
  readonly field: TextKey;
  /** What one is called until then. */
  readonly numbered: (number: number) => string;
}

export const slotKinds = {
  channels: {
    table: channelTable,
    longestName: 15,
    question: 'renameChannel',
    field: 'channelName',
    numbered: (number) => messages.channelNumber(number),
  },
  scenes: {
    table: sceneTable,
    longestName: 20,
    question: 'renameScene',
    field: 'sceneName',
    numbered: (number) => messages.sceneNumber(number),
  },
  triggers: {
    table: triggerTable,
    longestName: 10,
    question: 'renameTrigger',
    field: 'triggerName',
    numbered: (number) => messages.triggerNumber(number),
  },
} as const satisfies Record<string, SlotKind>;
