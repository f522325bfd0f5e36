import { type Argb, cctColor } from '../../base/color';
import type { LfxLoopMode, LfxMode } from '../../device/enumerations';
import { diyGradientStyles } from '../../device/families/effectNames';
import {
  colorFeatureFor,
  type FeatureConfig,
  whiteFeatureFor,
} from '../../device/families/effectPages';
import type { LightsConfigData } from '../../device/records/LightsConfigData';
import { temperatureOf } from '../solid/whiteTemperature';
import { type OwnColors, type StripEffect, stripEffect } from './strip/stripEffect';

/** What one port's light looks like, as far as its settings tell. */
export interface LightAppearance {
  effect: StripEffect;
  /** 0 to 1. */
  brightness: number;
  /** Steps a second; 0 for a light that stands still. */
  pace: number;
  reversed: boolean;
  /** Pixels of one run of the effect. */
  runLength: number;
}

/** A preview offers every style, whatever the model. */
const allFeatures: FeatureConfig = {
  dropRhythmPage: false,
  singleParamRhythm: false,
  rhythmBrightness: false,
  diyFirework: true,
  leadingWhitePage: false,
};

/** Even the lowest brightness shows its colors, as it does in a dark room. */
const visible = (brightness: number) => 0.25 + 0.75 * brightness;

const loopedModes: Readonly<Partial<Record<LfxLoopMode, LfxMode>>> = {
  regular: 'regular',
  regularW: 'regularW',
  rhythm: 'rhythm',
  rhythmW: 'rhythmW',
};

function effectNames(lights: LightsConfigData, mode: LfxMode): readonly string[] {
  const { color, cw, ww } = lights.lightsDriverType;
  switch (mode) {
    case 'regular':
    case 'rhythm':
    case 'diy':
      return colorFeatureFor(mode, color, allFeatures)?.effectNames ?? [];
    case 'regularW':
      return whiteFeatureFor('regular', cw, ww, allFeatures)?.effectNames ?? [];
    case 'rhythmW':
      return whiteFeatureFor('rhythm', cw, ww, allFeatures)?.effectNames ?? [];
    case 'diyGradient':
      return diyGradientStyles;
    default:
      return [];
  }
}

const whiteOf = (whiteBri: number, coldWhiteBri: number): Argb =>
  cctColor(temperatureOf(whiteBri, coldWhiteBri));

/**
 * `round` counts on while the controller goes through a list by itself: the app isn't told which
 * effect it has reached, so the preview goes through the same list.
 */
export function lightAppearance(lights: LightsConfigData, round = 0): LightAppearance {
  const { lfx } = lights;
  const looped = loopedModes[lights.lfxLoopMode];
  const slot =
    lfx.modeType === 'favorite'
      ? lights.favLfxModeIds.find(({ favId }) => favId === lfx.modeId)?.lfxMode
      : undefined;
  const mode = looped ?? slot?.modeType ?? lfx.modeType;
  const modeId = slot?.modeId ?? lfx.modeId;

  if (mode === 'solidColor' || mode === 'solidColorW') {
    const isWhite = mode === 'solidColorW';
    const color = isWhite ? whiteOf(lfx.solidWhiteBri, lfx.solidColdWhiteBri) : lfx.solidColor;
    return {
      effect: stripEffect('Static', { color, white: color, chosen: [color] }),
      brightness: visible(isWhite ? lfx.whiteLightBrightness : lfx.brightness),
      pace: 0,
      reversed: false,
      runLength: 1,
    };
  }

  const names = effectNames(lights, mode);
  const index = modeId - 1 + (looped ? round : 0);
  const isWhite = mode === 'regularW' || mode === 'rhythmW';
  return {
    effect: stripEffect(
      names[index % Math.max(names.length, 1)] ?? 'Rainbow',
      ownColors(lights, mode),
    ),
    brightness: visible(isWhite ? lfx.whiteLightBrightness : lfx.brightness),
    pace: lfx.isPlaying ? paceOf(lfx.speed) : 0,
    reversed: lfx.direction === 'backward',
    runLength: Math.max(1, lfx.pixelCount),
  };
}

function ownColors({ lfx }: LightsConfigData, mode: LfxMode): OwnColors {
  const own = { color: lfx.color, white: whiteOf(lfx.whiteBri, lfx.coldWhiteBri) };
  if (mode === 'diy') return { ...own, chosen: lfx.diy.segments.map(({ color }) => color) };
  if (mode === 'diyGradient') {
    return { ...own, chosen: lfx.diyGradientLfx.gradientColors.map(({ color }) => color) };
  }
  return own;
}

/** Controllers take a step every 25 ms at speed 10 and every tenth time at speed 1. */
function paceOf(speed: number): number {
  return 40 / (11 - Math.min(10, Math.max(1, speed)));
}
