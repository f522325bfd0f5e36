import type { CSSProperties, ReactNode } from 'react';
import { type Argb, cssColour } from '../../base/colour';
import { RangeInput } from '../drag/RangeInput';
import { alongRow } from './geometry';
import styles from './SliderTrack.module.css';
import type { SliderState } from './useSlider';

/** Half the thumb and its margin: the track's rounded ends stay outside the value's range. */
const trackInset = 15;
export const trackGeometry = alongRow(trackInset);

export interface SliderTrackProps {
  slider: SliderState;
  label: string;
  valueText: string;
  /** Colours of the whole track, evenly spaced. Without them the track fills up to the thumb. */
  colours?: readonly Argb[] | undefined;
  /** What the track turns to beyond the last place of the thumb. */
  endColour?: Argb | undefined;
  /** The thumb shows the chosen colour. */
  thumbColour?: Argb | undefined;
  /** Floats over the thumb while it is held. */
  bubble?: ReactNode;
}

function gradientOf(colours: readonly Argb[], endColour: Argb | undefined): string {
  const last = Math.max(colours.length - 1, 1);
  const stops = colours.map(
    (colour, index) =>
      `${cssColour(colour)} calc(${trackInset}px + (100% - ${2 * trackInset}px) * ${index / last})`,
  );
  if (endColour !== undefined) stops.push(`${cssColour(endColour)} calc(100% - 3px)`);
  return `linear-gradient(to right, ${stops.join(', ')})`;
}

/** The bar and thumb that all horizontal sliders share. */
export function SliderTrack({
  slider,
  label,
  valueText,
  colours,
  endColour,
  thumbColour,
  bubble,
}: SliderTrackProps) {
  const style = {
    '--fraction': slider.fraction,
    ...(colours && { '--colours': gradientOf(colours, endColour) }),
    ...(thumbColour !== undefined && { '--thumb-colour': cssColour(thumbColour) }),
  } as CSSProperties;

  return (
    <div
      {...slider.area}
      className={styles.area}
      style={style}
      data-active={slider.isActive || undefined}
      data-disabled={slider.input.disabled || undefined}
    >
      <div className={styles.track} data-coloured={colours ? true : undefined}>
        {!colours && <div className={styles.fill} />}
      </div>
      <RangeInput {...slider.input} label={label} valueText={valueText} />
      <div className={styles.thumb}>
        {bubble !== undefined && <div className={styles.bubble}>{bubble}</div>}
      </div>
    </div>
  );
}
