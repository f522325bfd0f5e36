import { type Argb, cctColor, WHITE } from '../../base/color';
import { familyOf } from '../families/familyOf';
import type { Device } from '../records/Device';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { isSolidMode, type Side, sideOf } from '../records/lfxModes';
import { temperatureOf } from '../records/whiteTemperature';

/** The side that the light can't show: a strip may have no white, and a lamp no colors. */
export function missingSide(
  { model }: Pick<Device, 'model'>,
  { lightsDriverType: { color, cw, ww } }: LightsConfigData,
): Side | undefined {
  const { packets, mixesWhite } = familyOf(model);
  // The first generations don't report what they drive.
  const isSilent = packets.channels !== undefined;
  const showsWhite = mixesWhite || (!isSilent && (cw !== 'none' || ww !== 'none'));
  if (!showsWhite && !model.features.includes('supportWhiteLight')) return 'white';
  return color === 'none' && !isSilent ? 'color' : undefined;
}

/** What lights up, also while the light goes through a list by itself. */
export const sidePlayed = ({ lfx, lfxLoopMode }: LightsConfigData): Side | undefined =>
  sideOf(lfxLoopMode === 'single' ? lfx.modeType : lfxLoopMode);

/** The color that comes nearest to the white of a light. */
export const whiteOf = ({ lfx, lightsDriverType }: LightsConfigData): Argb =>
  lightsDriverType.ww === 'none' ? WHITE : cctColor(temperatureIn(lfx));

const temperatureIn = (lfx: Lfx) =>
  isSolidMode(lfx.modeType)
    ? temperatureOf(lfx.solidWhiteBri, lfx.solidColdWhiteBri)
    : temperatureOf(lfx.whiteBri, lfx.coldWhiteBri);

/** What a light without white shows instead, mixed to the given one. */
export const mixedLike = ({ brightness, whiteLightBrightness }: Lfx, white: Argb) =>
  ({
    modeType: 'solidColor',
    solidColor: white,
    // People can't set the brightness of white to 0: that means that it has never been set.
    brightness: whiteLightBrightness || brightness,
  }) as const;

/** What a light without that side shows instead. */
export const nearestTo = (lfx: Lfx, missing: Side, white: Argb = WHITE) =>
  missing === 'color'
    ? ({ modeType: 'solidColorW', whiteLightBrightness: lfx.brightness } as const)
    : mixedLike(lfx, white);
