/*
 * Shows the panel editor in the gallery, on an otherwise blank canvas of 48 by 32 LEDs.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../../../common/gallery/GalleryEntry';
import { blankLayout } from '../../../panel/layouts/panels';
import { LayoutEditor } from './LayoutEditor';
import { PanelBench } from './PanelBench';

const stage = { ...blankLayout, width: 48, height: 32 };

export const gallery: GalleryEntry = {
  group: 'Page',
  title: 'Panels on a canvas',
  fillsPage: true,
  states: {
    'To be laid out': () => {
      // Made once and kept: a new editor at each render would lose what was laid out.
      const [editor] = useState(() => new LayoutEditor(stage));
      return <PanelBench editor={editor} />;
    },
  },
};
