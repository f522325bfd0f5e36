/*
 * Shows the looks of `Button`, `IconLabelButton` and `ProgressButton` in the gallery, each as a
 * function under the text that describes it. Two of the functions call hooks directly, so they
 * have to run as part of a component's render. The press handlers here do no work: they call
 * `nothing` or set such local state.
 */
import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { CopyIcon, DeleteIcon, EditIcon, SelectAllIcon } from '../icon/icons';
import { Button } from './Button';
import { IconLabelButton } from './IconLabelButton';
import { ProgressButton } from './ProgressButton';

const nothing = () => undefined;
/**
 * Spread into the three progress buttons below, which differ in `state`: "done" shows the first
 * outcome, "failed" the second, and "processing" neither, only the bar with its percentage.
 */
const outcomes = {
  label: 'Writing the firmware',
  done: { text: 'Back to Home', onPress: nothing },
  failed: { text: 'Retry', onPress: nothing },
};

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
      // Begins as true and nothing sets it to false, so the button keeps its spinner and takes no
      // press.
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
    'Icons with their names': () => (
      <div style={{ display: 'flex', justifyContent: 'space-evenly' }}>
        <IconLabelButton icon={EditIcon} label="Edit" onPress={nothing} isFirst />
        <IconLabelButton icon={CopyIcon} label="Copy" onPress={nothing} />
        <IconLabelButton icon={SelectAllIcon} label="Select all" onPress={nothing} isDisabled />
        <IconLabelButton icon={DeleteIcon} label="Delete" onPress={nothing} isDanger />
      </div>
    ),
    'Work that takes a while': () => {
      // Each press on "Go on" adds 0.15, and the remainder keeps it below 1: 0.5, 0.65, 0.8, 0.95,
      // then about 0.1. Only the first bar moves with it, as a failed button doesn't show its
      // progress.
      const [progress, setProgress] = useState(0.5);
      return (
        <div style={{ display: 'grid', gap: 8 }}>
          <ProgressButton {...outcomes} state="processing" progress={progress} />
          <ProgressButton {...outcomes} state="done" progress={1} />
          <ProgressButton {...outcomes} state="failed" progress={progress} />
          <Button kind="plain" onPress={() => setProgress((progress + 0.15) % 1)}>
            Go on
          </Button>
        </div>
      );
    },
    'A long text': () => <Button>Write the new firmware to all of the selected controllers</Button>,
  },
};
