import type { Light } from '../../light/Light';

/** They keep what they report, but don't all show it before they are told again. */
const forgetfulModels: ReadonlySet<number> = new Set([9, 10]);

/**
 * Has lamps show what their record says. The state of a lamp, which is sent as a whole, has no place
 * for the user's own effect: it is played again afterwards, by the members of a group in one look.
 */
export function restoreLamp(light: Light): void {
  const { lfx, soundSourceType } = light.state;
  const isForgetful = forgetfulModels.has(light.model.identifier);
  const playsOwn = lfx.modeType === 'diy';
  void light.change((device, reached) => {
    const [first] = reached;
    const isOther = reached.some((state) => state.lfx.diy !== lfx.diy);
    return Promise.all([
      isForgetful && first && device.resetLfx(first.lfx),
      playsOwn && isOther && device.saveDiyLfx(lfx.diy),
      playsOwn && isForgetful && device.setLfxMode('diy', lfx.modeId),
      isForgetful && device.setSoundSource(soundSourceType),
    ]);
  });
}
