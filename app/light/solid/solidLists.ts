import { effect } from '../../device/families/effect';
import { effectsOf } from '../../device/families/effectsOf';
import type { EffectList } from '../../device/families/FamilyDescription';
import type { Light } from '../Light';

const color: EffectList = {
  page: 'effects',
  side: 'color',
  controls: ['brightness'],
  canLoop: false,
  effects: [effect('solidColor', 1, 'Static')],
};

/** How bright it is, is all there is to set: the tab itself shows that. */
const white: EffectList = {
  ...color,
  side: 'white',
  controls: [],
  effects: [effect('solidColorW', 1, 'Static')],
};

const whiteWithTemperature: EffectList = { ...white, controls: ['whiteBrightness'] };

/** Each side of a light can show one color or one white, too, beside its effects. */
export function solidLists({
  model,
  state,
}: Pick<Light, 'model' | 'state'>): readonly EffectList[] {
  const lists = effectsOf(model, state.lightsDriverType)
    .filter(({ page }) => page === 'effects')
    .map(({ side, controls }) => {
      if (side === 'color') return color;
      return controls.includes('cct') ? whiteWithTemperature : white;
    });
  const isWhiteAlone = model.features.includes('supportWhiteLight') && !hasWhite(lists);
  return isWhiteAlone ? [...lists, white] : lists;
}

/** Some have a white that knows no effects. */
const hasWhite = (lists: readonly EffectList[]) => lists.some(({ side }) => side === 'white');
