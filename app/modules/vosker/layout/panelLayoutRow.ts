import { PanelLayoutIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { panelOf } from '../../../light/picture/panel/panelOf';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { panelLayout } from '../pages';

export const panelLayoutRow: SettingsRow = {
  key: 'panelLayout',
  icon: PanelLayoutIcon,
  title: 'ledPanelLayout',
  value(light) {
    const panel = panelOf(light);
    return panel && messages.sizeInLeds(panel);
  },
  page: panelLayout,
};
