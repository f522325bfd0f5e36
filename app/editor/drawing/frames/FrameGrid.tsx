/*
 * Shows the frames of an animation as a grid in which they can be opened, moved, duplicated and
 * deleted. The frames belong to the caller: each change goes to onChange as a whole new list, and
 * shows once it comes back in the props. The only state kept here is which frame has its menu
 * open. Two buttons for more frames follow as items of the same grid, and are told apart from
 * frames by being strings.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { clamp } from '../../../base/interpolation';
import type { LedSize } from '../../../base/leds';
import { madeOnce } from '../../../base/madeOnce';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import {
  AddIcon,
  CopyIcon,
  EditIcon,
  ImportPictureIcon,
  MoreIcon,
} from '../../../common/icon/icons';
import { ReorderGrid } from '../../../common/reorder/ReorderGrid';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { deleteAction } from '../../../common/sheet/usualActions';
import { messages } from '../../../l10n/messages';
import type { GraffitiBoard } from '../../../panel/animations/graffiti';
import { PickArea } from '../../pictures/PickArea';
import { BoardPicture } from './BoardPicture';
import styles from './FrameGrid.module.css';

interface FrameGridProps {
  frames: readonly GraffitiBoard[];
  /**
   * The largest number of frames. Once it is reached, the buttons for more go away and duplicating
   * is disabled.
   */
  most: number;
  panel: LedSize;
  /** Opens a frame; the one after the last is new. */
  onDraw: (index: number) => void;
  onInsert: () => void;
  onChange: (frames: readonly GraffitiBoard[]) => void;
}

/** What comes after the frames as long as there is room for more. */
const buttons = ['add', 'insert'] as const;
type Item = GraffitiBoard | (typeof buttons)[number];

/**
 * Boards have no id of their own, so they are numbered as they turn up. A key made from the
 * position would change when a frame is moved.
 */
let lastKey = 0;
const keyOfFrame = madeOnce((_: GraffitiBoard) => ++lastKey);
/**
 * The buttons are their own keys; being words, they can't collide with the numbers of the frames.
 */
const keyOf = (item: Item) => (typeof item === 'string' ? item : keyOfFrame(item));

/** Another one, that looks the same, also where frames are known by their pictures. */
const twinOf = (frame: GraffitiBoard) => ({ ...frame, picture: frame.picture.slice() });

/** Drawings that follow each other: tap one to draw on it, hold it to move it, or for what else can be done. */
export const FrameGrid = observer((props: FrameGridProps) => {
  const { frames, most, panel, onDraw, onInsert, onChange } = props;
  const ratio = panel.width / panel.height;
  const isFull = frames.length >= most;
  /** The frame that a menu is open for. */
  const [chosen, setChosen] = useState<number>();

  async function remove(index: number): Promise<void> {
    const isSure = await confirmLoss({ title: messages.deleteThisFrame });
    // The list in the props stays untouched, as toSpliced makes a new one. Without a yes, nothing
    // is called.
    if (isSure) onChange(frames.toSpliced(index, 1));
  }

  async function showActions(index: number): Promise<void> {
    const frame = frames[index];
    // Positions after the last frame belong to the buttons, which have no menu: with three frames
    // these are 3 and 4.
    if (!frame) return;
    // All other frames are dimmed until the sheet has closed, so that it is clear which one the
    // menu is about.
    setChosen(index);
    await showActionSheet(
      [
        {
          icon: CopyIcon,
          label: messages.duplicate,
          isDisabled: isFull,
          // The copy comes right after its original. It has to be a new object: the same one twice
          // in the list would give two items with one key.
          onSelect: () => onChange(frames.toSpliced(index + 1, 0, twinOf(frame))),
        },
        { icon: EditIcon, label: messages.edit, onSelect: () => onDraw(index) },
        deleteAction(() => remove(index)),
      ],
      { title: messages.frameNumber(index + 1) },
    );
    setChosen(undefined);
  }

  // Without frames there is no grid, only two large areas to begin with; the first frame that is
  // drawn gets index 0.
  if (frames.length === 0) {
    return (
      <div className={styles.first}>
        <PickArea icon={AddIcon} label={messages.addFrame} onPress={() => onDraw(0)} />
        <PickArea icon={ImportPictureIcon} label={messages.gifImage} onPress={onInsert} />
      </div>
    );
  }
  // The button to add stands right after the last frame, so its position is also the index that
  // onDraw takes for a new one. The buttons can't be dragged, and are filtered out before a new
  // order reaches onChange. Wide panels get three columns and others four: 16 by 12 gives 4 /
  // 1.33, so 3, and a square one 4.
  return (
    <ReorderGrid<Item>
      items={isFull ? frames : [...frames, ...buttons]}
      keyOf={keyOf}
      columns={clamp(Math.round(4 / ratio), 3, 4)}
      gap={8}
      canDrag={(position) => position < frames.length}
      onReorder={(items) => onChange(items.filter((item) => typeof item !== 'string'))}
      onHold={(index) => void showActions(index)}
    >
      {(frame, index) =>
        typeof frame === 'string' ? (
          <PressableArea
            label={frame === 'add' ? messages.addFrame : messages.gifImage}
            className={styles.add}
            style={{ aspectRatio: ratio }}
            onPress={() => (frame === 'add' ? onDraw(index) : onInsert())}
          >
            {frame === 'add' ? <AddIcon /> : <ImportPictureIcon />}
          </PressableArea>
        ) : (
          <div
            className={styles.frame}
            data-dimmed={(chosen !== undefined && chosen !== index) || undefined}
          >
            <PressableArea
              label={messages.frameNumber(index + 1)}
              className={styles.picture}
              style={{ aspectRatio: ratio }}
              onPress={() => onDraw(index)}
            >
              <BoardPicture board={frame} />
            </PressableArea>
            <div className={styles.foot}>
              <span aria-hidden="true">{index + 1}</span>
              <IconButton
                label={messages.actionsOfFrame(index + 1)}
                onPress={() => void showActions(index)}
              >
                <MoreIcon />
              </IconButton>
            </div>
          </div>
        )
      }
    </ReorderGrid>
  );
});
