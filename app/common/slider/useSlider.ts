import { type RefObject, useRef } from 'react';
import { clamp, inverseLerpClamped, lerp } from '../../base/interpolation';
import type { DeadZone, Point } from '../drag/DragTracker';
import type { RangeInputProps } from '../drag/RangeInput';
import { type DragArea, type DragHandlers, useDrag } from '../drag/useDrag';
import { type LiveValueOptions, useLiveValue } from '../drag/useLiveValue';
import type { SliderGeometry } from './geometry';

export interface SliderValueProps extends LiveValueOptions<number> {
  minimum?: number | undefined;
  maximum?: number | undefined;
  /** Values between the steps are skipped; without it the value is as fine as the finger. */
  step?: number | undefined;
  /** Gets a value that the user is about to choose and gives the one to take instead. */
  limit?: ((value: number) => number) | undefined;
  isDisabled?: boolean | undefined;
}

interface SliderBehavior {
  geometry: SliderGeometry;
  /** The value moves by as much as the finger does, wherever the finger is put down. */
  isRelative?: boolean;
  deadZone?: DeadZone;
  /** A relative slider was tapped, which moves nothing. */
  onTap?: () => void;
}

export interface SliderState {
  value: number;
  /** Where the value lies between the ends, from 0 to 1. */
  fraction: number;
  isActive: boolean;
  /** Goes a number of steps up or down, as a button or key does. */
  stepBy(steps: number): void;
  /** For the element under the finger. */
  area: DragHandlers<HTMLElement>;
  /** For the hidden range input, which speaks to the keyboard and to screen readers. */
  input: Omit<RangeInputProps, 'label' | 'valueText'> & {
    ref: RefObject<HTMLInputElement | null>;
  };
}

/** Steps are decimal numbers: 0.1 + 0.2 shall be 0.3. */
function tidy(value: number): number {
  return Number(value.toPrecision(12));
}

/** One value on a line, by finger, mouse, keyboard and screen reader; how it looks is up to others. */
export function useSlider(
  { minimum = 0, maximum = 1, step, limit, isDisabled, ...reported }: SliderValueProps,
  { geometry, isRelative = false, deadZone, onTap }: SliderBehavior,
): SliderState {
  const live = useLiveValue(reported);
  const input = useRef<HTMLInputElement>(null);
  const press = useRef({ share: 0, fraction: 0, last: 0 });
  const fraction = maximum > minimum ? inverseLerpClamped(live.shown, minimum, maximum) : 0;

  function take(proposed: number): void {
    const stepped = step ? minimum + Math.round((proposed - minimum) / step) * step : proposed;
    const allowed = clamp(tidy(stepped), minimum, maximum);
    live.change(limit ? clamp(limit(allowed), minimum, maximum) : allowed);
  }

  function follow(point: Point, area: DragArea): void {
    const share = geometry.shareAt(point, area);
    const { current } = press;
    if (share === undefined) return;
    if (geometry.isRound && Math.abs(share - current.last) > 0.5) return;
    current.last = share;
    const wanted = isRelative ? current.fraction + share - current.share : share;
    take(lerp(minimum, maximum, clamp(wanted, 0, 1)));
  }

  const area = useDrag({
    axis: geometry.axis,
    deadZone,
    disabled: isDisabled,
    onPress(point, size, { byTouch }) {
      const share = geometry.shareAt(point, size);
      if (share === undefined || geometry.isOn?.(point, size) === false) return false;
      input.current?.focus({ preventScroll: true });
      press.current = { share, fraction, last: share };
      live.begin();
      // A finger may be about to scroll the page: its value counts once it moves or lifts.
      if (!isRelative && !byTouch) follow(point, size);
      return true;
    },
    onMove: follow,
    onRelease(point, size, moved) {
      if (isRelative && !moved) {
        live.cancel();
        onTap?.();
        return;
      }
      if (!moved) follow(point, size);
      live.end();
    },
    onCancel: live.cancel,
  });

  const keyStep = step ?? (maximum - minimum) / 100;

  return {
    value: live.shown,
    fraction,
    isActive: live.active,
    stepBy(steps) {
      take(live.shown + steps * keyStep);
      live.end();
    },
    area,
    input: {
      ref: input,
      min: minimum,
      max: maximum,
      step: keyStep || 'any',
      value: live.shown,
      disabled: isDisabled,
      'aria-orientation': geometry.axis === 'y' ? 'vertical' : 'horizontal',
      onStep({ x, y, end }) {
        if (end) take(end === 'lowest' ? minimum : maximum);
        else take(live.shown + (x + y) * keyStep);
      },
      onKeyUp: live.end,
      onBlur: live.end,
      onChange({ target }) {
        take(target.valueAsNumber);
        live.end();
      },
    },
  };
}
