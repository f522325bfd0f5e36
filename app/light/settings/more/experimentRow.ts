import { ExperimentIcon } from '../../../common/icon/icons';
import { modelSetting } from '../../../device/catalogue/DeviceModel';
import { experiments } from '../../pages';
import type { SettingsRow } from '../SettingsRow';

/** Among the bits of what a model can be set to. */
const HAS_EXPERIMENTS = 1;

export const experimentRow: SettingsRow = {
  key: 'experiments',
  icon: ExperimentIcon,
  title: 'experiments',
  isShown: ({ model }) => ((modelSetting(model, 'settingFeature') ?? 0) & HAS_EXPERIMENTS) !== 0,
  page: experiments,
};
