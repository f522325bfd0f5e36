import type { DeviceOperations } from '../operations/DeviceOperations';
import type { Device } from '../records/Device';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { type Side, sideOf } from '../records/lfxModes';
import { missingSide, mixedLike, nearestTo, sidePlayed, whiteOf } from './nearestLook';

/**
 * The operations of a member whose group can show more than it can. Commands that would leave the member dark set it to
 * the nearest that it can show.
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

/**
 * When the group goes back to a side that this member has, the member follows: before, it could only come near to the
 * other side, which it lacks.
 */
export async function goBack(
  device: DeviceOperations,
  { model }: Pick<Device, 'model'>,
  lights: LightsConfigData,
  { before, shown }: { before: Side | undefined; shown: LightsConfigData },
): Promise<void> {
  const now = sidePlayed(shown);
  if (!before || !now || now === before || missingSide({ model }, lights) !== before) return;
  const { solidColor, brightness, whiteLightBrightness } = shown.lfx;
  const { lfx } = lights;
  if (now === 'white') {
    if (lfx.whiteLightBrightness !== whiteLightBrightness)
      await device.setWhiteLightBrightness(whiteLightBrightness);
  } else if (lfx.solidColor !== solidColor || lfx.brightness !== brightness) {
    await device.setSolidColor(solidColor, brightness);
  }
}

interface Instead extends Partial<DeviceOperations> {
  show: () => Promise<void>;
  nearest: (lfx: Lfx) => Partial<Lfx>;
}

/** For a light without white, which mixes the group's white of colors. The group has heard of each change before. */
function inColors(
  device: DeviceOperations,
  lights: LightsConfigData,
  shown: LightsConfigData,
): Instead {
  const nearest = (told: Lfx) => {
    // What the others are told of a whole effect says nothing of how bright their white is.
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

const inWhite = (
  device: DeviceOperations,
  lights: LightsConfigData,
  shown: LightsConfigData,
): Instead => ({
  async show() {
    const { modeType, whiteLightBrightness } = lights.lfx;
    const { brightness } = shown.lfx;
    await Promise.all([
      whiteLightBrightness !== brightness && device.setSolidWhiteBrightness(brightness),
      modeType !== 'solidColorW' && device.setLfxMode('solidColorW', 1),
    ]);
  },
  nearest: (lfx) => nearestTo(lfx, 'color'),
  setSolidColor: (_, brightness) => device.setSolidWhiteBrightness(brightness),
  setLightsBrightness: (brightness) => device.setWhiteLightBrightness(brightness),
});
