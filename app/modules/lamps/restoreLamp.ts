import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { familyOf } from '../../device/families/familyOf';
import { changeSome } from '../../light/changeSome';
import { presentIn } from '../../light/frame/bringTogether';
import type { Light } from '../../light/Light';

/**
 * Until the returned function is called, lamps show what their records say: each as soon as it is
 * there, since those of a group don't all connect at once.
 */
export function keepRestored(light: Light): Unsubscribe {
  return reaction(
    () => (light.isStateKnown && light.state.isLightOn ? presentIn(light) : []),
    (now, before = []) => {
      const added = now.filter((code) => !before.includes(code));
      if (added.length > 0) restoreLamp(light, added);
    },
    { fireImmediately: true, equals: compareStructural },
  );
}

/**
 * The state of a lamp, which it gets as a whole and members of a group get, too, has no place for the
 * user's own effect: it is played again afterwards.
 */
function restoreLamp(light: Light, codes: readonly string[]): void {
  const { lfx, soundSourceType } = light.state;
  const added = light.devices.filter(({ code }) => codes.includes(code));
  const needsReminder = added.some(({ model }) => familyOf(model).needsReminder);
  const playsOwn = lfx.modeType === 'diy' && (needsReminder || !light.controller);
  void changeSome(light, added, (device, [first]) =>
    Promise.all([
      needsReminder && first && device.resetLfx(first.lfx),
      playsOwn && device.setLfxMode('diy', lfx.modeId),
      needsReminder && device.setSoundSource(soundSourceType),
    ]),
  );
}
