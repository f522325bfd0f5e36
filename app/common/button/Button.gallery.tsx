import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { Button } from './Button';

export const gallery: GalleryEntry = {
  group: 'Pressing',
  title: 'Button',
  states: {
    Primary: () => <Button>Save</Button>,
    Secondary: () => <Button kind="secondary">Later</Button>,
    Danger: () => (
      <Button kind="danger" icon={Trash2}>
        Delete
      </Button>
    ),
    Plain: () => <Button kind="plain">Skip</Button>,
    Disabled: () => <Button isDisabled>Save</Button>,
    'Busy while its work runs': () => {
      const [isPending, setPending] = useState(true);
      return (
        <Button isPending={isPending} onPress={() => setPending(true)}>
          Connect
        </Button>
      );
    },
    'Compact, in a row': () => (
      <div style={{ display: 'flex', gap: 8 }}>
        <Button isCompact>Add</Button>
        <Button isCompact kind="secondary">
          Edit
        </Button>
        <Button isCompact kind="plain">
          More
        </Button>
      </div>
    ),
    'A long text': () => <Button>Write the new firmware to all of the selected controllers</Button>,
  },
};
