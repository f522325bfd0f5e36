/*
 * Describes the parameters of a light that are single numbers, and sends new values for them. A
 * general table holds limits, texts, reading and sending; valueParameterFor lays the exceptions
 * for a light's model, driver and state over it. Controls and setValue both ask that function, so
 * a value is shown and sent by the same rules. Changes go through the light, which tells the
 * callback what states were reached and whether that is sure, and a needless command is left out.
 */
import { WHITE } from '../../base/color';
import {
  BrightnessIcon,
  type IconComponent,
  LengthIcon,
  SensitivityIcon,
  SpeedIcon,
  WhiteBrightnessIcon,
} from '../../common/icon/icons';
import { percentText } from '../../common/slider/percentText';
import type { FeatureParameter } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { level } from '../../device/operations/bytes';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { whiteLevels } from '../../device/records/whiteTemperature';
import type { TextKey } from '../../l10n/lightMessages';
import type { Light, LightState } from '../Light';
import { hasLostWhite, lostWhite } from '../solid/lostWhite';

/** A parameter that is one number. */
export interface ValueParameter {
  label: TextKey;
  icon: IconComponent;
  minimum: number;
  maximum: number;
  /** Without it, the value is as fine as the finger. */
  step?: number;
  format: (value: number) => string;
  valueIn: (state: LightState) => number;
  send: (device: DeviceOperations, value: number) => Promise<void>;
}

/**
 * A new feature parameter lands here by itself, and the table below then doesn't compile until it
 * has an entry.
 */
export type ValueParameterName = Exclude<FeatureParameter, 'effectDir' | 'color' | 'cct'>;

/** Lights keep a brightness in a byte. Rounded like that, it reads the same while it is dragged and later. */
export const brightnessText = (value: number) => percentText(level(value) / 255);

/**
 * Shares have no step, and setValue tells them from whole numbers by that. Adding one would also
 * switch off the comparison of bytes.
 */
const share = { minimum: 0.01, maximum: 1, format: brightnessText };
const whole = { minimum: 1, step: 1, format: String };

export const valueParameters: Readonly<Record<ValueParameterName, ValueParameter>> = {
  brightness: {
    ...share,
    label: 'brightness',
    icon: BrightnessIcon,
    valueIn: ({ lfx }) => lfx.brightness,
    send: (device, value) => device.setLightsBrightness(value),
  },
  whiteBrightness: {
    ...share,
    label: 'brightness',
    icon: WhiteBrightnessIcon,
    valueIn: ({ lfx }) => lfx.whiteLightBrightness,
    send: (device, value) => device.setWhiteLightBrightness(value),
  },
  speed: {
    ...whole,
    label: 'speed',
    icon: SpeedIcon,
    maximum: 10,
    valueIn: ({ lfx }) => lfx.speed,
    send: (device, value) => device.setLfxSpeed(value),
  },
  pixel: {
    ...whole,
    label: 'effectLength',
    icon: LengthIcon,
    maximum: 150,
    valueIn: ({ lfx }) => lfx.pixelCount,
    send: (device, value) => device.setLfxPixelCount(value),
  },
  sensitivity: {
    ...whole,
    label: 'sensitivity',
    icon: SensitivityIcon,
    maximum: 16,
    valueIn: ({ lfx }) => lfx.rhythmSensitivity,
    send: (device, value) => device.setSensitivity(value),
  },
};

/** Shares are sent as bytes: what gives the same byte is no change. */
export function setValue(light: Light, name: ValueParameterName, value: number): Promise<boolean> {
  const { valueIn, send, step } = valueParameterFor(name, light);
  // Shares of 0.5 and 0.501 both give byte 128, so moving between them sends nothing. Whole
  // numbers count as a change even when they are equal.
  const isChange = (state: LightState) =>
    step !== undefined || level(valueIn(state)) !== level(value);
  // When it isn't sure what was reached, the value is sent in any case. Otherwise one state that
  // differs is enough.
  return light.change(
    async (device, reached, isSure) => (!isSure || reached.some(isChange)) && send(device, value),
  );
}

/** From 0 (warm) to 1 (cool). */
export function setTemperature(light: Light, temperature: number): Promise<boolean> {
  // Both levels are compared as they would be sent, so a temperature that gives the same pair
  // sends nothing.
  const [white, coldWhite] = whiteLevels(temperature);
  return light.change(
    async (device, reached, isSure) =>
      (!isSure ||
        reached.some(({ lfx }) => lfx.whiteBri !== white || lfx.coldWhiteBri !== coldWhite)) &&
      device.setLfxColorTemp(white, coldWhite),
  );
}

/** White pixels in a row of three chips are driven three at a time. */
const whitePixels = { minimum: 3, step: 3 };

/** Such a light takes no other brightness before it shows its white as a color. */
const brightnessOfLostWhite: Pick<ValueParameter, 'valueIn' | 'send'> = {
  // The slider has to show the brightness of the lost white, as lfx.brightness isn't what sending
  // changes here.
  valueIn: ({ lfx }) => lostWhite(lfx).brightness,
  send: async (device, value) => {
    await Promise.all([device.setSolidColor(WHITE, value), device.setLfxMode('solidColor', 1)]);
  },
};

export function valueParameterFor(
  name: ValueParameterName,
  { state, model }: Pick<Light, 'state' | 'model'>,
): ValueParameter {
  // Threes apply only when cold white is driven by chips and there is neither color nor warm
  // white.
  const { color, cw, ww } = state.lightsDriverType;
  const drivesThree = name === 'pixel' && color === 'none' && cw === 'ic' && ww === 'none';
  const isOnlyBrightness = name === 'whiteBrightness' && color === 'none';
  // Later spreads win, so the exceptions must follow the table entry; a condition that is false
  // spreads nothing. For the length, the family's longest run replaces the table's 150.
  return {
    ...valueParameters[name],
    ...(name === 'pixel' && { maximum: familyOf(model).longestRun }),
    ...(drivesThree && whitePixels),
    ...(name === 'brightness' && hasLostWhite({ state, model }) && brightnessOfLostWhite),
    ...(isOnlyBrightness && { icon: BrightnessIcon }),
  };
}
