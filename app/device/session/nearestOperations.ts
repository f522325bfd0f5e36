import type { DeviceOperations } from '../operations/DeviceOperations';
import type { Device } from '../records/Device';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { sideOf } from '../records/lfxModes';
import { missingSide, mixedLike, nearestTo, sidePlayed, whiteOf } from './nearestLook';

/**
 * The operations of a light in a group whose others can show more: where they would leave it dark, it
 * gets the nearest that it can show.
 */
export function nearestOperations(
  device: DeviceOperations,
  { model }: Pick<Device, 'model'>,
  lights: LightsConfigData | undefined,
  /** What the group shows. */
  shown = lights,
): DeviceOperations {
  const missing = lights && missingSide({ model }, lights);
  if (!missing || !shown) return device;
  const { show, nearest, ...own } = (missing === 'white' ? inColors : inWhite)(
    device,
    lights,
    shown,
  );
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

/** Its white is mixed like that of the group, which has heard of each change before. */
function inColors(
  device: DeviceOperations,
  lights: LightsConfigData,
  shown: LightsConfigData,
): Instead {
  const nearest = (told: Lfx) => {
    // What others are told of a whole effect leaves out how bright their white is.
    const lfx = shown === lights ? told : shown.lfx;
    const white = whiteOf({ ...shown, lfx });
    return { ...mixedLike(lfx, white), color: white };
  };
  async function show() {
    const { lfx, lfxLoopMode } = lights;
    const { solidColor, brightness } = nearest(shown.lfx);
    const isStill = lfx.modeType === 'solidColor' && lfxLoopMode === 'single';
    const isSame = lfx.solidColor === solidColor && lfx.brightness === brightness;
    await Promise.all([
      !(isStill && isSame) && device.setSolidColor(solidColor, brightness),
      !isStill && device.setLfxMode('solidColor', 1),
    ]);
  }
  const follow = async () => {
    if (sidePlayed(shown) === 'white') await show();
  };
  return {
    show,
    nearest,
    setSolidColorTemp: follow,
    setLfxColorTemp: follow,
    setSolidWhiteBrightness: follow,
    setWhiteLightBrightness: follow,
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
