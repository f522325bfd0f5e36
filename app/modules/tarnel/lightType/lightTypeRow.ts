/*
 * Describes the settings row that leads to the page for changing the light type.
 */
import { LightIcon } from '../../../common/icon/icons';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { lightType } from '../pages';
import { LightTypeModel } from './LightTypeModel';

export const lightTypeRow: SettingsRow = {
  key: 'lightType',
  icon: LightIcon,
  title: 'modifyLightType',
  // The same conditions under which LightTypeView has something to choose; without them the row
  // would lead to an empty card.
  isShown: ({ state: { changeLightsDriverTypeEnabled, lightsDriverType } }) =>
    changeLightsDriverTypeEnabled ||
    lightsDriverType.lightDriverType === 0 ||
    new LightTypeModel(lightsDriverType.lightDriverType).variants.length > 1,
  page: lightType,
};
