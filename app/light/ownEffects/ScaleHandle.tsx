/*
 * Lets people zoom the strip by dragging a handle up or down, or by keys on a range input. Both
 * ways lead through one function, which sets the scale on the drawing and tells when an end is
 * reached. The scale lives in the drawing; only the handle's offset is kept here, and it goes back
 * to the middle on release while the scale stays.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { clamp } from '../../base/interpolation';
import { RangeInput } from '../../common/drag/RangeInput';
import { useDrag } from '../../common/drag/useDrag';
import { ZoomIcon } from '../../common/icon/icons';
import { showToast } from '../../common/notice/toasts';
import { messages } from '../../l10n/messages';
import styles from './ScaleHandle.module.css';
import { SCALES, type SegmentsDrawing } from './SegmentsDrawing';

/** From the middle to either end. */
const SWING = 4;
const KEY_STEP = 0.5;

/** Draws the strip larger while it is pushed up, and smaller while it is pulled down. */
export const ScaleHandle = observer(({ drawing }: { drawing: SegmentsDrawing }) => {
  /** How far the handle is from its place; none while nobody holds it. */
  const [offset, setOffset] = useState<number>();
  const held = useRef({ scale: 1, y: 0, end: '' });

  /** Says once that it has come to an end. */
  function change(scale: number): void {
    const end = drawing.setScale(scale) ?? '';
    // The end is remembered, so going on pushing gives no second toast; leaving the end and coming
    // back does.
    if (end !== '' && end !== held.current.end) {
      const text = end === 'largest' ? 'zoomedInToMaximumLevel' : 'zoomedOutToMinimumLevel';
      showToast(messages[text], { position: 'top', duration: 1000 });
    }
    held.current.end = end;
  }

  const letGo = () => setOffset(undefined);
  const drag = useDrag<HTMLDivElement>({
    onPress({ y }) {
      held.current = { scale: drawing.scale, y, end: '' };
      setOffset(0);
    },
    onMove({ y }, { height }) {
      const reach = height / 2;
      const moved = clamp(y - held.current.y, -reach, reach);
      setOffset(moved);
      // Counts from the scale at the press, not from the last move, so steps don't add up. In an
      // area 200 high, 50 up is half the reach: scale 1 becomes 3.
      change(held.current.scale - (moved / reach) * SWING);
    },
    onRelease: letGo,
    onCancel: letGo,
  });

  // An offset of 0 still means held. When nobody holds it, undefined drops the attribute, where
  // false would be written out.
  return (
    <div {...drag} className={styles.area} data-held={offset !== undefined || undefined}>
      <RangeInput
        label={messages.zoom}
        valueText={drawing.scale.toFixed(1)}
        min={SCALES.smallest}
        max={SCALES.largest}
        step="any"
        value={drawing.scale}
        aria-orientation="vertical"
        onChange={({ target }) => change(target.valueAsNumber)}
        onStep={({ x, y, end }) => {
          if (end) change(SCALES[end === 'lowest' ? 'smallest' : 'largest']);
          else change(drawing.scale + KEY_STEP * (x + y));
        }}
      />
      <span className={styles.line} />
      <span className={styles.handle} style={{ translate: `0 ${offset ?? 0}px` }}>
        <ZoomIcon />
      </span>
    </div>
  );
});
