import type { ComponentType } from 'react';
import type { IconComponent } from '../../common/icon/icons';
import type { TextKey } from '../../l10n/messages';
import type { Page } from '../../shell/pages/page';
import type { Light } from '../Light';

interface Row {
  /** Tells it from the others of its list. */
  readonly key: string;
  /** Without this, every light of the families that list the row has it. */
  readonly isShown?: (light: Light) => boolean;
  /** Groups have no settings but those that all of their members are told together. */
  readonly isForGroups?: boolean;
}

interface TitledRow extends Row {
  readonly icon: IconComponent;
  readonly title: TextKey | ((light: Light) => TextKey);
  /** What is set now, in a word. */
  readonly value?: (light: Light) => string | undefined;
  /** A sentence about it. */
  readonly explanation?: (light: Light) => string;
  /** Puts a dot behind the title, and says what is new. */
  readonly news?: (light: Light) => string | undefined;
}

/** Leads to a page, and is absent while the app has none at that place. */
export interface PageRow extends TitledRow {
  readonly page: Page<{ light: Light }, unknown>;
}

/** Asks for a value, or leads on in a way of its own. */
export interface ActionRow extends TitledRow {
  readonly open: (light: Light) => void;
  /** For what can't be undone. */
  readonly isDanger?: boolean;
}

export interface SwitchRow extends TitledRow {
  readonly isOn: (light: Light) => boolean;
  readonly switchTo: (light: Light, isOn: boolean) => Promise<unknown>;
}

/** Looks like no other row. */
export interface OwnRow extends Row {
  readonly content: ComponentType<{ light: Light }>;
}

/**
 * One thing that can be set about a light. Each family has a list of such rows, in groups that stand together.
 * Whether a light has a row is decided by the light's record, also while that changes.
 */
export type SettingsRow = PageRow | ActionRow | SwitchRow | OwnRow;
