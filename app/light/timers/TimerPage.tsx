/*
 * Lets the user compose a timer, new or existing, and save or delete it. The edits live in a
 * TimerModel made once per opening of the page, and the wheel, the day selector and the action
 * sheet each change that model, whose observable fields redraw the page. The light hears of
 * nothing before save, so leaving by cancel drops the edits. Deleting goes past the model and
 * takes the timer as it was when the page was opened.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Button } from '../../common/button/Button';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { showChoiceSheet } from '../../common/sheet/showChoiceSheet';
import { has24Hours } from '../../common/wheel/dateNames';
import { WheelDateTimePicker } from '../../common/wheel/WheelDateTimePicker';
import { familyOf } from '../../device/families/familyOf';
import type { TimingConfig } from '../../device/records/TimingConfig';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { workUndisturbed } from '../connect/undisturbed';
import type { timer as timerPage } from '../pages';
import { actionText } from './actionText';
import { DaySelector } from './DaySelector';
import { removeTimer } from './removeTimer';
import { TimerModel } from './TimerModel';
import styles from './TimerPage.module.css';

/** When a light does something by itself, on which days, and what. */
export const TimerPage = observer(({ edited, ...owner }: PropertiesOf<typeof timerPage>) => {
  const page = usePage();
  useEffect(workUndisturbed, []);
  // The initializer runs on the first render only, so the edits survive redraws. Other properties
  // arriving later don't reset the model.
  const [model] = useState(() => new TimerModel(owner.light, edited));
  const { timer } = model;
  // Not today: on a day on which the clocks change, an hour of the day is missing.
  const [initialDateTime] = useState(() => new Date(2000, 0, 1, 0, 0, timer.time));

  // Closes on success alone. After a refusal the page stays open with the edits still in it, so
  // the user can try again.
  async function save(): Promise<void> {
    if (await model.save()) page.close();
  }

  // Must be given the timer as the light has it, not the edited draft, because removeTimer
  // compares it with what the light keeps before it removes anything. The page closes without
  // waiting for the outcome.
  function remove(timer: TimingConfig): void {
    void removeTimer(owner.light, timer);
    page.close();
  }

  async function chooseAction(): Promise<void> {
    const { portActions } = timer;
    // An action is stored as its position in the family's list, so three actions yield the values
    // 0, 1 and 2.
    const actions = familyOf(owner.light.model).timerActions.map((_, action) => action);
    // Empty port actions make actionText describe the whole light, even if the timer at hand works
    // port by port.
    const options = actions.map((action) => ({
      value: action,
      label: actionText({ action, portActions: [] }, owner),
    }));
    // Undefined stands for leaving the port actions alone. It is preselected when there are any,
    // since no single action describes the timer then.
    const asItIs = { value: undefined, label: messages.asItIs };
    const chosen = await showChoiceSheet<number | undefined>({
      title: messages.selectAnAction,
      // Nobody can change here what single ports do, but it may stay.
      options: portActions.length > 0 ? [asItIs, ...options] : options,
      value: portActions.length > 0 ? undefined : timer.action,
    });
    // Compared with undefined rather than tested for truth, because 0 is a valid action. Choosing
    // a number empties the port actions, so the next sheet no longer offers to leave them.
    if (chosen !== undefined) model.setAction(chosen);
  }

  return (
    <PageFrame
      leading={
        <Button kind="plain" isCompact onPress={() => page.close()}>
          {messages.cancel}
        </Button>
      }
      title={messages.timerConfig}
      actions={
        <Button kind="plain" isCompact onPress={() => void save()}>
          {messages.save}
        </Button>
      }
    >
      <div className={styles.time}>
        <WheelDateTimePicker
          mode="time"
          initialDateTime={initialDateTime}
          onDateTimeChanged={(time) => model.setTime(time.getHours(), time.getMinutes())}
          use24hFormat={has24Hours()}
        />
      </div>
      <SettingsCard title={messages.repetition}>
        <DaySelector days={timer.repeat} onToggle={(bit) => model.toggleDay(bit)} />
      </SettingsCard>
      <SettingsCard>
        <SettingsTile
          title={messages.action}
          trailing={actionText(timer, owner)}
          onPress={() => void chooseAction()}
        />
      </SettingsCard>
      {edited && (
        <SettingsCard>
          <SettingsTile isDanger title={messages.delete} onPress={() => remove(edited)} />
        </SettingsCard>
      )}
    </PageFrame>
  );
});
