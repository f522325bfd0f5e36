/*
 * Converts between a light's record and the flat row that the store keeps for it. Writing takes
 * the last played effects from lastEffectsOf and reduces them to one code for effects and one for
 * music. Reading looks the codes up among the effects that the model offers, since a row holds no
 * mode types. Both directions share the positions in the table of categories, which are stored as
 * numbers: reordering it would change the meaning of rows already saved.
 */
import type { Argb } from '../../base/color';
import { clamp } from '../../base/interpolation';
import type { StoredLighting } from '../../store/tables/channels';
import type { DeviceModel } from '../catalogue/DeviceModel';
import { type LfxMode, SoundSourceType } from '../enumerations';
import { effectsOf, keyOf } from '../families/effectsOf';
import { familyOf } from '../families/familyOf';
import { fraction, level } from '../operations/bytes';
import { wholeColors } from '../records/channelReport';
import type { Lfx } from '../records/Lfx';
import { defaultLightDriver } from '../records/LightDriverTypeParam';
import type { LfxModeKey, LightsConfigData } from '../records/LightsConfigData';

export type LightingRow = Omit<StoredLighting, 'id' | 'peripheralGroupId' | 'channelId'>;

/** What a light can show, in the order of the stored numbers. */
const categories: readonly (readonly LfxMode[])[] = [
  ['solidColor'],
  ['regular', 'regularW'],
  ['rhythm', 'rhythmW'],
  ['diy'],
  ['solidColorW'],
];
/**
 * This and the next are positions in the table above and have to move with it.
 */
const EFFECTS = 1;
const MUSIC = 2;

/**
 * Gives -1 for a mode that is in no category.
 */
const categoryOf = ({ modeType }: LfxModeKey) =>
  categories.findIndex((modes) => modes.includes(modeType));

/** The light chooses its effects by itself: nobody has chosen one that could be remembered. */
const isAuto = ({ modeType, modeId }: LfxModeKey, model: DeviceModel) =>
  modeType === 'regular' && modeId === familyOf(model).autoEffect;

/**
 * The effects that a light has last played, one for each category. What it plays now takes the place of the last one
 * of its category.
 */
export function lastEffectsOf(
  { lfx, lastEffects = [] }: LightsConfigData,
  model: DeviceModel,
): readonly LfxModeKey[] {
  // A solid colour or a custom effect leaves the memory untouched. With regular 3 and rhythm 2
  // remembered, playing rhythm 7 gives rhythm 7, then regular 3, in a new list.
  const category = categoryOf(lfx);
  if ((category !== EFFECTS && category !== MUSIC) || isAuto(lfx, model)) return lastEffects;
  // Only the key is kept, not the speed, colours and the rest of the running effect.
  const { modeType, modeId } = lfx;
  return [{ modeType, modeId }, ...lastEffects.filter((last) => categoryOf(last) !== category)];
}

export function toLightingRow(lights: LightsConfigData, model: DeviceModel): LightingRow {
  const { lfx, favLfxModeIds, soundSourceType } = lights;
  const last = lastEffectsOf(lights, model);
  // A category in which nothing has been played yet is stored as effect 1.
  const codeOf = (category: number) =>
    last.find((effect) => categoryOf(effect) === category)?.modeId ?? 1;
  // The two brightnesses have different scales: white is stored in percent, so 0.5 becomes 50,
  // while the other is divided by 255 when it is read. A mode without a category is stored as 0,
  // the solid colour.
  return {
    regularEffectCode: codeOf(EFFECTS),
    musicalEffectCode: codeOf(MUSIC),
    effectCategory: Math.max(categoryOf(lfx), 0),
    effectSpeed: lfx.speed,
    effectSegmentLength: lfx.pixelCount,
    effectMotionDirectionReversed: lfx.direction === 'backward',
    solidColor: lfx.solidColor,
    brightness: level(lfx.brightness),
    whiteBrightness: Math.round(lfx.whiteLightBrightness * 100),
    coldWhite: 0,
    customizedEffectCode: lfx.diy.modeId,
    favLightingEffectCodes: favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId).join(),
    customizedEffectColors: lfx.diy.segments.map(({ color }) => colorText(color)).join(),
    backlightModeOn: isAuto(lfx, model),
    soundSource: SoundSourceType.codeOf(soundSourceType),
  };
}

/**
 * Bit operations in JavaScript can leave a colour negative. The unsigned shift turns -16777216
 * into 0xff000000 instead of text with a minus sign.
 */
const colorText = (color: Argb) => `0x${(color >>> 0).toString(16).padStart(8, '0')}`;

/** What a stored row tells of a light. */
export interface KnownLighting {
  /**
   * Empty if the model has no effect with either stored code.
   */
  lastEffects: readonly LfxModeKey[];
  soundSourceType: SoundSourceType;
  lfx: Partial<Lfx>;
}

/**
 * In the effect that results, later parts override earlier ones: first the category's default,
 * then a remembered effect of that category, then the automatic effect if the row says so and the
 * model has one.
 */
export function fromLightingRow(row: LightingRow, model: DeviceModel): KnownLighting {
  const effects = effectsOf(model, defaultLightDriver)
    .flatMap((list) => list.effects.map(keyOf))
    .filter((effect) => [EFFECTS, MUSIC].includes(categoryOf(effect)));
  const lastEffects = [row.regularEffectCode, row.musicalEffectCode].flatMap((code) =>
    effects.filter(({ modeId }) => modeId === code),
  );
  // Keeps a number outside the table usable: 9 is read as 4, and -1 as 0.
  const category = clamp(row.effectCategory, 0, categories.length - 1);
  const modeType = categories[category]?.[0] ?? 'regular';
  // The store may hand back a signed number; this makes it the unsigned colour again.
  const solidColor = row.solidColor >>> 0;
  const modeId = row.customizedEffectCode;
  // Number also reads the hexadecimal form that colorText writes, so "0xff102030" comes back as
  // the same colour.
  const colors = numbersIn(row.customizedEffectColors).map((color) => color >>> 0);
  const { autoEffect } = familyOf(model);
  return {
    lastEffects,
    soundSourceType: SoundSourceType.fromCode(row.soundSource, 'audioPlayer'),
    lfx: {
      modeType,
      modeId: modeType === 'diy' ? modeId : 1,
      ...lastEffects.find((effect) => categoryOf(effect) === category),
      ...(row.backlightModeOn &&
        autoEffect !== undefined && { modeType: 'regular', modeId: autoEffect }),
      speed: row.effectSpeed,
      pixelCount: row.effectSegmentLength,
      direction: row.effectMotionDirectionReversed ? 'backward' : 'forward',
      solidColor,
      color: solidColor,
      brightness: fraction(row.brightness / 255),
      whiteLightBrightness: fraction(row.whiteBrightness / 100),
      diy: { modeId, segments: wholeColors(colors) },
    },
  };
}

/** What can't be read is left out. */
const numbersIn = (text: string) =>
  text
    .split(',')
    .map((part) => (part.trim() === '' ? Number.NaN : Number(part)))
    .filter(Number.isInteger);
