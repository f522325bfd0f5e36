/*
 * Gallery entries for the drawing page and its grid of frames, which work without a panel and keep
 * nothing. The page holds its board in React state: the drawing area and the tools both get it,
 * and both hand back a new one through the same setter.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../../common/gallery/GalleryEntry';
import { type GraffitiBoard, newBoard } from '../../panel/animations/graffiti';
import { Preferences } from '../../shell/preferences';
import { DrawingBoard } from './DrawingBoard';
import { DrawingTools } from './DrawingTools';
import { FrameGrid } from './frames/FrameGrid';
import { Pen } from './Pen';

/**
 * Stands in for the storage of the preferences: it loads nothing and drops what is set.
 */
const forgetful = { load: async () => ({}), set: async () => undefined };

const heart = [
  '..##...##..',
  '.####.####.',
  '###########',
  '###########',
  '.#########.',
  '..#######..',
  '...#####...',
  '....###....',
  '.....#.....',
];

/** A heart that beats. */
function heartOf(color: number): GraffitiBoard {
  // Cells are opaque black where nothing is drawn, not 0.
  const picture = new Uint32Array(16 * 12).fill(0xff000000);
  heart.forEach((row, y) => {
    [...row].forEach((dot, x) => {
      // The heart is 11 by 9 on a board of 16 by 12, so it is moved by two columns and one row.
      // Its tip, at x 5 and y 8, lands in cell 9 * 16 + 7 = 151.
      if (dot === '#') picture[(y + 1) * 16 + x + 2] = color;
    });
  });
  return { ...newBoard(16, 12), picture };
}

function Drawing({ start }: { start: GraffitiBoard }) {
  // Made once, on the first render, so that the chosen tool outlives each new board.
  const [pen] = useState(() => new Pen(new Preferences(forgetful)));
  const [board, setBoard] = useState(start);
  return (
    <>
      <div style={{ flex: 1 }}>
        <DrawingBoard board={board} pen={pen} onDrawn={setBoard} />
      </div>
      <div style={{ padding: 16 }}>
        <DrawingTools board={board} pen={pen} onDrawn={setBoard} onInserted={setBoard} />
      </div>
    </>
  );
}

export const gallery: GalleryEntry = {
  group: 'Page',
  title: 'Drawing for a panel',
  fillsPage: true,
  states: {
    'A new drawing': () => <Drawing start={newBoard(32, 32)} />,
    'A small panel': () => <Drawing start={heartOf(0xffff2a5f)} />,
    Frames: () => {
      // Three hearts, from bright to dark, with room for six: the grid also shows its buttons for
      // more. Moving, duplicating and deleting work here, while drawing and inserting do nothing.
      const [frames, setFrames] = useState<readonly GraffitiBoard[]>(() =>
        [0xffff2a5f, 0xffb01040, 0xff600020].map(heartOf),
      );
      return (
        <div style={{ padding: 16, overflow: 'auto' }}>
          <FrameGrid
            frames={frames}
            most={6}
            panel={{ width: 16, height: 12 }}
            onDraw={() => undefined}
            onInsert={() => undefined}
            onChange={setFrames}
          />
        </div>
      );
    },
  },
};
