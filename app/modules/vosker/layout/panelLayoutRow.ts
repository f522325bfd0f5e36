/*
 * Describes the settings row that opens the panel's layout and shows its size in LEDs. The value
 * is undefined as long as no panel is set up.
 */
import { PanelLayoutIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { panelLayout } from '../pages';
import { panelConfigOf } from './panelConfigOf';

export const panelLayoutRow: SettingsRow = {
  key: 'panelLayout',
  icon: PanelLayoutIcon,
  title: 'ledPanelLayout',
  value(light) {
    const panel = panelConfigOf(light);
    return panel && messages.sizeInLeds(panel);
  },
  page: panelLayout,
};
