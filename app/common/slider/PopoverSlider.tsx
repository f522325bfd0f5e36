import { useState } from 'react';
import { RepeatingButton } from '../button/RepeatingButton';
import { steadyDeadZone } from '../drag/DragTracker';
import { RangeInput } from '../drag/RangeInput';
import { AddIcon, LessIcon } from '../icon/icons';
import { steady } from '../steady';
import { ColorDot } from './ColorDot';
import { Grown, type GrownPlace, placeOver } from './Grown';
import { byTravel } from './geometry';
import styles from './PopoverSlider.module.css';
import { percentText } from './percentText';
import { useSlider } from './useSlider';
import { VerticalSlider, type VerticalSliderProps } from './VerticalSlider';

export interface PopoverSliderProps extends Omit<VerticalSliderProps, 'height'> {
  /** Buttons under the tall slider, for more steps than a finger can tell apart; they carry these names. */
  stepButtons?: { less: string; more: string } | undefined;
}

const BAR_HEIGHT = 220;
const WIDTH = 132;
/** The bar with the value above it and a margin around both. */
const HEIGHT = BAR_HEIGHT + 74;
const BUTTONS_HEIGHT = 56;
const geometry = byTravel(BAR_HEIGHT);

/**
 * A small face that shows a value and grows into a tall slider. Dragging on it moves the value at
 * once and shrinks it again at the end; a tap leaves it open until the user taps beside it.
 */
export const PopoverSlider = steady(function PopoverSlider({
  stepButtons,
  ...props
}: PopoverSliderProps) {
  const { label, icon: Icon, formatValue, colors, minimum = 0.01, ...settings } = props;
  const [place, setPlace] = useState<GrownPlace>();
  const [isOpen, setOpen] = useState(false);
  const slider = useSlider(
    { ...settings, minimum },
    { geometry, isRelative: true, deadZone: steadyDeadZone, onTap: () => setOpen(true) },
  );
  const valueText = (formatValue ?? percentText)(slider.value);
  const size = { width: WIDTH, height: HEIGHT + (stepButtons ? BUTTONS_HEIGHT : 0) };

  return (
    <div
      {...slider.area}
      className={styles.face}
      data-disabled={settings.isDisabled || undefined}
      onPointerDownCapture={(event) => setPlace(placeOver(event.currentTarget, size))}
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
      {place && (isOpen || slider.isActive) && (
        <Grown place={place} width={WIDTH} isOpen={isOpen} onClose={() => setOpen(false)}>
          <VerticalSlider {...props} value={slider.value} height={BAR_HEIGHT} />
          {stepButtons && (
            <div className={styles.steps}>
              <RepeatingButton
                label={stepButtons.less}
                isDisabled={slider.fraction === 0}
                onPress={() => slider.stepBy(-1)}
              >
                <LessIcon />
              </RepeatingButton>
              <RepeatingButton
                label={stepButtons.more}
                isDisabled={slider.fraction === 1}
                onPress={() => slider.stepBy(1)}
              >
                <AddIcon />
              </RepeatingButton>
            </div>
          )}
        </Grown>
      )}
    </div>
  );
});
