/*
 * Draws one track with two thumbs and turns drags, keys and input changes into a new pair of whole
 * numbers. All these ways lead through `move`, which holds an end between its limit and the other
 * end before it reports to `live`. A press picks the nearer thumb and remembers it in `grabbed`,
 * and the later moves and the release of that drag act on the same thumb. `live.shown` is the pair
 * that is drawn, compared and built upon.
 */
import { type CSSProperties, useRef } from 'react';
import { inverseLerpClamped } from '../../base/interpolation';
import { RangeInput } from '../drag/RangeInput';
import { useDrag } from '../drag/useDrag';
import { type LiveValueOptions, useLiveValue } from '../drag/useLiveValue';
import { steady } from '../steady';
import styles from './RangeSliderRow.module.css';
import sliderRow from './SliderRow.module.css';
import { trackGeometry } from './SliderTrack';
import sliderTrack from './SliderTrack.module.css';

/**
 * The start is never meant to lie above the end: `move` keeps this order but does not sort a pair
 * that arrives the wrong way round.
 */
type Ends = readonly [start: number, end: number];

/**
 * `steady` compares props by identity, so a new `value` or `endLabels` array makes the row draw
 * again even if its contents are the same.
 */
export interface RangeSliderRowProps extends LiveValueOptions<Ends> {
  label: string;
  /** Name the two ends for those who hear them. */
  endLabels: readonly [start: string, end: string];
  minimum: number;
  maximum: number;
}

/** The part between two values, in whole numbers; each end has a thumb. */
export const RangeSliderRow = steady(function RangeSliderRow({
  label,
  endLabels,
  minimum,
  maximum,
  ...reported
}: RangeSliderRowProps) {
  const live = useLiveValue<Ends>(reported);
  // A ref and not state: the choice has to last through the drag, but nothing drawn depends on it.
  const grabbed = useRef<0 | 1>(0);
  const inputs = [useRef<HTMLInputElement>(null), useRef<HTMLInputElement>(null)] as const;
  // With a range of 10 to 400, the pair 80 and 170 gives shares of about 0.18 and 0.41.
  const shares = live.shown.map((value) => inverseLerpClamped(value, minimum, maximum));

  /** An end that would pass the other one stops there. */
  function move(end: 0 | 1, wanted: number): void {
    // With 80 and 170 shown, moving the start to 200 is held at 170 and gives 170 and 170; moving
    // the end to 50 gives 80 and 80. A result that equals the shown value is not reported.
    const [start, last] = live.shown;
    const least = end === 0 ? minimum : start;
    const most = end === 0 ? last : maximum;
    const value = Math.round(Math.min(Math.max(wanted, least), most));
    if (value !== live.shown[end]) live.change(end === 0 ? [value, last] : [start, value]);
  }

  // Half of a range from 10 to 400 is 10 + 0.5 * 390 = 205. Shares outside 0 to 1 give values
  // outside the range, which `move` brings back.
  const valueAt = (share: number) => minimum + share * (maximum - minimum);

  const area = useDrag({
    axis: 'x',
    onPress(point, size, { byTouch }) {
      const share = trackGeometry.shareAt(point, size) ?? 0;
      const [start = 0, end = 0] = shares;
      // Where both lie on one place, the side of the finger tells which one is meant.
      const isEnd = start === end ? share > start : Math.abs(share - end) < Math.abs(share - start);
      // Has to be set before the `move` below, which reads it. A press exactly halfway between two
      // separate thumbs takes the start.
      grabbed.current = isEnd ? 1 : 0;
      inputs[grabbed.current].current?.focus({ preventScroll: true });
      live.begin();
      // A finger changes nothing yet when it comes down; its value is taken in `onMove`, or in
      // `onRelease` if it never moved.
      if (!byTouch) move(grabbed.current, valueAt(share));
    },
    onMove: (point, size) =>
      move(grabbed.current, valueAt(trackGeometry.shareAt(point, size) ?? 0)),
    onRelease(point, size, moved) {
      // Comes before `live.end`, so that the value of a plain tap still belongs to this change.
      if (!moved) move(grabbed.current, valueAt(trackGeometry.shareAt(point, size) ?? 0));
      live.end();
    },
    onCancel: live.cancel,
  });

  return (
    <div>
      <div className={sliderRow.heading}>
        <span className={sliderRow.label}>{label}</span>
        <span className={sliderRow.value}>{live.shown.map(Math.round).join(' – ')}</span>
      </div>
      <div
        {...area}
        className={sliderTrack.area}
        style={{ '--start': shares[0], '--end': shares[1] } as CSSProperties}
      >
        <div className={sliderTrack.track} />
        <div className={styles.fill} />
        {([0, 1] as const).map((end) => (
          <span key={end} className={styles.end}>
            <RangeInput
              ref={inputs[end]}
              label={`${label}, ${endLabels[end]}`}
              valueText={String(Math.round(live.shown[end]))}
              min={minimum}
              max={maximum}
              value={live.shown[end]}
              onStep={({ x, y, end: edge }) => {
                // The outer limits go through `move` too: 'lowest' on the end thumb stops at the
                // start, not at `minimum`.
                if (edge) move(end, edge === 'lowest' ? minimum : maximum);
                else move(end, live.shown[end] + x + y);
              }}
              onKeyUp={live.end}
              onBlur={live.end}
              onChange={({ target }) => {
                // A change from the input itself is complete at once, so it is ended here without
                // waiting for a key to lift or the focus to leave.
                move(end, target.valueAsNumber);
                live.end();
              }}
            />
            <span
              className={sliderTrack.thumb}
              style={{ '--fraction': shares[end] } as CSSProperties}
            />
          </span>
        ))}
      </div>
    </div>
  );
});
