import { type Argb, WHITE } from '../../base/color';
import { familyOf } from '../families/familyOf';
import type { Device } from '../records/Device';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import type { Side } from '../records/lfxModes';

/** What the light stays dark for: a strip may have no white, and a lamp no colors. */
export function missingSide(
  { model }: Pick<Device, 'model'>,
  { lightsDriverType: { color, cw, ww } }: LightsConfigData,
): Side | undefined {
  // The first generations don't report what they drive.
  const isSilent = familyOf(model).packets.channels !== undefined;
  const drivesWhite = !isSilent && (cw !== 'none' || ww !== 'none');
  if (!drivesWhite && !model.features.includes('supportWhiteLight')) return 'white';
  return color === 'none' && !isSilent ? 'color' : undefined;
}

/** What a light without that side shows instead; colors are mixed to the given white. */
export const nearestTo = (
  { brightness, whiteLightBrightness }: Lfx,
  missing: Side,
  white: Argb = WHITE,
) =>
  missing === 'color'
    ? ({ modeType: 'solidColorW', whiteLightBrightness: brightness } as const)
    : ({
        modeType: 'solidColor',
        solidColor: white,
        // Nobody can set it to 0: then it has never been set.
        brightness: whiteLightBrightness || brightness,
      } as const);
