/*
 * Opens a sheet in which a part of a picture is chosen by dragging, by arrow keys or with a zoom
 * slider. All three change one `PictureCrop`, which keeps the part inside the picture; the canvas
 * is redrawn from the part it yields. The done button closes the sheet with that part, in points
 * of the picture, and the cancel button closes it with nothing.
 */
import { observer } from 'mobx-react-lite';
import { type CSSProperties, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { messages } from '../../../l10n/messages';
import { Button } from '../../button/Button';
import { arrowStep } from '../../drag/arrowStep';
import type { Point } from '../../drag/DragTracker';
import { useDrag } from '../../drag/useDrag';
import { ZoomIcon } from '../../icon/icons';
import type { Asked } from '../../overlay/openModal';
import { SheetTitle } from '../../sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../sheet/showSheet';
import { BarSlider } from '../../slider/BarSlider';
import { drawPart } from './drawPart';
import { MOST_ZOOM, PictureCrop, type PicturePart } from './PictureCrop';
import styles from './showPictureCrop.module.css';

/** The longer side of what is drawn on the screen, whatever its size there. */
const PREVIEW_SIZE = 560;
/**
 * A share of the part's width or height, as `moveBy` expects. A step of 1 on a part 200 points
 * wide moves it by 4 points, and by less the further the picture is zoomed in.
 */
const KEY_STEP = 0.02;

export interface PictureCropOptions {
  title: string;
  /** Width to height of the part that is kept; a square without it. */
  ratio?: number;
  /** Shows the part round, as it will be seen. */
  isRound?: boolean;
}

/** Lets the user choose the part of a picture that is kept. */
export const showPictureCrop = (
  picture: ImageBitmap,
  options: PictureCropOptions,
): Asked<PicturePart> =>
  showRoundedBottomSheet<PicturePart>((close) => (
    <Cutter {...options} picture={picture} close={close} />
  ));

interface CutterProps extends PictureCropOptions {
  picture: ImageBitmap;
  close: (part?: PicturePart) => void;
}

const Cutter = observer(({ picture, title, ratio = 1, isRound = false, close }: CutterProps) => {
  // Built once for the life of the sheet, so that renders don't lose the user's choice. A later
  // change of `picture` or `ratio` wouldn't reach it.
  const [crop] = useState(() => new PictureCrop(picture, ratio));
  const canvas = useRef<HTMLCanvasElement>(null);
  // A ref and not state, since a new point alone needs no render.
  const last = useRef<Point>({ x: 0, y: 0 });
  // Reading the part during the render subscribes the observer to it. MobX caches the computed
  // object, so the effect below draws again only after the crop or the picture has changed.
  const { part } = crop;
  useEffect(() => {
    if (canvas.current) drawPart(canvas.current, picture, part);
  }, [picture, part]);

  const drag = useDrag({
    onPress: (point) => {
      last.current = point;
    },
    // `moveBy` adds to the shift, so each move passes just the distance since the last one. The
    // difference is taken backwards because the picture follows the finger while the part goes the
    // other way: from 100 to 156 at a width of 560 gives -0.1, a tenth of the part to the left.
    onMove: (point, { width, height }) => {
      const from = last.current;
      last.current = point;
      crop.moveBy((from.x - point.x) / width, (from.y - point.y) / height);
    },
  });

  function moveByKey(event: KeyboardEvent): void {
    // Other keys leave before `preventDefault`, so Tab still moves the focus.
    const step = arrowStep(event);
    if (!step) return;
    event.preventDefault();
    crop.moveBy(-step.x * KEY_STEP, step.y * KEY_STEP);
  }

  // The canvas has the shape of the part, or the drawing would be stretched: a ratio of 2 gives
  // 560 by 280, a ratio of 0.5 gives 280 by 560.
  return (
    <>
      <SheetTitle>{title}</SheetTitle>
      <div className={styles.content}>
        <div
          className={isRound ? `${styles.picture} ${styles.round}` : styles.picture}
          style={{ '--ratio': ratio } as CSSProperties}
          role="application"
          aria-label={messages.dragPictureHint}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: arrow keys move the picture
          tabIndex={0}
          onKeyDown={moveByKey}
          {...drag}
        >
          <canvas
            ref={canvas}
            width={PREVIEW_SIZE * Math.min(1, ratio)}
            height={PREVIEW_SIZE / Math.max(1, ratio)}
          />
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
          <Button onPress={() => close(crop.part)}>{messages.done}</Button>
        </div>
      </div>
    </>
  );
});
