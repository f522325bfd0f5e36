import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { Spinner } from './Spinner';
import { withBusy } from './withBusy';

const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

export const gallery: GalleryEntry = {
  group: 'Notices',
  title: 'Waiting',
  states: {
    Spinner: () => <Spinner />,
    'Work that succeeds': () => (
      <Button
        kind="secondary"
        onPress={() => withBusy(() => pause(2000), { text: 'Connecting', success: 'Connected' })}
      >
        withBusy
      </Button>
    ),
    'Work that fails': () => (
      <Button
        kind="secondary"
        onPress={() => withBusy(() => pause(1000).then(() => Promise.reject(new Error('gone'))))}
      >
        withBusy
      </Button>
    ),
  },
};
