import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { familyOf } from '../../device/families/familyOf';
import { portBits } from '../../device/protocol';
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
 * From now on all members of a group show the same, and so do channels that are set as one. A set
 * stays as it is, since its lamps may differ; so do the order of colors and the drivers, which are a
 * matter of what hangs on each light.
 */
export function bringTogether(light: Light): void {
  const { controller, model, target, state } = light;
  const { channelCount = 1 } = familyOf(model).packets.channels ?? {};
  if (channelCount > 1 && !target.at) {
    // Each channel has something of its own to show.
    const channels = controller ? [] : portBits.slice(0, channelCount);
    for (const ports of channels) bringTogether(light.part({ ports }));
    return;
  }
  if (controller && channelCount === 1) return;
  const { isLightOn, lfxLoopMode, soundSourceType } = state;
  const shown = effectOf(state);
  const differs = ({ lfx }: LightState) =>
    Object.entries(shown).some(([name, value]) => lfx[name as keyof Lfx] !== value);
  void light.change((device, reached) => {
    const [first] = reached;
    return Promise.all([
      first && reached.some(differs) && device.resetLfx({ ...first.lfx, ...shown }),
      reached.some((other) => other.lfxLoopMode !== lfxLoopMode) &&
        device.setLfxLoopMode(lfxLoopMode),
      reached.some((other) => other.soundSourceType !== soundSourceType) &&
        device.setSoundSource(soundSourceType),
      !controller &&
        reached.some((other) => other.isLightOn !== isLightOn) &&
        device.turnOnOff(isLightOn),
    ]);
  });
}

/** Until the returned function is called, a member that comes back catches up with the others. */
export function keepTogether(light: Light): Unsubscribe {
  const present = () =>
    light.devices.filter(({ link }) => link === 'ready').map(({ code }) => code);
  return reaction(
    () => (light.isStateKnown ? present() : []),
    (now, before = []) => {
      if (now.some((code) => !before.includes(code))) bringTogether(light);
    },
    { fireImmediately: true, equals: compareStructural },
  );
}
