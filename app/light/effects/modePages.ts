import type { ComponentType } from 'react';
import { ColorIcon, EffectIcon, type IconComponent } from '../../common/icon/icons';
import type { EffectPageKind, PageDescription } from '../../device/families/effectPages';
import type { TextKey } from '../../l10n/messages';
import { SolidPage } from '../solid/SolidPage';
import { DynamicPage } from './DynamicPage';
import type { TarnelHomeModel } from './TarnelHomeModel';

export interface ModePageProps {
  home: TarnelHomeModel;
  /** What this light offers on it. */
  page: PageDescription;
}

interface ModePage {
  label: TextKey;
  icon: IconComponent;
  content: ComponentType<ModePageProps>;
}

/** Kinds of pages that stand here have a tab on every light that offers them. */
export const modePages: Readonly<Partial<Record<EffectPageKind, ModePage>>> = {
  regular: { label: 'dynamic', icon: EffectIcon, content: DynamicPage },
  solidColor: { label: 'solid', icon: ColorIcon, content: SolidPage },
};
