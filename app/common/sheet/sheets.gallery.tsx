/*
 * Shows every kind of sheet and dialog behind a button that bears the name of the function it
 * calls. The action sheet answers through the `onSelect` of its actions. The value, picker and
 * text examples await what the sheet settles with and hand it to `tell`, which shows it in a
 * toast. The last two bring their own content and close without a result, so no toast follows
 * them.
 */
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { CopyIcon, DeleteIcon, EditIcon, FavoriteIcon } from '../icon/icons';
import { showToast } from '../notice/toasts';
import { SheetTitle } from './SheetTitle';
import { showActionSheet } from './showActionSheet';
import { showPickerSheet } from './showPickerSheet';
import { showFloatingSheet, showRoundedBottomSheet } from './showSheet';
import { showTextDialog } from './showTextDialog';
import { showValueSheet } from './ValueSheet';

/**
 * `String` also makes text of a missing answer, so a cancelled sheet shows "Answer: undefined"
 * instead of failing.
 */
const tell = (answer: unknown) => showToast(`Answer: ${String(answer)}`, { position: 'bottom' });
/**
 * Gives back a function, so the toast waits until `showActionSheet` calls `onSelect` for the
 * chosen action, and doesn't appear while the list is built.
 */
const select = (label: string) => () => {
  tell(label);
};

/**
 * The examples begin in states worth trying: "Copy" is disabled and "Delete" marked as dangerous,
 * the wheel starts at "GRB", which must be among its values, and "Kitchen strip" has 13
 * characters, so three more fit into the 16.
 */
export const gallery: GalleryEntry = {
  group: 'Asking',
  title: 'Sheets',
  states: {
    'Actions of one thing': () => (
      <Button
        kind="secondary"
        onPress={() =>
          showActionSheet(
            [
              {
                icon: FavoriteIcon,
                label: 'Add to favorites',
                detail: 'Then it plays again with one tap',
                onSelect: select('favorite'),
              },
              { icon: EditIcon, label: 'Rename', onSelect: select('rename') },
              { icon: CopyIcon, label: 'Copy', isDisabled: true, onSelect: select('copy') },
              { icon: DeleteIcon, label: 'Delete', isDanger: true, onSelect: select('delete') },
            ],
            { title: 'Northern lights' },
          )
        }
      >
        showActionSheet
      </Button>
    ),
    'A value': () => (
      <Button
        kind="secondary"
        onPress={async () =>
          tell(
            await showValueSheet<number>({
              title: 'Lights of this strip',
              subtitle: 'At least three',
              initialValue: 2,
              // The initial 2 fails this check, so the sheet opens with its confirm button
              // disabled. One press on "More" gives 3 and enables it; going back to 2 disables it
              // again.
              isValid: (value) => value >= 3,
              // The sheet holds the number and calls this again after each change. The buttons
              // count from the `value` of that call, and nothing stops them at a lower limit: only
              // confirming is held back.
              content: (value, onChange) => (
                <div style={{ display: 'flex', alignItems: 'center', justifyContent: 'center' }}>
                  <Button isCompact kind="plain" onPress={() => onChange(value - 1)}>
                    Fewer
                  </Button>
                  <output>{value}</output>
                  <Button isCompact kind="plain" onPress={() => onChange(value + 1)}>
                    More
                  </Button>
                </div>
              ),
            }),
          )
        }
      >
        showValueSheet
      </Button>
    ),
    'One of many': () => (
      <Button
        kind="secondary"
        onPress={async () =>
          tell(
            await showPickerSheet({
              title: 'Color order',
              values: ['RGB', 'RBG', 'GRB', 'GBR', 'BRG', 'BGR'],
              value: 'GRB',
            }),
          )
        }
      >
        showPickerSheet
      </Button>
    ),
    'A text': () => (
      <Button
        kind="secondary"
        onPress={async () =>
          tell(
            await showTextDialog({
              title: 'Rename',
              initialText: 'Kitchen strip',
              hint: '1 to 16 letters',
              maxLength: 16,
            }),
          )
        }
      >
        showTextDialog
      </Button>
    ),
    'Content of your own, longer than the screen': () => (
      <Button
        kind="secondary"
        onPress={() =>
          showRoundedBottomSheet((close) => (
            <>
              <SheetTitle>Effects</SheetTitle>
              {Array.from({ length: 20 }, (_, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
                <Button key={index} kind="plain" onPress={() => close()}>
                  Effect {index + 1}
                </Button>
              ))}
            </>
          ))
        }
      >
        showRoundedBottomSheet
      </Button>
    ),
    // The `SheetTitle` inside names the card, so no `label` is passed. This kind of sheet provides
    // no `SheetGrip`, so its title can't be pulled down.
    Floating: () => (
      <Button
        kind="secondary"
        onPress={() =>
          showFloatingSheet((close) => (
            <>
              <SheetTitle subtitle="It takes about two minutes.">Update the firmware?</SheetTitle>
              <Button onPress={() => close()}>Update now</Button>
            </>
          ))
        }
      >
        showFloatingSheet
      </Button>
    ),
  },
};
