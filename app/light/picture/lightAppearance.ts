import { type Argb, BLACK, cctColor } from '../../base/color';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { LfxDirection } from '../../device/enumerations';
import { directionOf, effectsOf, findEffect } from '../../device/families/effectsOf';
import type { ColorSlot, Effect, EffectList } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { type Lfx, ownGradientOf } from '../../device/records/Lfx';
import type { LfxModeKey } from '../../device/records/LightsConfigData';
import { isMusicMode, isSolidMode, isWhiteMode } from '../../device/records/lfxModes';
import { temperatureOf } from '../../device/records/whiteTemperature';
import type { LightState } from '../Light';
import { ownPixels } from './ownPixels';
import { ownSegments } from './ownSegments';
import { playedEffect } from './playedEffect';
import type { EffectLook, OwnColors } from './strip/stripEffect';

/** What one port's light looks like, as far as its settings tell. */
export interface LightAppearance {
  effect: EffectLook;
  /** 0 to 1. */
  brightness: number;
  /** Steps a second; 0 for a light that stands still. */
  pace: number;
  reversed: boolean;
  /** Where the effect lets people choose one. */
  direction?: LfxDirection | undefined;
  /** Pixels of one run of the effect. */
  runLength: number;
}

/** Even the lowest brightness shows its colors, as it does in a dark room. */
const visible = (brightness: number) => 0.25 + 0.75 * brightness;

/** For what nobody can know, such as a scene that the light has recorded. */
const NEUTRAL = 0xffe6ebf5;

const whiteOf = (whiteBri: number, coldWhiteBri: number): Argb =>
  cctColor(temperatureOf(whiteBri, coldWhiteBri));

export function lightAppearance(lights: LightState, model: DeviceModel): LightAppearance {
  const { lfx } = lights;
  const played = playedEffect(lights, model);
  const { modeType } = played;
  const effects = effectsOf(model, lights.lightsDriverType);
  const isWhite = isWhiteMode(modeType) && !isSetAsColor(effects, played);
  const brightness = visible(isWhite ? lfx.whiteLightBrightness : lfx.brightness);
  if (isSolidMode(modeType)) {
    // What drives a motor gives no light.
    const white = familyOf(model).hasMotor
      ? BLACK
      : whiteOf(lfx.solidWhiteBri, lfx.solidColdWhiteBri);
    return { ...standing(modeType === 'solidColor' ? lfx.solidColor : white), brightness };
  }
  const effect = findEffect(effects, played);
  if (!effect) return { ...standing(NEUTRAL), brightness };
  const pixels = ownPixels(lights, model, effect);
  const colors = ownColors(lfx, effect, pixels);
  const direction = directionOf(effect, lfx.direction);
  return {
    effect: { name: effect.name, colors, isMusic: isMusicMode(modeType) },
    brightness,
    pace: lfx.isPlaying && effect.name !== 'Static' ? paceOf(lfx.speed) : 0,
    reversed: direction === 'backward',
    direction,
    runLength: Math.max(1, pixels?.length ?? lfx.pixelCount),
  };
}

/**
 * Whether the white of a light is as bright as its colors: some lights mix it of these, or have one brightness for
 * both.
 */
const isSetAsColor = (lists: readonly EffectList[], played: LfxModeKey) =>
  findEffect(
    lists.filter(({ controls }) => controls.includes('brightness')),
    played,
  ) !== undefined;

const standing = (color: Argb) => ({
  effect: {
    name: 'Static',
    colors: { color, white: color, chosen: [color] },
    isMusic: false,
  },
  pace: 0,
  reversed: false,
  runLength: 1,
});

function ownColors(
  lfx: Readonly<Lfx>,
  effect: Effect,
  pixels: readonly Argb[] | undefined,
): OwnColors {
  const white = whiteOf(lfx.whiteBri, lfx.coldWhiteBri);
  return { color: lfx.color, white, chosen: pixels ?? chosenColors(lfx, effect, white) };
}

function chosenColors(lfx: Readonly<Lfx>, effect: Effect, white: Argb): readonly Argb[] {
  const { mode, colors, palette = [] } = effect;
  if (isWhiteMode(mode)) return [white];
  if (mode === 'diy') {
    return ownSegments(lfx).flatMap(({ pixelCount, color }) => (pixelCount === 0 ? [] : color));
  }
  if (mode === 'diyGradient') return lfx.diyGradientLfx.gradientColors.map(({ color }) => color);
  if (colors === 'gradient') {
    return ownGradientOf(lfx)?.map(({ color }) => color) ?? palette;
  }
  return colors.flatMap((slot) => colorIn(lfx, slot) ?? []);
}

/** The ground behind an effect is left out: it is mostly dark. */
function colorIn(lfx: Readonly<Lfx>, slot: ColorSlot): Argb | undefined {
  switch (slot) {
    case 'fx':
      return lfx.color;
    case 'fx2':
      return lfx.secondary;
    case 'fx3':
      return lfx.tertiaryColor;
    case 'bg':
      return undefined;
  }
}

/** Controllers take a step every 25 ms at speed 10 and every tenth time at speed 1. */
function paceOf(speed: number): number {
  return 40 / (11 - Math.min(10, Math.max(1, speed)));
}
