import { lazyView } from '../../../common/code/lazyView';
import { MotorIcon } from '../../../common/icon/icons';
import { effect } from '../../../device/families/effect';
import type { EffectList } from '../../../device/families/FamilyDescription';
import { familyOf } from '../../../device/families/familyOf';
import type { LightTab } from '../../../light/frame/LightTab';

/** To the light, it is a white. */
const motor: EffectList = {
  page: 'effects',
  side: 'white',
  controls: [],
  canLoop: false,
  effects: [effect('solidColorW', 1, 'Static')],
};

/** Some lights turn something, on the outputs that others have for white. */
export const motorTab: LightTab = {
  key: 'motor',
  label: 'motor',
  icon: MotorIcon,
  content: lazyView(async () => (await import('./MotorView')).MotorView),
  lists: ({ model }) => (familyOf(model).hasMotor ? [motor] : []),
  playsAtOnce: true,
};
