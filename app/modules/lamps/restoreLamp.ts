import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { familyOf } from '../../device/families/familyOf';
import { changeSome } from '../../light/changeSome';
import type { Light } from '../../light/Light';

/**
 * Until the returned function is called, lamps show what their records say. Each is told once, as soon as it is
 * there: those of a group don't all connect at once. One whose link has ended goes on as it was, unless it couldn't be
 * had again at once: then it may have lost its power, which no report tells.
 */
export function keepRestored(light: Light): Unsubscribe {
  const told = new Set<string>();
  return reaction(
    () => ({
      isLit: light.isStateKnown && light.state.isLightOn,
      links: new Map(light.devices.map(({ code, link }) => [code, link])),
    }),
    ({ isLit, links }, before) => {
      for (const [code, link] of links) {
        if (link === 'disconnected' && before?.links.get(code) === 'connecting') told.delete(code);
      }
      const added = [...links.keys()].filter(
        (code) => isLit && links.get(code) === 'ready' && !told.has(code),
      );
      for (const code of added) told.add(code);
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
