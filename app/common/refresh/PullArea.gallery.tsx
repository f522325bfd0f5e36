/*
 * Shows an area that is pulled up in the gallery; a toast stands in for where a full pull would
 * lead.
 */
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { showToast } from '../notice/toasts';
import { PullArea } from './PullArea';

export const gallery: GalleryEntry = {
  group: 'Pressing',
  title: 'PullArea',
  states: {
    'Pull it up': () => (
      <PullArea way="up" onFull={() => showToast('Open', { position: 'bottom' })}>
        <p>Far enough, it leads on.</p>
      </PullArea>
    ),
  },
};
