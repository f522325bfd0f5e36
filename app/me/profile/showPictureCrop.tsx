/*
 * Shows a sheet in which a square of a picture is chosen. Dragging, the arrow keys and the slider
 * all work on one PictureCrop, which keeps the square inside the picture. The same draw function
 * fills the preview and the small canvas for the PNG, so the two differ only in size. The sheet
 * hands back the bytes of the PNG, or nothing when cancelled.
 */
import { observer } from 'mobx-react-lite';
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { Button } from '../../common/button/Button';
import { arrowStep } from '../../common/drag/arrowStep';
import type { Point } from '../../common/drag/DragTracker';
import { useDrag } from '../../common/drag/useDrag';
import { ZoomIcon } from '../../common/icon/icons';
import type { Asked } from '../../common/overlay/openModal';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import { BarSlider } from '../../common/slider/BarSlider';
import { messages } from '../../l10n/messages';
import { MOST_ZOOM, PictureCrop } from './PictureCrop';
import styles from './showPictureCrop.module.css';

/** Accounts show pictures small. */
const PICTURE_SIZE = 100;
/** So large is the square on the screen drawn, whatever its size there. */
const PREVIEW_SIZE = 560;
/**
 * In sides of the square, like moveBy: at zoom 2, a step of 1 moves it by 0.02 * 0.5 = 0.01 of the
 * picture's shorter side.
 */
const KEY_STEP = 0.02;

/** Lets the user choose the part of a picture that is kept; gives it as a PNG file. */
export const showPictureCrop = (picture: ImageBitmap): Asked<Uint8Array> =>
  showRoundedBottomSheet<Uint8Array>((close) => <Cutter picture={picture} close={close} />);

interface CutterProps {
  picture: ImageBitmap;
  /**
   * Called without an argument when the user cancels.
   */
  close: (cut?: Uint8Array) => void;
}

const Cutter = observer(({ picture, close }: CutterProps) => {
  // The initializer runs once for each opened sheet; a crop made on every render would lose the
  // chosen place and zoom.
  const [crop] = useState(() => new PictureCrop(picture));
  const canvas = useRef<HTMLCanvasElement>(null);
  // A ref and not state, because it changes with each move and nothing on the screen shows it.
  const last = useRef<Point>({ x: 0, y: 0 });
  const { corner, side } = crop;
  // React doesn't manage the pixels of a canvas, so they are painted after rendering, when the ref
  // is set, and again when a render brings another picture, corner or side.
  useEffect(() => {
    if (canvas.current) draw(canvas.current, picture, corner, side);
  }, [picture, corner, side]);

  const drag = useDrag({
    onPress: (point) => {
      last.current = point;
    },
    // Old place minus new, since the square has to go left for the picture to follow a finger to
    // the right. Dividing by the size gives sides of the square: with a width of 280, a drag from
    // 100 to 170 is -0.25, which at zoom 2 is -0.125 of the shorter side.
    onMove: (point, { width, height }) => {
      const from = last.current;
      // Moved along each time, because moveBy adds up differences; otherwise the way already
      // covered would count again.
      last.current = point;
      crop.moveBy((from.x - point.x) / width, (from.y - point.y) / height);
    },
  });

  function moveByKey(event: KeyboardEvent): void {
    const step = arrowStep(event);
    if (!step) return;
    // Keeps the arrow keys from scrolling as well. Keys without a step returned above and keep
    // their usual effect.
    event.preventDefault();
    crop.moveBy(-step.x * KEY_STEP, step.y * KEY_STEP);
  }

  return (
    <>
      <SheetTitle>{messages.avatar}</SheetTitle>
      <div className={styles.content}>
        <div
          className={styles.picture}
          role="application"
          aria-label={messages.dragPictureHint}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: arrow keys move the picture
          tabIndex={0}
          onKeyDown={moveByKey}
          {...drag}
        >
          <canvas ref={canvas} width={PREVIEW_SIZE} height={PREVIEW_SIZE} />
        </div>
        <p className={styles.hint}>{messages.dragPictureHint}</p>
        <BarSlider
          label={messages.zoom}
          icon={ZoomIcon}
          value={crop.zoom}
          minimum={1}
          maximum={MOST_ZOOM}
          onChange={(zoom) => crop.setZoom(zoom)}
        />
        <div className={styles.buttons}>
          <Button kind="secondary" onPress={() => close()}>
            {messages.cancel}
          </Button>
          <Button onPress={async () => close(await cut(picture, crop))}>{messages.done}</Button>
        </div>
      </div>
    </>
  );
});

/**
 * Fills the whole canvas with the square. Corner and side are shares of the picture's shorter side
 * and become pixels through unit: in a picture of 400 by 200 at zoom 2, a side of 0.5 is 100
 * pixels and a corner at 1.5 is 300, which just reaches the right edge.
 */
function draw(canvas: HTMLCanvasElement, picture: ImageBitmap, corner: Point, side: number): void {
  const context = canvas.getContext('2d');
  if (!context) return;
  const unit = Math.min(picture.width, picture.height);
  const { width, height } = canvas;
  context.imageSmoothingQuality = 'high';
  // Without this, the previous drawing would shine through the transparent parts of a picture.
  context.clearRect(0, 0, width, height);
  context.drawImage(
    picture,
    corner.x * unit,
    corner.y * unit,
    side * unit,
    side * unit,
    0,
    0,
    width,
    height,
  );
}

/**
 * Draws on a canvas that never joins the page, so the size of the file doesn't depend on the
 * screen.
 */
async function cut(picture: ImageBitmap, { corner, side }: PictureCrop): Promise<Uint8Array> {
  const canvas = document.createElement('canvas');
  canvas.width = PICTURE_SIZE;
  canvas.height = PICTURE_SIZE;
  draw(canvas, picture, corner, side);
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  if (!file) throw new Error('The picture could not be written');
  return new Uint8Array(await file.arrayBuffer());
}
