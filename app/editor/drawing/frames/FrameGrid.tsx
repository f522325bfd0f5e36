import { observer } from 'mobx-react-lite';
import { clamp } from '../../../base/interpolation';
import type { LedSize } from '../../../base/leds';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { AddIcon, CopyIcon, DeleteIcon, MoreIcon } from '../../../common/icon/icons';
import { ReorderGrid } from '../../../common/reorder/ReorderGrid';
import { showActionSheet } from '../../../common/sheet/showActionSheet';
import { messages } from '../../../l10n/messages';
import type { GraffitiBoard } from '../../../panel/documents/graffiti';
import { BoardPicture } from './BoardPicture';
import styles from './FrameGrid.module.css';

interface FrameGridProps {
  frames: readonly GraffitiBoard[];
  most: number;
  panel: LedSize;
  /** Opens a frame; the one after the last is new. */
  onDraw: (index: number) => void;
  onChange: (frames: readonly GraffitiBoard[]) => void;
}

const ADD = 'add';

const keys = new WeakMap<GraffitiBoard, number>();
let lastKey = 0;

function keyOf(frame: GraffitiBoard | typeof ADD): number | string {
  if (frame === ADD) return ADD;
  const key = keys.get(frame) ?? ++lastKey;
  keys.set(frame, key);
  return key;
}

/** Drawings that follow each other: tap one to draw on it, hold it to move it. */
export const FrameGrid = observer(({ frames, most, panel, onDraw, onChange }: FrameGridProps) => {
  const ratio = panel.width / panel.height;
  const isFull = frames.length >= most;

  async function remove(index: number): Promise<void> {
    const isSure = await showConfirmDialog({
      title: messages.deleteThisFrame,
      confirmText: messages.delete,
      confirmColor: 'danger',
    });
    if (isSure) onChange(frames.toSpliced(index, 1));
  }

  const showActions = (frame: GraffitiBoard, index: number) =>
    showActionSheet(
      [
        {
          icon: CopyIcon,
          label: messages.duplicate,
          isDisabled: isFull,
          // Another one, that looks the same.
          onSelect: () => onChange([...frames, { ...frame }]),
        },
        {
          icon: DeleteIcon,
          label: messages.delete,
          isDanger: true,
          onSelect: () => remove(index),
        },
      ],
      { title: messages.frameNumber(index + 1) },
    );

  return (
    <ReorderGrid
      items={isFull ? frames : [...frames, ADD as typeof ADD]}
      keyOf={keyOf}
      columns={clamp(Math.round(4 / ratio), 3, 4)}
      gap={8}
      canDrag={(position) => position < frames.length}
      onReorder={(items) => onChange(items.filter((item) => item !== ADD))}
    >
      {(frame, index) =>
        frame === ADD ? (
          <PressableArea
            label={messages.addFrame}
            className={styles.add}
            style={{ aspectRatio: ratio }}
            onPress={() => onDraw(index)}
          >
            <AddIcon />
          </PressableArea>
        ) : (
          <div className={styles.frame}>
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
                onPress={() => showActions(frame, index)}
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
