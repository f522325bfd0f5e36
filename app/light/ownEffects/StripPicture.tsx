import { observer } from 'mobx-react-lite';
import { type CSSProperties, useEffect, useMemo, useRef } from 'react';
import { cssColor } from '../../base/color';
import { feelHold, HOLD_MS, hasMoved } from '../../common/button/feelHold';
import { CanvasView } from '../../common/canvas/CanvasView';
import { nameOfColor } from '../../common/color/nameOfColor';
import type { Point } from '../../common/drag/DragTracker';
import { RangeInput } from '../../common/drag/RangeInput';
import { useDrag } from '../../common/drag/useDrag';
import { useSize } from '../../common/fit/useSize';
import { messages } from '../../l10n/messages';
import { paintStrip } from './paintStrip';
import type { StripDrawing, StripMark } from './StripDrawing';
import styles from './StripPicture.module.css';
import { windingTrack } from './track';

export interface StripPictureProps {
  drawing: StripDrawing;
  selected?: number;
  onSelect?: (index: number) => void;
  /** A finger rests on the selected color. */
  onHold?: () => void;
}

/** Kept free around the strip, for its light and for fingers. */
const INSET = 28;
/** So far from the middle of a mark, a finger still takes hold of it. */
const REACH = 26;
/** The pin of the selected one stands so far above it, where no finger hides it. */
const PIN_HEIGHT = 28;

/** The strip with its colors. Their marks can be dragged along it. */
export const StripPicture = observer((props: StripPictureProps) => {
  const { drawing, selected = -1, onSelect, onHold } = props;
  const box = useRef<HTMLDivElement>(null);
  const { width, height } = useSize(box);
  const track = useMemo(() => windingTrack(width, height, INSET), [width, height]);
  const held = useRef({ index: 0, from: { x: 0, y: 0 }, way: { x: 0, y: 0 } });
  const isMarkHeld = useRef(false);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isResting = useRef(false);
  useEffect(() => () => clearTimeout(resting.current), []);
  const { marks, pixels, dragged } = drawing;

  /** The nearest mark. Of several in one place, the selected one counts first, then one that can move. */
  function markNear(point: Point): number | undefined {
    let nearest: { index: number; distance: number } | undefined;
    for (const [index, mark] of marks.entries()) {
      const at = track.pointAt(mark.place);
      const bonus = index === selected ? 4 : mark.canMove ? 2 : 0;
      const toMark = Math.hypot(at.x - point.x, at.y - point.y) - bonus;
      // The selected mark can be held by its pin as well.
      const toPin = index === selected && Math.hypot(at.x - point.x, at.y - PIN_HEIGHT - point.y);
      const distance = toPin === false ? toMark : Math.min(toMark, toPin);
      if (distance <= REACH && distance < (nearest?.distance ?? REACH + 1)) {
        nearest = { index, distance };
      }
    }
    return nearest?.index;
  }

  function rest(): void {
    isResting.current = true;
    dragged?.cancel();
    feelHold();
    onHold?.();
  }

  const drag = useDrag<HTMLDivElement>({
    deadZone: { start: 4, resume: 0 },
    onPress(point) {
      const index = markNear(point);
      isMarkHeld.current = index !== undefined;
      if (index === undefined) return false;
      onSelect?.(index);
      const at = track.pointAt(marks[index]?.place ?? 0);
      held.current = { index, from: point, way: { x: at.x - point.x, y: at.y - point.y } };
      if (marks[index]?.canMove) dragged?.hold();
      isResting.current = false;
      if (onHold) resting.current = setTimeout(rest, HOLD_MS);
      return true;
    },
    onMove(point) {
      const { index, from, way } = held.current;
      if (hasMoved(from, point)) clearTimeout(resting.current);
      if (isResting.current || !dragged || !marks[index]?.canMove) return;
      const moved = dragged.move(index, track.placeAt({ x: point.x + way.x, y: point.y + way.y }));
      if (moved === index) return;
      held.current.index = moved;
      onSelect?.(moved);
    },
    onRelease() {
      clearTimeout(resting.current);
      if (!isResting.current) dragged?.release();
    },
    onCancel() {
      clearTimeout(resting.current);
      if (!isResting.current) dragged?.cancel();
    },
  });

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    // biome-ignore lint/a11y/useKeyWithClickEvents: keys go from mark to mark
    <div
      ref={box}
      {...drag}
      role="group"
      aria-label={messages.color}
      className={styles.picture}
      onContextMenu={(event) => event.preventDefault()}
      onClick={({ clientX, clientY, currentTarget }) => {
        const { left, top } = currentTarget.getBoundingClientRect();
        const point = { x: clientX - left, y: clientY - top };
        // A mouse that lets go of a mark clicks, too, wherever it is by then.
        if (!isMarkHeld.current) onSelect?.(drawing.markAt(track.placeAt(point)));
      }}
    >
      <div className={styles.strip}>
        <CanvasView
          paint={(context) =>
            paintStrip(context, { track, pixels, marked: drawing.partOf(selected) })
          }
        />
      </div>
      {marks.map((mark, index) => (
        <Mark
          // biome-ignore lint/suspicious/noArrayIndexKey: a color is its place; colors repeat
          key={index}
          mark={mark}
          index={index}
          count={marks.length}
          at={track.pointAt(mark.place)}
          isSelected={index === selected}
          onSelect={() => onSelect?.(index)}
          onStep={(steps) => {
            const moved = dragged?.moveBy(index, steps) ?? index;
            // The focus goes with the color, so that the next key moves it further.
            if (moved !== index) box.current?.querySelectorAll('input')[moved]?.focus();
          }}
        />
      ))}
    </div>
  );
});

interface MarkProps {
  mark: StripMark;
  index: number;
  count: number;
  at: Point;
  isSelected: boolean;
  onSelect: () => void;
  onStep: (steps: number) => void;
}

function Mark({ mark, index, count, at, isSelected, onSelect, onStep }: MarkProps) {
  const { color, value, place, canMove } = mark;
  return (
    <div
      className={styles.mark}
      data-selected={isSelected || undefined}
      data-fixed={!canMove || undefined}
      style={{ translate: `${at.x}px ${at.y}px`, '--color': cssColor(color) } as CSSProperties}
    >
      <RangeInput
        label={`${messages.color} ${index + 1}/${count}, ${nameOfColor(color)}`}
        valueText={value}
        min={0}
        max={1}
        step="any"
        value={place}
        onFocus={onSelect}
        onChange={({ target }) => canMove && onStep(Math.sign(target.valueAsNumber - place))}
        onStep={({ x, y, end }) => canMove && !end && onStep(x + y)}
      />
      {isSelected && <span className={styles.pin}>{value}</span>}
      <span className={styles.dot} />
    </div>
  );
}
