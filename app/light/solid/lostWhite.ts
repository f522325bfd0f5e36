import { WHITE } from '../../base/color';
import { familyOf } from '../../device/families/familyOf';
import type { Lfx } from '../../device/records/Lfx';
import type { Light } from '../Light';
import { solidLists } from './solidLists';

/** A light can be set to a white that it has no channel for. What drives a motor is no white. */
export function hasLostWhite({ model, state }: Pick<Light, 'model' | 'state'>): boolean {
  if (state.lfx.modeType !== 'solidColorW' || familyOf(model).hasMotor) return false;
  const sides = solidLists({ model, state }).map(({ side }) => side);
  return sides.includes('color') && !sides.includes('white');
}

/** As which color such a light shows its white. */
export const lostWhite = ({ whiteLightBrightness }: Readonly<Lfx>) => ({
  solidColor: WHITE,
  brightness: whiteLightBrightness,
});
