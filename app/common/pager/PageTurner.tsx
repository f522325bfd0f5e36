import { RangeInput } from '../drag/RangeInput';
import { alongRow } from '../slider/geometry';
import { useSlider } from '../slider/useSlider';
import { PageDots } from './PageDots';
import styles from './PageTurner.module.css';

export interface PageTurnerProps {
  /** What the pages are of. */
  label: string;
  count: number;
  selected: number;
  onSelect: (page: number) => void;
}

/** As in the style sheet: the dots stand so far from the ends. */
const INSET = 24;
const geometry = alongRow(INSET);

/** Dots under a pager: tap beside the long one to turn a page, or slide along them. */
export function PageTurner({ label, count, selected, onSelect }: PageTurnerProps) {
  const slider = useSlider(
    { value: selected, maximum: Math.max(count - 1, 1), step: 1, onChange: onSelect },
    { geometry },
  );
  if (count < 2) return null;
  return (
    <div {...slider.area} className={styles.turner}>
      <RangeInput {...slider.input} label={label} valueText={`${slider.value + 1}/${count}`} />
      <PageDots count={count} current={slider.value} />
    </div>
  );
}
