/*
 * Shows the experiments of a light, with the sound trigger as the single row: its current setting
 * stands as the explanation, and a press lets the user choose another.
 */
import { SoundIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { experiments } from '../../pages';
import { SettingsPage } from '../SettingsPage';
import type { SettingsRow } from '../SettingsRow';
import {
  chooseSoundTrigger,
  soundTriggerNames,
  soundTriggerOf,
} from '../soundTrigger/chooseSoundTrigger';

const soundTriggerRow: SettingsRow = {
  key: 'soundTrigger',
  icon: SoundIcon,
  title: 'funSwitch',
  explanation: (light) => messages[soundTriggerNames[soundTriggerOf(light)]],
  open: (light) => void chooseSoundTrigger(light),
};

/**
 * Made outside the component, so each render passes on the same array.
 */
const groups = [[soundTriggerRow]];

export const ExperimentsPage = ({ light }: PropertiesOf<typeof experiments>) => (
  <SettingsPage title={messages.experiments} light={light} groups={groups} />
);
