import { useRef } from 'react';
import type { LiveValueOptions } from './useLiveValue';

interface PlaceRule<Value, Place> {
  placeOf(value: Value): Place;
  valueAt(place: Place): Value;
}

/**
 * Turns a value into the place of the thumb that picks it, and back. The value alone doesn't always
 * tell the place: red lies at both ends of the hues. So a value that was picked here stays where it
 * was picked until another one comes.
 */
export function usePlace<Value, Place>(
  { value, onChange, onChangeEnd, reportOnRelease }: LiveValueOptions<Value>,
  { placeOf, valueAt }: PlaceRule<Value, Place>,
): LiveValueOptions<Place> {
  const kept = useRef<{ value: Value; place: Place }>(undefined);
  if (!kept.current || !Object.is(kept.current.value, value)) {
    kept.current = { value, place: placeOf(value) };
  }
  return {
    value: kept.current.place,
    onChange(place) {
      const before = kept.current?.value;
      const picked = valueAt(place);
      kept.current = { value: picked, place };
      if (reportOnRelease || !Object.is(before, picked)) onChange?.(picked);
    },
    onChangeEnd: (place) => onChangeEnd?.(valueAt(place)),
    reportOnRelease,
  };
}
