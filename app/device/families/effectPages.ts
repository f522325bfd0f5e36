import { type DeviceModel, modelSetting } from '../catalogue/DeviceModel';
import type { ConnectionType, LfxMode, LightDriverType, WhiteColorType } from '../enumerations';
import { defaultLightDriver, type LightDriverTypeParam } from '../records/LightDriverTypeParam';
import {
  diyDimmedStyles,
  diyGradientStyles,
  diyPixelStyles,
  FIREWORK_STYLE,
  regularDimmedEffects,
  regularPixelEffects,
  rhythmDimmedEffects,
  rhythmPixelEffects,
  whiteDimmedEffects,
  whitePixelEffects,
  whiteRhythmDimmedEffects,
  whiteRhythmPixelEffects,
} from './effectNames';

/** The pages on which a tarnel controller's light is set; `white` drives a motor. */
export type EffectPageKind = 'regular' | 'solidColor' | 'rhythm' | 'diy' | 'white';

/** A setting that a page offers beside its effects. */
export type FeatureParameter =
  | 'brightness'
  | 'speed'
  | 'pixel'
  | 'effectDir'
  | 'sensitivity'
  | 'color'
  | 'whiteBrightness'
  | 'cct';

/** What a page offers for one kind of light. The number of an effect is its place, from 1. */
interface Feature {
  effectNames: readonly string[];
  parameters: readonly FeatureParameter[];
}

export interface ColorFeature extends Feature {
  /** Colors and the rest are set in an editor of their own. */
  hasEditor: boolean;
}

export interface WhiteFeature extends Feature {
  whiteKind: WhiteColorType;
}

export interface PageDescription {
  kind: EffectPageKind;
  colorFeature: ColorFeature | undefined;
  whiteFeature: WhiteFeature | undefined;
  /** Styles of the user's own gradients. */
  gradientFeature: readonly string[] | undefined;
}

/** What model and connection change about the pages. */
export interface FeatureConfig {
  /** Over the cloud, music needs a microphone in the controller. */
  dropRhythmPage: boolean;
  singleParamRhythm: boolean;
  rhythmBrightness: boolean;
  diyFirework: boolean;
  leadingWhitePage: boolean;
}

const MOTOR_MODEL = 144;

export function featureConfigOf(
  model: DeviceModel,
  connection: ConnectionType | undefined,
): FeatureConfig {
  const hasBit = (setting: string) => ((modelSetting(model, setting) ?? 0) & 1) !== 0;
  return {
    dropRhythmPage: connection === 'remote' && !model.features.includes('hasBuiltinMIC'),
    singleParamRhythm: modelSetting(model, 'musicFeature') !== undefined,
    rhythmBrightness: hasBit('otherFeature'),
    diyFirework: hasBit('customFeature'),
    leadingWhitePage: model.identifier === MOTOR_MODEL,
  };
}

const modesByPage: Readonly<Record<EffectPageKind, readonly LfxMode[]>> = {
  regular: ['regular', 'regularW'],
  solidColor: ['solidColor', 'solidColorW'],
  rhythm: ['rhythm', 'rhythmW'],
  diy: ['diy', 'diyGradient', 'favorite'],
  white: ['solidColorW'],
};

/** The page on which an effect of the mode is chosen; the first when none is meant for it. */
export function pageIndexOf(pages: readonly PageDescription[], mode: LfxMode): number {
  return Math.max(
    pages.findIndex(({ kind }) => modesByPage[kind].includes(mode)),
    0,
  );
}

/** The pages that make sense for a light, in the order in which they are shown. */
export function effectPagesOf(
  driver: LightDriverTypeParam,
  config: FeatureConfig,
): PageDescription[] {
  // Until the user has chosen a driver, the light is taken for the most usual one.
  const { color, cw, ww } = driver.lightDriverType === 0 ? defaultLightDriver : driver;
  const kinds: EffectPageKind[] = [
    ...(config.leadingWhitePage ? (['white'] as const) : []),
    'regular',
    'solidColor',
    ...(config.dropRhythmPage ? [] : (['rhythm'] as const)),
    'diy',
  ];
  return kinds
    .map((kind) => ({
      kind,
      colorFeature: colorFeatureFor(kind, color, config),
      whiteFeature: whiteFeatureFor(kind, cw, ww, config),
      gradientFeature: gradientFeatureFor(kind, color),
    }))
    .filter((page) => page.kind === 'white' || page.colorFeature || page.whiteFeature);
}

export function colorFeatureFor(
  kind: EffectPageKind,
  driver: LightDriverType,
  config: FeatureConfig,
): ColorFeature | undefined {
  if (driver === 'none') return undefined;
  const hasPixels = driver === 'ic';
  switch (kind) {
    case 'regular':
      return hasPixels
        ? feature(regularPixelEffects, ['brightness', 'speed', 'pixel', 'effectDir'])
        : feature(regularDimmedEffects, ['brightness', 'speed']);
    case 'solidColor':
      return feature([], ['brightness']);
    case 'rhythm': {
      const isSimple = hasPixels && config.singleParamRhythm;
      const parameters: FeatureParameter[] = ['sensitivity'];
      if (hasPixels && !isSimple) parameters.push('pixel');
      if (!isSimple) parameters.push('color');
      if (config.rhythmBrightness) parameters.push('brightness');
      return feature(hasPixels ? rhythmPixelEffects : rhythmDimmedEffects, parameters, isSimple);
    }
    case 'diy': {
      const pixelStyles = config.diyFirework ? [...diyPixelStyles, FIREWORK_STYLE] : diyPixelStyles;
      return feature(hasPixels ? pixelStyles : diyDimmedStyles, [], true);
    }
    case 'white':
      return feature([], []);
  }
}

export function whiteFeatureFor(
  kind: EffectPageKind,
  white: LightDriverType,
  secondWhite: LightDriverType,
  config: FeatureConfig,
): WhiteFeature | undefined {
  if (white === 'none' && secondWhite === 'none') return undefined;
  const hasPixels = white === 'ic';
  const whiteKind = secondWhite === 'none' ? 'white' : 'cct';
  const cct: FeatureParameter[] = whiteKind === 'cct' ? ['cct'] : [];
  switch (kind) {
    case 'regular': {
      const pixels: FeatureParameter[] = hasPixels ? ['pixel', 'effectDir'] : [];
      return {
        whiteKind,
        effectNames: hasPixels ? whitePixelEffects : whiteDimmedEffects,
        parameters: ['whiteBrightness', 'speed', ...pixels, ...cct],
      };
    }
    case 'solidColor':
      return {
        whiteKind,
        effectNames: [],
        parameters: whiteKind === 'cct' ? ['whiteBrightness'] : [],
      };
    case 'rhythm': {
      const pixels: FeatureParameter[] = hasPixels ? ['pixel'] : [];
      const brightness: FeatureParameter[] = config.rhythmBrightness ? ['whiteBrightness'] : [];
      return {
        whiteKind,
        effectNames: hasPixels ? whiteRhythmPixelEffects : whiteRhythmDimmedEffects,
        parameters: ['sensitivity', ...pixels, ...cct, ...brightness],
      };
    }
    case 'diy':
    case 'white':
      return undefined;
  }
}

function gradientFeatureFor(
  kind: EffectPageKind,
  color: LightDriverType,
): readonly string[] | undefined {
  if (kind === 'white') return [];
  if (kind !== 'diy' || color === 'none') return undefined;
  return color === 'ic' ? diyGradientStyles : [];
}

function feature(
  effectNames: readonly string[],
  parameters: readonly FeatureParameter[],
  hasEditor = false,
): ColorFeature {
  return { effectNames, parameters, hasEditor };
}
