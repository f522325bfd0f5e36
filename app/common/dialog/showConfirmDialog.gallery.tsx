/*
 * Shows the app's dialogs in their variants, each behind a button that opens it on press. The
 * helpers `asking` and `offering` turn a set of options into such a button, wait for the answer
 * and show it in a toast, so that true, false and undefined can be told apart by hand. The state
 * with content of its own calls `showModalDialog` directly and shows no answer.
 */
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { showToast } from '../notice/toasts';
import { SheetTitle } from '../sheet/SheetTitle';
import { type ConfirmDialogOptions, showConfirmDialog } from './showConfirmDialog';
import { showModalDialog } from './showModalDialog';
import { showUpdatePrompt, type UpdatePromptOptions } from './showUpdatePrompt';

/**
 * The toast appears only once the dialog has closed, because the text waits for the answer. A
 * dismissed question reads "Answer: undefined".
 */
async function ask(options: ConfirmDialogOptions) {
  showToast(`Answer: ${await showConfirmDialog(options)}`, { position: 'bottom' });
}

/**
 * Returns a function that draws the button instead of opening anything itself, so listing the
 * states below opens no dialog.
 */
function asking(options: ConfirmDialogOptions) {
  return () => (
    <Button kind="secondary" onPress={() => ask(options)}>
      showConfirmDialog
    </Button>
  );
}

/**
 * Shared by both firmware states. The forced one repeats these two lines of notes eight times,
 * giving 16 lines to try the dialog with long text.
 */
const release = {
  version: 'V1.0.5',
  releaseNotes: 'Smoother fades at low brightness.\nMusic effects react sooner.',
};

function offering(options: UpdatePromptOptions) {
  return () => (
    <Button
      kind="secondary"
      onPress={async () =>
        showToast(`Answer: ${await showUpdatePrompt(options)}`, { position: 'bottom' })
      }
    >
      showUpdatePrompt
    </Button>
  );
}

/**
 * Each key of `states` is the caption of one variant, and its value draws it.
 */
export const gallery: GalleryEntry = {
  group: 'Asking',
  title: 'Dialogs',
  states: {
    'Title and content': asking({
      title: 'Leave without saving?',
      content: 'The changes to this effect will be lost.',
    }),
    'Content only, closed by a tap outside': asking({
      content: 'Sign out of this account?',
      dismissible: true,
    }),
    'Title only': asking({ title: 'Delete 3 favorites?' }),
    Danger: asking({
      title: 'Delete this layout?',
      content: 'It can’t be brought back.',
      confirmText: 'Delete',
      confirmColor: 'danger',
    }),
    'With a countdown': asking({
      title: 'Restart the controller?',
      content: 'A new size takes effect after a restart.',
      confirmText: 'Restart',
      confirmColor: 'danger',
      confirmDelay: 3000,
    }),
    'Content of your own': () => (
      <Button
        kind="secondary"
        onPress={() =>
          showModalDialog((close) => (
            <div style={{ padding: 24 }}>
              <SheetTitle subtitle="It took 12 seconds.">The light is ready</SheetTitle>
              <Button onPress={() => close()}>Look at it</Button>
            </div>
          ))
        }
      >
        showModalDialog
      </Button>
    ),
    'New firmware': offering(release),
    'New firmware that it can’t do without': offering({
      version: release.version,
      releaseNotes: Array.from({ length: 8 }, () => release.releaseNotes).join('\n'),
      isForced: true,
    }),
    'One button': asking({
      title: 'The controller has left',
      content: 'It didn’t answer for a while. Connect again from the home page.',
      singleButton: true,
    }),
  },
};
