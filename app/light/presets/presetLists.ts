import { type Argb, cctColor } from '../../base/color';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { type Lfx, ownGradientOf } from '../../device/records/Lfx';
import { temperatureOf, whiteLevels } from '../../device/records/whiteTemperature';
import type { LightState } from '../Light';
import { spreadPositions } from '../ownEffects/pieces';
import { type CctValue, cctValueAt, type Presets, temperatureIn } from './SceneColorPresets';

/** What can be done with the presets of one list. */
interface PresetList<Preset> {
  /** What a light plays, as a preset; nothing while the light has only its effect's own colors. */
  playedIn(lfx: Lfx): Preset | undefined;
  /** The colors that an effect has by itself, to begin with. */
  startWith?(colors: readonly Argb[]): Preset;
  /** From the first to the last, as people see them. */
  colorsOf(preset: Preset): readonly Argb[];
  /** The preset with another color at one of its places, or with another white. */
  changed(preset: Preset, place: number, to: number): Preset;
  /** Has a light play a preset. Nothing is sent if all lights that would hear it have it already. */
  give(
    device: DeviceOperations,
    preset: Preset,
    lights: { shown: LightState; reached: readonly LightState[]; isSure: boolean },
  ): Promise<unknown>;
}

export type ListName = keyof Presets;

export const presetLists: { readonly [List in ListName]: PresetList<Presets[List]> } = {
  solid: {
    playedIn: ({ color, secondary, tertiaryColor }) =>
      secondary === undefined || tertiaryColor === undefined
        ? undefined
        : { fx: color, fx2: secondary, bg: tertiaryColor },
    colorsOf: ({ fx, fx2, bg }) => [fx, fx2, bg],
    changed: (preset, place, color) => ({
      ...preset,
      [(['fx', 'fx2', 'bg'] as const)[place] ?? 'fx']: color,
    }),
    give: (device, { fx, fx2, bg }) => device.setLfxColor(fx, fx2, bg),
  },
  gradient: {
    playedIn: ownGradientOf,
    startWith(colors) {
      const positions = spreadPositions(colors.length);
      return colors.map((color, index) => ({ position: positions[index] ?? 0, color }));
    },
    colorsOf: (stops) => stops.map(({ color }) => color),
    changed: (stops, place, color) =>
      stops.map((stop, index) => (index === place ? { ...stop, color } : stop)),
    give: (device, stops) => device.setLfxGradient(stops),
  },
  monoSolid: {
    ...singleColor(({ solidColor }) => solidColor),
    give: (device, color, { shown }) => device.setSolidColor(color, shown.lfx.brightness),
  },
  monoDynamic: {
    ...singleColor(({ color }) => color),
    give: (device, color) => device.setLfxColor(color),
  },
  cct: white(
    ({ solidWhiteBri, solidColdWhiteBri }) => [solidWhiteBri, solidColdWhiteBri],
    (device, levels) => device.setSolidColorTemp(...levels),
  ),
  dynamicCct: white(
    ({ whiteBri, coldWhiteBri }) => [whiteBri, coldWhiteBri],
    (device, levels) => device.setLfxColorTemp(...levels),
  ),
};

function singleColor(playedIn: (lfx: Lfx) => Argb): Omit<PresetList<Argb>, 'give'> {
  return { playedIn, colorsOf: (color) => [color], changed: (_, __, color) => color };
}

type WhiteLevels = [whiteBri: number, coldWhiteBri: number];

function white(
  levelsIn: (lfx: Lfx) => WhiteLevels,
  set: (device: DeviceOperations, levels: WhiteLevels) => Promise<void>,
): PresetList<CctValue> {
  return {
    playedIn: (lfx) => cctValueAt(temperatureOf(...levelsIn(lfx))),
    colorsOf: (value) => [cctColor(temperatureIn(value))],
    changed: (_, __, value) => value,
    async give(device, value, { reached, isSure }) {
      const levels = whiteLevels(temperatureIn(value));
      const hasIt = ({ lfx }: LightState) => String(levelsIn(lfx)) === String(levels);
      if (!isSure || !reached.every(hasIt)) await set(device, levels);
    },
  };
}
