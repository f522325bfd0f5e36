import type { Light } from '../../light/Light';

/** They keep what they report, but don't all show it before they are told again. */
const forgetfulModels: ReadonlySet<number> = new Set([9, 10]);

/**
 * Has lamps show what their record says. The state of a lamp, which they get as a whole and members
 * of a group get, too, has no place for the user's own effect: it is played again afterwards.
 */
export function restoreLamp(light: Light): void {
  const { lfx, soundSourceType } = light.state;
  const isForgetful = forgetfulModels.has(light.model.identifier);
  const playsOwn = lfx.modeType === 'diy' && (isForgetful || !light.controller);
  void light.change((device, [first]) =>
    Promise.all([
      isForgetful && first && device.resetLfx(first.lfx),
      playsOwn && device.setLfxMode('diy', lfx.modeId),
      isForgetful && device.setSoundSource(soundSourceType),
    ]),
  );
}
