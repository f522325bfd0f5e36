import { cctColor, WHITE } from '../../base/color';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { Device } from '../records/Device';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { sideOf } from '../records/lfxModes';
import { temperatureOf } from '../records/whiteTemperature';
import { missingSide, nearestTo } from './nearestLook';

/** The white that a light mixes from its colors. As long as nobody has set it, it is as bright as the light. */
type MixedWhite = Pick<Lfx, 'solidColor'> & Partial<Pick<Lfx, 'brightness'>>;

const mixedWhites = new WeakMap<LightsConfigData, MixedWhite>();

/**
 * The operations of a light in a group whose others can show more: where they would leave it dark, it
 * gets the nearest that it can show.
 */
export function nearestOperations(
  device: DeviceOperations,
  { model }: Pick<Device, 'model'>,
  lights: LightsConfigData | undefined,
): DeviceOperations {
  const missing = lights && missingSide({ model }, lights);
  if (!missing) return device;
  const { show, nearest, ...own } = (missing === 'white' ? inColors : inWhite)(device, lights);
  return {
    ...device,
    ...own,
    setLfxMode: (mode, number) =>
      sideOf(mode) === missing ? show() : device.setLfxMode(mode, number),
    setLfxLoopMode: (mode, duration) =>
      sideOf(mode) === missing ? show() : device.setLfxLoopMode(mode, duration),
    resetLfx: (lfx, isOn) =>
      device.resetLfx(
        sideOf(lfx.modeType) === missing ? { ...lfx, modeId: 1, ...nearest(lfx) } : lfx,
        isOn,
      ),
  };
}

interface Instead extends Partial<DeviceOperations> {
  show: () => Promise<void>;
  nearest: (lfx: Lfx) => Partial<Lfx>;
}

function inColors(device: DeviceOperations, lights: LightsConfigData): Instead {
  const mixed = () => mixedWhites.get(lights) ?? { solidColor: WHITE };
  const isShown = () =>
    lights.lfx.modeType === 'solidColor' &&
    lights.lfx.solidColor === mixedWhites.get(lights)?.solidColor;
  const nearest = (lfx: Lfx) => {
    const white = mixed();
    return { ...nearestTo(lfx, 'white', white.solidColor), ...white, color: white.solidColor };
  };
  const mix = async (change: Partial<MixedWhite>) => {
    const wasShown = isShown();
    mixedWhites.set(lights, { ...mixed(), ...change });
    const { solidColor, brightness = lights.lfx.brightness } = mixed();
    if (wasShown) await device.setSolidColor(solidColor, brightness);
  };
  const setTemperature = (white: number, coldWhite: number) =>
    mix({ solidColor: cctColor(temperatureOf(white, coldWhite)) });
  const setBrightness = (brightness: number) => mix({ brightness });
  return {
    async show() {
      if (isShown()) return;
      mixedWhites.set(lights, mixed());
      await device.resetLfx({ ...lights.lfx, modeId: 1, ...nearest(lights.lfx) });
    },
    nearest,
    setSolidColorTemp: setTemperature,
    setLfxColorTemp: setTemperature,
    setSolidWhiteBrightness: setBrightness,
    setWhiteLightBrightness: setBrightness,
  };
}

const inWhite = (device: DeviceOperations, lights: LightsConfigData): Instead => ({
  async show() {
    if (lights.lfx.modeType !== 'solidColorW') await device.setLfxMode('solidColorW', 1);
  },
  nearest: (lfx) => nearestTo(lfx, 'color'),
  setSolidColor: (_, brightness) => device.setSolidWhiteBrightness(brightness),
  setLightsBrightness: (brightness) => device.setWhiteLightBrightness(brightness),
});
