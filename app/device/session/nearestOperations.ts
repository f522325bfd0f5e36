import { type Argb, cctColor, WHITE } from '../../base/color';
import { familyOf } from '../families/familyOf';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { Device } from '../records/Device';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { sideOf } from '../records/lfxModes';
import { temperatureOf } from '../records/whiteTemperature';

/** The white that a light without white channels mixes from its colors. */
interface MixedWhite {
  color: Argb;
  /** As long as nobody has set it, as bright as the light is. */
  brightness?: number;
}

const mixedWhites = new WeakMap<LightsConfigData, MixedWhite>();

/**
 * The operations of a light in a group whose others can show more: a strip without white would go
 * dark when the group is set to white, and one without colors when it is set to a color. It gets the
 * nearest that it can show.
 */
export function nearestOperations(
  device: DeviceOperations,
  { model }: Pick<Device, 'model'>,
  lights: LightsConfigData | undefined,
): DeviceOperations {
  if (!lights) return device;
  const { color, cw, ww } = lights.lightsDriverType;
  // The first generations don't report what they drive.
  const isSilent = familyOf(model).packets.channels !== undefined;
  const drivesWhite = !isSilent && (cw !== 'none' || ww !== 'none');
  if (!drivesWhite && !model.features.includes('supportWhiteLight'))
    return inColors(device, lights);
  return color === 'none' && !isSilent ? inWhite(device, lights) : device;
}

function inColors(device: DeviceOperations, lights: LightsConfigData): DeviceOperations {
  const mixed = () => mixedWhites.get(lights) ?? { color: WHITE };
  const isShown = () =>
    lights.lfx.modeType === 'solidColor' &&
    lights.lfx.solidColor === mixedWhites.get(lights)?.color;
  const asColor = (lfx: Lfx): Lfx => {
    const { color, brightness = lfx.whiteLightBrightness || lfx.brightness } = mixed();
    return { ...lfx, modeType: 'solidColor', modeId: 1, solidColor: color, color, brightness };
  };
  const show = async () => {
    if (isShown()) return;
    mixedWhites.set(lights, mixed());
    await device.resetLfx(asColor(lights.lfx));
  };
  const mix = async (change: Partial<MixedWhite>) => {
    const wasShown = isShown();
    mixedWhites.set(lights, { ...mixed(), ...change });
    const { color, brightness = lights.lfx.brightness } = mixed();
    if (wasShown) await device.setSolidColor(color, brightness);
  };
  const setTemperature = (white: number, coldWhite: number) =>
    mix({ color: cctColor(temperatureOf(white, coldWhite)) });
  const setBrightness = (brightness: number) => mix({ brightness });
  return {
    ...device,
    setLfxMode: (mode, number) =>
      sideOf(mode) === 'white' ? show() : device.setLfxMode(mode, number),
    setLfxLoopMode: (mode, duration) =>
      sideOf(mode) === 'white' ? show() : device.setLfxLoopMode(mode, duration),
    resetLfx: (lfx, isOn) =>
      device.resetLfx(sideOf(lfx.modeType) === 'white' ? asColor(lfx) : lfx, isOn),
    setSolidColorTemp: setTemperature,
    setLfxColorTemp: setTemperature,
    setSolidWhiteBrightness: setBrightness,
    setWhiteLightBrightness: setBrightness,
  };
}

function inWhite(device: DeviceOperations, lights: LightsConfigData): DeviceOperations {
  const show = async () => {
    if (lights.lfx.modeType !== 'solidColorW') await device.setLfxMode('solidColorW', 1);
  };
  return {
    ...device,
    setLfxMode: (mode, number) =>
      sideOf(mode) === 'color' ? show() : device.setLfxMode(mode, number),
    setLfxLoopMode: (mode, duration) =>
      sideOf(mode) === 'color' ? show() : device.setLfxLoopMode(mode, duration),
    resetLfx: (lfx, isOn) =>
      device.resetLfx(
        sideOf(lfx.modeType) === 'color'
          ? {
              ...lfx,
              modeType: 'solidColorW',
              modeId: 1,
              whiteLightBrightness: lfx.brightness,
            }
          : lfx,
        isOn,
      ),
    setSolidColor: (_, brightness) => device.setSolidWhiteBrightness(brightness),
    setLightsBrightness: (brightness) => device.setWhiteLightBrightness(brightness),
  };
}
