import { type CSSProperties, useRef, useState } from 'react';
import {
  type Argb,
  BLUE,
  CYAN,
  cssColor,
  GREEN,
  MAGENTA,
  RED,
  WHITE,
  YELLOW,
} from '../../base/color';
import { steadyDeadZone } from '../drag/DragTracker';
import { useDrag } from '../drag/useDrag';
import { type LiveValueOptions, useLiveValue } from '../drag/useLiveValue';
import { usePlace } from '../drag/usePlace';
import { Grown, type GrownPlace, placeOver } from '../slider/Grown';
import { steady } from '../steady';
import { PlaneInputs } from './ColorPlane';
import { ColorWheel, colorRule, colorValuesAt } from './ColorWheel';
import { keepOnDisc } from './discGeometry';
import styles from './PopoverColor.module.css';
import { SwatchSelector } from './SwatchSelector';

export interface PopoverColorProps extends LiveValueOptions<Argb> {
  label: string;
  isDisabled?: boolean;
}

const WHEEL = 200;
const WIDTH = WHEEL + 56;
/** With two rows of ready colors below the wheel. */
const HEIGHT = WHEEL + 148;
/** The wheel opens above the finger, which would otherwise lie on it. */
const ABOVE_FACE = 68;

const VIOLET: Argb = 0xff7800ff;
const ORANGE: Argb = 0xffff8800;

/** What people want most often, at one tap. */
const readyColors = [RED, GREEN, BLUE, YELLOW, MAGENTA, CYAN, VIOLET, ORANGE, WHITE];

/**
 * A small face that shows a color and grows into a wheel of all colors, pale ones too. Dragging on
 * it moves the color at once; a tap leaves it open until the user taps beside it.
 */
export const PopoverColor = steady(function PopoverColor({
  label,
  isDisabled = false,
  ...color
}: PopoverColorProps) {
  const [place, setPlace] = useState<GrownPlace>();
  const [isOpen, setOpen] = useState(false);
  const live = useLiveValue(usePlace(color, colorRule));
  const from = useRef({ x: 0, y: 0 });
  const shown = colorRule.valueAt(live.shown);

  const drag = useDrag<HTMLDivElement>({
    disabled: isDisabled,
    deadZone: steadyDeadZone,
    onPress({ x, y }) {
      from.current = { x: live.shown.x - (2 * x) / WHEEL, y: live.shown.y - (2 * y) / WHEEL };
      live.begin();
    },
    onMove: ({ x, y }) =>
      live.change(
        keepOnDisc({
          x: from.current.x + (2 * x) / WHEEL,
          y: from.current.y + (2 * y) / WHEEL,
        }),
      ),
    onRelease(_point, _area, moved) {
      if (moved) live.end();
      else {
        live.cancel();
        setOpen(true);
      }
    },
    onCancel: live.cancel,
  });

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div
      {...drag}
      role="group"
      aria-label={label}
      className={styles.face}
      data-disabled={isDisabled || undefined}
      onPointerDownCapture={({ currentTarget }) =>
        setPlace(placeOver(currentTarget, { width: WIDTH, height: HEIGHT }, ABOVE_FACE))
      }
      onKeyDownCapture={() => !isOpen && setPlace(undefined)}
    >
      <PlaneInputs live={live} values={colorValuesAt(live.shown)} isDisabled={isDisabled} />
      <span className={styles.color} style={{ '--color': cssColor(shown) } as CSSProperties} />
      {place && (isOpen || live.active) && (
        <Grown place={place} width={WIDTH} isOpen={isOpen} onClose={() => setOpen(false)}>
          <div className={styles.wheel}>
            <ColorWheel
              size={WHEEL}
              color={shown}
              isLed={live.active}
              onColor={(picked) => color.onChange?.(picked)}
              reportOnRelease={color.reportOnRelease ?? false}
            />
          </div>
          <div className={styles.ready}>
            <SwatchSelector
              label={label}
              colors={readyColors}
              selectedIndex={readyColors.indexOf(shown)}
              onSelect={(index) => color.onChange?.(readyColors[index] ?? shown)}
            />
          </div>
        </Grown>
      )}
    </div>
  );
});
