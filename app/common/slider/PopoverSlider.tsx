import { useState } from 'react';
import { createPortal } from 'react-dom';
import { clamp } from '../../base/interpolation';
import { useDismiss } from '../../shell/pages/closeOnBack';
import { steadyDeadZone } from '../drag/DragTracker';
import { RangeInput } from '../drag/RangeInput';
import { overlayElement } from '../overlay/OverlayArea';
import { steady } from '../steady';
import { ColorDot } from './ColorDot';
import { byTravel } from './geometry';
import styles from './PopoverSlider.module.css';
import { percentText } from './percentText';
import { useSlider } from './useSlider';
import { VerticalSlider, type VerticalSliderProps } from './VerticalSlider';

export type PopoverSliderProps = Omit<VerticalSliderProps, 'height'>;

const BAR_HEIGHT = 220;
/** The bar with the value above it and a margin around both. */
const GROWN_HEIGHT = BAR_HEIGHT + 74;
const GROWN_WIDTH = 132;
const geometry = byTravel(BAR_HEIGHT);

interface Place {
  left: number;
  top: number;
}

/** Over the small face, but whole within the screen. */
function placeOver(face: HTMLElement): Place {
  const rect = face.getBoundingClientRect();
  const area = overlayElement().getBoundingClientRect();
  const left = rect.left + rect.width / 2 - area.left - GROWN_WIDTH / 2;
  const top = rect.bottom - area.top - GROWN_HEIGHT;
  return {
    left: clamp(left, 8, area.width - GROWN_WIDTH - 8),
    top: clamp(top, 8, area.height - GROWN_HEIGHT - 8),
  };
}

/**
 * A small face that shows a value and grows into a tall slider. Dragging on it moves the value at
 * once and shrinks it again at the end; a tap leaves it open until the user taps beside it.
 */
export const PopoverSlider = steady(function PopoverSlider(props: PopoverSliderProps) {
  const { label, icon: Icon, formatValue, colors, minimum = 0.01, ...settings } = props;
  const [place, setPlace] = useState<Place>();
  const [isOpen, setOpen] = useState(false);
  const slider = useSlider(
    { ...settings, minimum },
    { geometry, isRelative: true, deadZone: steadyDeadZone, onTap: () => setOpen(true) },
  );
  const valueText = (formatValue ?? percentText)(slider.value);

  useDismiss(isOpen, () => setOpen(false));

  return (
    <div
      {...slider.area}
      className={styles.face}
      data-disabled={settings.isDisabled || undefined}
      onPointerDownCapture={(event) => setPlace(placeOver(event.currentTarget))}
    >
      <RangeInput
        {...slider.input}
        label={label}
        valueText={valueText}
        onStep={(step) => {
          // Otherwise the large slider would open and close with every key.
          if (!isOpen) setPlace(undefined);
          slider.input.onStep(step);
        }}
      />
      {colors ? (
        <ColorDot colors={colors} fraction={slider.fraction} />
      ) : (
        <>
          {Icon && <Icon />}
          <span className={styles.value}>{valueText}</span>
        </>
      )}
      {place &&
        (isOpen || slider.isActive) &&
        createPortal(
          <div
            className={styles.scrim}
            // React would pass the press on to the small face, as if it had been pressed.
            onPointerDown={(event) => {
              event.stopPropagation();
              if (event.target === event.currentTarget) setOpen(false);
            }}
          >
            <div className={styles.grown} style={{ ...place, width: GROWN_WIDTH }}>
              <VerticalSlider {...props} value={slider.value} height={BAR_HEIGHT} />
            </div>
          </div>,
          overlayElement(),
        )}
    </div>
  );
});
