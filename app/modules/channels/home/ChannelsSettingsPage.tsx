/*
 * Settings for the whole controller: its name and its timers. The timers page is the common one,
 * and gets a function from here that translates scene numbers into the names given to them.
 */
import { TimerIcon } from '../../../common/icon/icons';
import type { Light } from '../../../light/Light';
import { timers } from '../../../light/pages';
import { nameRow } from '../../../light/settings/nameRow';
import { SettingsPage } from '../../../light/settings/SettingsPage';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { namesOf } from '../slots/namesOf';

/** Timers of these lights can show a scene, which the user knows by its name. */
const timersRow: SettingsRow = {
  key: 'timers',
  icon: TimerIcon,
  title: 'timers',
  open: (light) => {
    // Passed as a function, so a name is looked up when the timers page asks for it and not when
    // the page is opened.
    const sceneName = (scene: number) => namesOf(light).scenes.givenNameOf(scene);
    void services.get(NavigatorService).open(timers, { light, sceneName });
  },
};

/**
 * Two groups of one row each, so name and timers stand apart.
 */
const groups = [[nameRow], [timersRow]];

export const ChannelsSettingsPage = ({ light }: { light: Light }) => (
  <SettingsPage light={light} groups={groups} />
);
