import { type CSSProperties, useId, useState } from 'react';
import { clamp } from '../../base/interpolation';
import type { Point } from '../drag/DragTracker';
import { type DragArea, useDrag } from '../drag/useDrag';
import type { IconComponent } from '../icon/icons';
import { NewsDot } from '../notice/NewsDot';
import styles from './SegmentedSwitch.module.css';

export interface Segment<Value> {
  value: Value;
  label: string;
  /** Shown instead of the label. */
  icon?: IconComponent;
  /** Something there is new. */
  hasNews?: boolean;
}

export interface SegmentedSwitchProps<Value> {
  /** What the choice is about. */
  label: string;
  value: Value;
  segments: readonly Segment<Value>[];
  onChange: (value: Value) => void;
  isDisabled?: boolean;
  /** As wide as its container, instead of as wide as its labels need. */
  isWide?: boolean;
}

/** How far a finger may leave the switch before its press counts no more. */
const RELEASE_TOLERANCE = 50;

interface Press {
  /** The finger came down on the pill and takes it along. */
  isGrabbed: boolean;
  index: number | undefined;
}

/** A few choices side by side; a pill slides under the chosen one. It can be tapped or slid. */
export function SegmentedSwitch<Value>({
  label,
  value,
  segments,
  onChange,
  isDisabled = false,
  isWide = false,
}: SegmentedSwitchProps<Value>) {
  const name = useId();
  const [press, setPress] = useState<Press>();
  const chosen = segments.findIndex((segment) => segment.value === value);
  const highlighted = press?.isGrabbed ? (press.index ?? chosen) : chosen;

  /** Nothing when a press on another segment has left the switch: it then counts no more. */
  function indexAt({ x, y }: Point, { width, height }: DragArea, isGrabbed: boolean) {
    const beside = Math.max(-x, x - width, 0);
    const above = Math.max(-y, y - height, 0);
    if (!isGrabbed && Math.hypot(beside, above) > RELEASE_TOLERANCE) return undefined;
    return clamp(Math.floor((x / width) * segments.length), 0, segments.length - 1);
  }

  function choose(index: number | undefined): void {
    const segment = index === undefined ? undefined : segments[index];
    if (segment && segment.value !== value) onChange(segment.value);
  }

  const drag = useDrag({
    disabled: isDisabled,
    onPress(point, area) {
      const index = indexAt(point, area, true);
      setPress({ isGrabbed: index === chosen, index });
    },
    onMove(point, area) {
      const isGrabbed = press?.isGrabbed ?? false;
      const index = indexAt(point, area, isGrabbed);
      if (index !== press?.index) setPress({ isGrabbed, index });
    },
    onRelease(point, area) {
      setPress(undefined);
      choose(indexAt(point, area, press?.isGrabbed ?? false));
    },
    onCancel: () => setPress(undefined),
  });

  return (
    <div
      {...drag}
      role="radiogroup"
      aria-label={label}
      className={isWide ? `${styles.switch} ${styles.wide}` : styles.switch}
      data-grabbed={press?.isGrabbed || undefined}
      data-disabled={isDisabled || undefined}
      style={{ '--count': segments.length, '--index': highlighted } as CSSProperties}
    >
      <div className={styles.track}>
        {highlighted >= 0 && <div className={styles.pill} />}
        {segments.map((segment, index) => (
          <label
            key={segment.label}
            className={styles.segment}
            data-highlighted={index === highlighted || undefined}
            data-pressed={(press?.index === index && index !== highlighted) || undefined}
          >
            <input
              type="radio"
              name={name}
              className={styles.input}
              aria-label={segment.label}
              checked={index === chosen}
              disabled={isDisabled}
              onChange={() => choose(index)}
            />
            <span className={styles.content}>
              {segment.icon ? <segment.icon /> : segment.label}
            </span>
            {segment.hasNews && <NewsDot isOnIcon />}
          </label>
        ))}
      </div>
    </div>
  );
}
