import type { ComponentType } from 'react';
import type { IconComponent } from '../../common/icon/icons';
import type { TextKey } from '../../l10n/lightMessages';
import type { TabContent, TabsModel } from './TabsModel';

export interface LightTabProps {
  tabs: TabsModel;
  tab: TabContent;
}

/** One of the things that people set on a light. Each family's page has a list of them. */
export interface LightTab extends TabContent {
  readonly label: TextKey;
  readonly icon: IconComponent;
  readonly content: ComponentType<LightTabProps>;
}
