import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { showToast } from '../notice/toasts';
import { SheetTitle } from '../sheet/SheetTitle';
import { type ConfirmDialogOptions, showConfirmDialog } from './showConfirmDialog';
import { showModalDialog } from './showModalDialog';

async function ask(options: ConfirmDialogOptions) {
  showToast(`Answer: ${await showConfirmDialog(options)}`, { position: 'bottom' });
}

function asking(options: ConfirmDialogOptions) {
  return () => (
    <Button kind="secondary" onPress={() => ask(options)}>
      showConfirmDialog
    </Button>
  );
}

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
    'Title only': asking({ title: 'Delete 3 favourites?' }),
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
    'One button': asking({
      title: 'The controller has left',
      content: 'It didn’t answer for a while. Connect again from the home page.',
      singleButton: true,
    }),
  },
};
