import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logDebug } from '../../base/log';
import { familyOf } from '../../device/families/familyOf';
import { getLightsConfigData } from '../../device/operations/lightsConfig';
import type { DeviceController } from '../../device/session/DeviceController';
import { controllersOf } from '../../device/session/DeviceTarget';
import type { Light } from '../../light/Light';

/**
 * Until the returned function is called, lamps show what their records say. Each is told once, as soon as it is
 * there: the lamps of a group don't all connect at once. After a lost link, a lamp that is back at once goes on as it
 * was. If it took longer, it may have had no power, which no report tells, so it is told again.
 */
export function keepRestored(light: Light): Unsubscribe {
  const told = new Set<string>();
  return reaction(
    () => light.devices.map(({ link, isLightOn }) => ({ link, isLightOn })),
    (_, before) => {
      for (const [index, controller] of controllersOf(light.target).entries()) {
        const { code, link, isLightOn, model } = controller.device;
        if (link === 'disconnected' && before?.[index]?.link === 'connecting') told.delete(code);
        const isLit = link === 'ready' && isLightOn;
        if (!isLit || told.has(code) || !familyOf(model).needsReminder) continue;
        told.add(code);
        restoreLamp(controller);
      }
    },
    { fireImmediately: true, equals: compareStructural },
  );
}

/** What a lamp is told as a whole has no place for the user's own effect: it is played again afterwards. */
function restoreLamp({ device, operations }: DeviceController): void {
  const { lfx, soundSourceType } = getLightsConfigData(device.config);
  Promise.all([
    operations.resetLfx(lfx),
    lfx.modeType === 'diy' && operations.setLfxMode('diy', lfx.modeId),
    operations.setSoundSource(soundSourceType),
  ]).catch((error) => logDebug('restoreLamp', error));
}
