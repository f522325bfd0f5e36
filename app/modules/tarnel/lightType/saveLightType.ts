import { logDebug } from '../../../base/log';
import type { LfxMode } from '../../../device/enumerations';
import { familyOf } from '../../../device/families/familyOf';
import { colorChannelOrders, colorChannelTypeOf } from '../../../device/records/ColorChannelOrder';
import type { LightDriverTypeParam } from '../../../device/records/LightDriverTypeParam';
import { isWhiteMode } from '../../../device/records/lfxModes';
import type { Light } from '../../../light/Light';
import { outputsOf } from '../../../light/settings/colorOrder/orderOf';
import { saveTo } from '../../../light/settings/saveTo';

/** White pixels in a row of three chips. */
const CHIP_PIXELS = 3;

/**
 * Tells a controller what hangs on it. It begins anew with that: with the first order of the
 * channels, and with an effect that the light can show.
 */
export async function saveLightType(light: Light, type: LightDriverTypeParam): Promise<boolean> {
  const { lightDriverType } = type;
  logDebug('saveLightType', `light type setting: ${lightDriverType}`);
  const channelType = familyOf(light.model).channelTypeOf(type, light.model);
  const order =
    colorChannelOrders.find((each) => colorChannelTypeOf(each) === channelType) ?? 'rgb';
  const { pixelCount, modeType } = light.state.lfx;
  const wholeChips = Math.ceil(pixelCount / CHIP_PIXELS) * CHIP_PIXELS;
  const mode = firstMode(type, modeType);
  const isSaved = await saveTo(
    light,
    (device) => device.setLightsDriverType(lightDriverType),
    () => light.state.lightsDriverType.lightDriverType === lightDriverType,
  );
  // A light that keeps its type would be wrong with all that follows from the new one.
  if (!isSaved) return false;
  const others = outputsOf(light).slice(1);
  const changed = await Promise.all([
    light.change((device) =>
      Promise.all([
        device.setLedColorChannelOrder(order),
        drivesWhitePixels(type) && wholeChips !== pixelCount && device.setLfxPixelCount(wholeChips),
        mode && device.setLfxMode(mode, 1),
      ]),
    ),
    ...others.map((output) => output.change((device) => device.setLedColorChannelOrder(order))),
  ]);
  return changed.every(Boolean);
}

const drivesWhitePixels = ({ color, cw, ww }: LightDriverTypeParam) =>
  color === 'none' && cw === 'ic' && ww === 'none';

/** The last types came later, and keep what they show, unless that was a color and they have none. */
function firstMode(
  { lightDriverType, color }: LightDriverTypeParam,
  played: LfxMode,
): LfxMode | undefined {
  if (lightDriverType <= 4) return 'regularW';
  if (lightDriverType <= 12) return 'regular';
  return color === 'none' && !isWhiteMode(played) ? 'regularW' : undefined;
}
