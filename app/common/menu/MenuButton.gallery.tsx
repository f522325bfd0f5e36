/*
 * Shows the popup menu in two places where its layout is under strain: an anchor at the right
 * edge, and nine entries with one very long label. Either way a toast names what was chosen.
 */
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { AddIcon, GroupIcon, LightIcon, MoreIcon } from '../icon/icons';
import { showToast } from '../notice/toasts';
import { MenuButton } from './MenuButton';

/**
 * Positions count from 0, so "Add device" gives "Entry 0", and "Preset 1", which follows the long
 * label, gives "Entry 1".
 */
const tell = (position: number) => showToast(`Entry ${position}`, { position: 'bottom' });

export const gallery: GalleryEntry = {
  group: 'Asking',
  title: 'Popup menu',
  states: {
    'At the right edge': () => (
      <div style={{ display: 'flex', justifyContent: 'end' }}>
        <MenuButton
          label="Add"
          entries={[
            { icon: LightIcon, label: 'Add device' },
            { icon: GroupIcon, label: 'Add group' },
          ]}
          onSelected={tell}
        >
          <AddIcon />
        </MenuButton>
      </div>
    ),
    'More entries than fit, and long ones': () => (
      <MenuButton
        label="More"
        entries={[
          { label: 'A label that is much longer than any screen of a phone has room for' },
          ...Array.from({ length: 8 }, (_, index) => ({ label: `Preset ${index + 1}` })),
        ]}
        onSelected={tell}
      >
        <MoreIcon />
      </MenuButton>
    ),
  },
};
