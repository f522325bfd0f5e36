/*
 * Shows what can stand in the place of a list: nothing there yet, still loading, or failed to
 * load.
 */
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { LightIcon } from '../icon/icons';
import { LoadingState } from './LoadingState';
import { EmptyState, FailedState } from './StateView';

export const gallery: GalleryEntry = {
  group: 'Lists',
  title: 'Empty, loading, failed',
  states: {
    Empty: () => (
      <EmptyState
        icon={LightIcon}
        title="No lights yet"
        hint="Switch your controller on and hold the phone near it."
        action={<Button>Add a light</Button>}
      />
    ),
    // Three shapes at the default height of 64 pixels; the cards below are 120 high and stand in
    // two columns.
    Loading: () => <LoadingState count={3} />,
    'Loading cards': () => <LoadingState count={4} height={120} isGrid />,
    // The retry button can be pressed, but does nothing here, so the state stays.
    Failed: () => <FailedState onRetry={() => undefined} />,
  },
};
