import type { Lfx } from '../../device/records/Lfx';
import type { Light, LightState } from '../Light';

/** All that a light takes as one effect. */
const effectOf = ({ lfx }: LightState) => ({
  modeType: lfx.modeType,
  modeId: lfx.modeId,
  brightness: lfx.brightness,
  speed: lfx.speed,
  pixelCount: lfx.pixelCount,
  direction: lfx.direction,
  whiteBri: lfx.whiteBri,
  coldWhiteBri: lfx.coldWhiteBri,
  solidColor: lfx.solidColor,
  solidWhiteBri: lfx.solidWhiteBri,
  solidColdWhiteBri: lfx.solidColdWhiteBri,
});

/**
 * From now on all members of a group show the same. A set stays as it is, since its lamps may differ;
 * so do the order of colors and the drivers, which are a matter of what hangs on each light.
 */
export function bringTogether(light: Light): void {
  if (light.controller) return;
  const { isLightOn, lfxLoopMode, soundSourceType } = light.state;
  const shown = effectOf(light.state);
  const differs = ({ lfx }: LightState) =>
    Object.entries(shown).some(([name, value]) => lfx[name as keyof Lfx] !== value);
  void light.change((device, reached) => {
    const [first] = reached;
    return Promise.all([
      first && reached.some(differs) && device.resetLfx({ ...first.lfx, ...shown }),
      reached.some((state) => state.lfxLoopMode !== lfxLoopMode) &&
        device.setLfxLoopMode(lfxLoopMode),
      reached.some((state) => state.soundSourceType !== soundSourceType) &&
        device.setSoundSource(soundSourceType),
      reached.some((state) => state.isLightOn !== isLightOn) && device.turnOnOff(isLightOn),
    ]);
  });
}
