import type { Argb } from '../../../base/color';
import type { IconComponent } from '../../../common/icon/icons';
import type { TextKey } from '../../../l10n/messages';

/** What a control hands to the animation: the settings that it changes, and no others. */
type Change<Value> = (value: Value) => object;

export interface Choice<Value> {
  value: Value;
  label: TextKey;
  icon?: IconComponent;
}

/** A control for one setting or two, with what is set now. */
export type Row =
  | {
      kind: 'slider';
      label: TextKey;
      value: number;
      range: readonly [least: number, most: number];
      change: Change<number>;
      isDisabled?: boolean;
    }
  | {
      kind: 'range';
      label: TextKey;
      value: readonly [number, number];
      range: readonly [least: number, most: number];
      change: Change<readonly [number, number]>;
    }
  | {
      kind: 'choice';
      label: TextKey;
      value: unknown;
      choices: readonly Choice<unknown>[];
      change: Change<never>;
      /** Shown without texts: their icons say it all. */
      isPlain?: boolean;
    }
  | { kind: 'switch'; label: TextKey; value: boolean; change: Change<boolean> }
  | { kind: 'color'; value: Argb; change: Change<Argb> };

/** Settings that belong together, behind one icon. */
export interface ParameterPage {
  icon: IconComponent;
  label: TextKey;
  rows: readonly Row[];
}

/** Whole numbers only. */
export const slider = (
  label: TextKey,
  value: number,
  range: readonly [number, number],
  change: Change<number>,
  isDisabled = false,
): Row => ({ kind: 'slider', label, value, range, change, isDisabled });

export const choice = <Value>(
  label: TextKey,
  value: Value,
  choices: readonly Choice<Value>[],
  change: Change<Value>,
): Row => ({ kind: 'choice', label, value, choices, change });

export const shapeChoice = <Value>(
  value: Value,
  choices: readonly Choice<Value>[],
  change: Change<Value>,
): Row => ({ kind: 'choice', label: 'shape', value, choices, change, isPlain: true });

export const toggle = (label: TextKey, value: boolean, change: Change<boolean>): Row => ({
  kind: 'switch',
  label,
  value,
  change,
});

export const colorRow = (value: Argb, change: Change<Argb>): Row => ({
  kind: 'color',
  value,
  change,
});

/** One value that is either off or has a speed, which the file keeps apart. */
export const switchedSpeed = (
  label: TextKey,
  { isOn, speed }: { isOn: boolean; speed: number },
  change: (isOn: boolean, speed: number) => object,
): Row =>
  slider(label, isOn ? speed : 0, [0, 10], (value) => change(value >= 1, Math.max(1, value)));
