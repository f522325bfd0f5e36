/*
 * Offers a button for each kind of toast. The four banners share one key, so pressing a second
 * button replaces the first banner; the plain words of `showToast` have no key and can stand
 * beside them and each other.
 */
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import {
  showErrorToast,
  showInfoToast,
  showSuccessToast,
  showToast,
  showWarningToast,
} from './toasts';

export const gallery: GalleryEntry = {
  group: 'Notices',
  title: 'Toasts',
  states: {
    // Five letters would need only 300 ms, so the least time of 2500 ms holds.
    Success: () => (
      <Button kind="secondary" onPress={() => showSuccessToast('Saved')}>
        showSuccessToast
      </Button>
    ),
    Info: () => (
      <Button kind="secondary" onPress={() => showInfoToast('A new firmware is ready')}>
        showInfoToast
      </Button>
    ),
    Warning: () => (
      <Button kind="secondary" onPress={() => showWarningToast('At most 9 favorites')}>
        showWarningToast
      </Button>
    ),
    // Long enough for the reading time to count: 94 letters at 60 ms make 5640 ms.
    Error: () => (
      <Button
        kind="secondary"
        onPress={() =>
          showErrorToast(
            'The kitchen strip doesn’t answer. Check that it has power and is close enough, then try again.',
          )
        }
      >
        showErrorToast
      </Button>
    ),
    'A word over the page': () => (
      <Button kind="secondary" onPress={() => showToast('Copied')}>
        showToast
      </Button>
    ),
    'At the bottom': () => (
      <Button
        kind="secondary"
        onPress={() => showToast('Added to favorites', { position: 'bottom' })}
      >
        showToast, bottom
      </Button>
    ),
  },
};
