import type { ReactNode } from 'react';
import { Wheel } from './Wheel';
import { WheelFrame } from './WheelFrame';

export interface WheelPickerProps<Value> {
  label: string;
  values: readonly Value[];
  value: Value;
  /** Called for every value that passes the middle. */
  onChange: (value: Value) => void;
  /** How a value is written and said. */
  textOf?: (value: Value) => string;
  renderValue?: (value: Value, isSelected: boolean) => ReactNode;
  rowHeight?: number;
}

/** One value out of many, on a wheel. */
export function WheelPicker<Value>({
  label,
  values,
  value,
  onChange,
  textOf = String,
  renderValue,
  rowHeight = 48,
}: WheelPickerProps<Value>) {
  const valueAt = (index: number) => values[index] as Value;
  if (values.length === 0) return null;
  return (
    <WheelFrame rowHeight={rowHeight}>
      <Wheel
        label={label}
        count={values.length}
        index={Math.max(values.indexOf(value), 0)}
        onIndex={(index) => onChange(valueAt(index))}
        textAt={(index) => textOf(valueAt(index))}
        renderAt={renderValue && ((index, isSelected) => renderValue(valueAt(index), isSelected))}
        rowHeight={rowHeight}
      />
    </WheelFrame>
  );
}
