/*
 * Gallery states for waiting: the bare indicators, an overlay that leaves the page usable, and
 * `withBusy` with work that succeeds, takes long or fails. Pauses play the part of the work. The
 * buttons can ignore the promise of `withBusy`, because failed work comes back as an outcome
 * instead of a rejection.
 */
import { pause } from '../../base/waiting';
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { showProgressOverlay } from '../notice/showProgressOverlay';
import { LinearProgress } from './LinearProgress';
import { Spinner } from './Spinner';
import { withBusy } from './withBusy';

export const gallery: GalleryEntry = {
  group: 'Notices',
  title: 'Waiting',
  states: {
    Spinner: () => <Spinner />,
    'How far it has come': () => <LinearProgress label="Writing the firmware" value={0.6} />,
    'Nobody knows how far': () => <LinearProgress label="Looking for controllers" />,
    'The page stays usable': () => (
      <Button
        kind="secondary"
        onPress={() => {
          // Each press gets its own handle, so its timer dismisses the overlay that this press
          // opened.
          const progress = showProgressOverlay();
          setTimeout(() => progress.dismiss(), 3000);
        }}
      >
        showProgressOverlay
      </Button>
    ),
    'Work that succeeds': () => (
      <Button
        kind="secondary"
        onPress={() => withBusy(() => pause(2000), { text: 'Connecting', success: 'Connected' })}
      >
        withBusy
      </Button>
    ),
    'Work that takes long': () => (
      <Button
        kind="secondary"
        onPress={() =>
          withBusy(
            async ({ tell, signal }) => {
              // Fifty-one rounds of 100 ms take about five seconds. Step 0 replaces the spinner
              // with an empty bar; step 50 tells 1, which disables the cancel button during the
              // last pause.
              for (let step = 0; step <= 50; step += 1) {
                tell(step / 50);
                // Handing on the signal lets the pause learn that the user gave up.
                await pause(100, signal);
              }
            },
            { text: 'Reading the video', canGiveUp: true },
          )
        }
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
