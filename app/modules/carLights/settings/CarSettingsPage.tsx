/*
 * Puts a banner with the car's controller count above a list of setting rows. The page only fixes
 * grouping and order; each row carries its own rules for visibility, values and changes.
 */
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { nameRow } from '../../../light/settings/nameRow';
import { passwordRow } from '../../../light/settings/passwordRow';
import { SettingsList } from '../../../light/settings/SettingsList';
import { CarBanner } from './CarBanner';
import { colorOrdersRow, membersRow, powerCutRow, signalsRow, welcomeRow } from './rows';

/**
 * Each inner array is one group, and rows keep the order given here.
 */
const groups = [
  [nameRow],
  [membersRow, colorOrdersRow, welcomeRow],
  [powerCutRow],
  [signalsRow],
  [passwordRow],
];

export const CarSettingsPage = ({ light }: { light: Light }) => (
  <PageFrame title={messages.settings}>
    <CarBanner light={light} />
    <SettingsList light={light} groups={groups} />
  </PageFrame>
);
