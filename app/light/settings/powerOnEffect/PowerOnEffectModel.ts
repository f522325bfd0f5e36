/*
 * Holds the mode, speed and length of the power-on effect while the user edits them, and sends
 * them to the light on save. The constructor reads the stored effect, either that of the one
 * output the light stands for or that of the whole controller, and clamps it to what can be
 * chosen. Edits through set stay in the model until save writes them and compares them with what
 * is stored then.
 */
import { makeAutoObservable } from 'mobx';
import { clamp } from '../../../base/interpolation';
import { familyOf } from '../../../device/families/familyOf';
import { mostPixels } from '../../../device/families/mostPixels';
import { type OnOffEffect, onOffEffectOfOutput } from '../../../device/records/outputSettings';
import type { Light } from '../../Light';
import { controllerSettings } from '../controllerSettings';
import { saveTo } from '../saveTo';
import { PowerOnMode } from './comingOn';

const MODE_COUNT = 4;
export const FASTEST = 3;

/** Where the length of each output has one byte. */
const MOST_PIXELS_OF_OUTPUT = 200;

/** How a light comes on and goes out, until it is saved. */
export class PowerOnEffectModel {
  readonly #light: Light;
  readonly maxLength: number;
  /** Lights without pixels can only fade. */
  readonly onlyFades: boolean;
  mode: number;
  speed: number;
  length: number;

  constructor(light: Light) {
    const { color, cw, ww } = light.state.lightsDriverType;
    const stored = storedEffect(light);
    this.#light = light;
    this.onlyFades = ![color, cw, ww].includes('ic');
    this.maxLength = outputIn(light)
      ? MOST_PIXELS_OF_OUTPUT
      : Math.max(mostPixels(light.model, light.state.lightsDriverType), 1);
    // A light that only fades gets gradient whatever is stored. Otherwise a stored mode out of
    // range moves to the nearest end: 0 becomes 1, and 7 becomes 4.
    this.mode = this.onlyFades ? PowerOnMode.gradient : clamp(stored.mode, 1, MODE_COUNT);
    this.speed = clamp(stored.speed, 1, FASTEST);
    this.length = clamp(stored.length, 1, this.maxLength);
    makeAutoObservable(this, { maxLength: false, onlyFades: false });
  }

  set(values: Partial<OnOffEffect>): void {
    Object.assign(this, values);
  }

  save(): Promise<boolean> {
    const { mode, speed, length } = this;
    // Compares with the values taken when save began, so an edit made during the save doesn't
    // affect the result.
    const isSaved = () => {
      const stored = storedEffect(this.#light);
      return stored.mode === mode && stored.speed === speed && stored.length === length;
    };
    return saveTo(this.#light, (device) => device.setOnOffLfx(mode, speed, length), isSaved);
  }
}

/** The output that is set by itself, if there are several. */
function outputIn({ model, target }: Light): number | undefined {
  return familyOf(model).outputs?.find((output) => output === target.at?.ports);
}

function storedEffect(light: Light): OnOffEffect {
  const output = outputIn(light);
  if (output) return onOffEffectOfOutput(light.controller?.device.config.extra, output);
  // Stand in for what the controller doesn't tell. The constructor still lowers a length of 150 to
  // maxLength if that is smaller.
  const { onOffLfxMode = 1, onOffLfxSpeed = 2, onOffLfxLength = 150 } = controllerSettings(light);
  return { mode: onOffLfxMode, speed: onOffLfxSpeed, length: onOffLfxLength };
}
