import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import { Radio, RadioGroup } from 'react-aria-components';
import { type Argb, cssColor } from '../../base/color';
import { clamp } from '../../base/interpolation';
import { messages } from '../../l10n/messages';
import styles from './SegmentRing.module.css';
import { segmentShares } from './segmentShares';

export interface RingSegment {
  /** In pixels of the strip. */
  length: number;
  color: Argb;
}

export interface SegmentRingProps {
  segments: readonly RingSegment[];
  selectedIndex: number;
  onSelect: (index: number) => void;
}

// All in the units of the drawing.
const WIDTH = 320;
const THICKNESS = 40;
const GAP = 6;
const RADIUS = (WIDTH - THICKNESS) / 2;
/** Along the middle of the ring, with the round ends that reach below the half circle. */
const WAY = Math.PI * RADIUS + THICKNESS;

function pointAt(distance: number): string {
  const angle = Math.PI + (distance - THICKNESS / 2) / RADIUS;
  const middle = WIDTH / 2;
  return `${middle + RADIUS * Math.cos(angle)} ${middle + RADIUS * Math.sin(angle)}`;
}

/** The round ends of a stroke lie beyond its line. */
function arc(from: number, to: number): string {
  const start = from + THICKNESS / 2 + (from > 0 ? GAP / 2 : 0);
  const end = Math.max(to - THICKNESS / 2 - (to < WAY - 1 ? GAP / 2 : 0), start + 0.01);
  return `M${pointAt(start)}A${RADIUS} ${RADIUS} 0 0 1 ${pointAt(end)}`;
}

/** A strip bent to half a ring, to choose one of its segments by touch. */
export const SegmentRing = observer(function SegmentRing({
  segments,
  selectedIndex,
  onSelect,
}: SegmentRingProps) {
  const lengths = segments.map(({ length }) => length);
  const total = lengths.reduce((sum, length) => sum + length, 0);
  const selected = clamp(selectedIndex, 0, segments.length - 1);
  const nameOf = (index: number) => `${messages.segment} ${index + 1}`;
  let end = 0;
  const arcs = segmentShares(lengths).map((share) => {
    const start = end;
    end += share * WAY;
    return arc(start, end);
  });
  return (
    <RadioGroup
      aria-label={messages.segment}
      orientation="horizontal"
      value={String(selected)}
      onChange={(index) => onSelect(Number(index))}
      className={styles.ring ?? ''}
    >
      {segments.map(({ length, color }, index) => (
        <Radio
          // biome-ignore lint/suspicious/noArrayIndexKey: a segment is its place
          key={index}
          value={String(index)}
          aria-label={`${nameOf(index)}, ${messages.pixelCountLabel(length)}`}
          className={styles.segment ?? ''}
          style={{ '--color': cssColor(color) } as CSSProperties}
        >
          <svg aria-hidden role="presentation" viewBox={`0 0 ${WIDTH} ${(WIDTH + THICKNESS) / 2}`}>
            <path d={arcs[index]} />
          </svg>
        </Radio>
      ))}
      <div className={styles.middle}>
        <span>{nameOf(selected)}</span>
        <strong className={styles.length}>
          {messages.pixelCountLabel(lengths[selected] ?? 0)}
        </strong>
        <span>{messages.countInTotal(total)}</span>
      </div>
    </RadioGroup>
  );
});
