/*
 * Lists the timers of a light by time of day and lets the user add, open, switch or delete them.
 * The list is read from the config of the connected controller on each render, and the observer
 * redraws it when that changes, so the page holds no copy of its own. Switching and deleting go
 * through the light directly, while adding and editing are left to the timer page.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { AddIcon } from '../../common/icon/icons';
import { showWarningToast } from '../../common/notice/toasts';
import { PageFrame } from '../../common/page/PageFrame';
import { showActionSheet } from '../../common/sheet/showActionSheet';
import { deleteAction } from '../../common/sheet/usualActions';
import { LoadingState } from '../../common/state/LoadingState';
import { NoTimers } from '../../common/timer/NoTimers';
import { TimerCard } from '../../common/timer/TimerCard';
import { MOST_TIMERS, type TimingConfig } from '../../device/records/TimingConfig';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { followWhileShown } from '../frame/holdConnection';
import { timer, type timers } from '../pages';
import { actionText } from './actionText';
import { removeTimer } from './removeTimer';
import { repeatText } from './repeatText';
import styles from './TimersPage.module.css';

/**
 * Times are seconds since midnight, so 7:00 against 7:30 gives 25200 - 27000 = -1800, and the
 * earlier one comes first.
 */
const inOrderOfDay = (one: TimingConfig, other: TimingConfig) => one.time - other.time;

/** The timers that a light keeps. What is changed here, it is told at once. */
export const TimersPage = observer((owner: PropertiesOf<typeof timers>) => {
  const { light } = owner;
  const page = usePage();
  // Ties the following to this light and this page: it starts anew if either is replaced.
  useEffect(() => followWhileShown(light, page), [light, page]);
  // Without a controller this is empty, which alone doesn't mean that the light has no timers.
  const kept = light.controller?.device.config.timingTasks ?? [];
  // Leaves `edited` out altogether for a new timer. The other properties are handed on, as the
  // timer page needs the light and the scene names too.
  const open = (edited?: TimingConfig) =>
    void services.get(NavigatorService).open(timer, { ...owner, ...(edited && { edited }) });

  // Checked before the page opens, so that nobody fills in a timer for a full list. The count may
  // be outdated by the time of saving, which is why TimerModel handles a missing id as well.
  function add(): void {
    if (kept.length >= MOST_TIMERS) showWarningToast(messages.onlyAddUpTo5Timers);
    else open();
  }

  const offerDeletion = (kept: TimingConfig) =>
    void showActionSheet([deleteAction(() => void removeTimer(light, kept))]);

  // Whether the state is known must be asked first: until then the list may be empty merely
  // because nothing has been read. Sorting makes a new array and leaves the config in its own
  // order, and the switch sends a changed copy instead of altering the timer shown.
  function list() {
    if (!light.isStateKnown) return <LoadingState count={2} height={108} />;
    if (kept.length === 0) return <NoTimers onAdd={add} />;
    return (
      <ul className={styles.list}>
        {kept.toSorted(inOrderOfDay).map((each) => (
          <li key={each.id}>
            <TimerCard
              time={each.time}
              repetition={repeatText(each.repeat)}
              action={actionText(each, owner)}
              isEnabled={each.enabled}
              onEnabledChange={(enabled) =>
                void light.change((device) => device.saveTimingTask({ ...each, enabled }))
              }
              onPress={() => open(each)}
              onLongPress={() => offerDeletion(each)}
            />
          </li>
        ))}
      </ul>
    );
  }

  return (
    <PageFrame
      title={messages.timers}
      explanation={messages.timerDeviationWarning}
      actions={
        <IconButton label={messages.addATimer} onPress={add}>
          <AddIcon />
        </IconButton>
      }
    >
      {list()}
    </PageFrame>
  );
});
