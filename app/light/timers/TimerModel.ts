import { compareStructural, makeAutoObservable } from 'mobx';
import { logDebug } from '../../base/log';
import { showErrorToast } from '../../common/notice/toasts';
import { secondsOfDay, timeAt } from '../../device/operations/clock';
import {
  dayBits,
  isSameTimer,
  type NewTimer,
  type TimingConfig,
} from '../../device/records/TimingConfig';
import { messages } from '../../l10n/messages';
import type { Light } from '../Light';
import { saveTo } from '../settings/saveTo';

const MINUTE = 60;

/** A timer on its way: the light and its list know nothing of it until it is saved. */
export class TimerModel {
  timer: NewTimer;
  readonly #light: Light;
  /** As the light has it. */
  #edited: TimingConfig | undefined;

  constructor(light: Light, edited?: TimingConfig) {
    this.#light = light;
    this.#edited = edited;
    this.timer = edited ? { ...edited, repeat: [...edited.repeat] } : newTimer(light);
    makeAutoObservable(this);
  }

  toggleDay(bit: number): void {
    const { repeat } = this.timer;
    this.timer.repeat = dayBits.filter((day) => repeat.includes(day) !== (day === bit));
  }

  setTime(hours: number, minutes: number): void {
    this.timer.time = (60 * hours + minutes) * MINUTE;
  }

  /** Sets what the timer does with the whole light, whatever its ports were to do one by one. */
  setAction(action: number): void {
    Object.assign(this.timer, { action, portActions: [] });
  }

  /**
   * False if the light doesn't take the timer: the user has been told. A timer that is saved is also switched on,
   * since people want it to go off.
   */
  async save(): Promise<boolean> {
    const timer = { ...this.timer, enabled: true };
    let kept: TimingConfig | undefined;
    const isDone = await saveTo(
      this.#light,
      async (device) => {
        const id = await device.keepTimingTask(timer, this.#edited);
        if (!this.#edited) logDebug('TimerModel', `newTimerId: ${id ?? null}`);
        kept = id === undefined ? undefined : { ...timer, id };
      },
      () => !kept || this.#isThere(kept),
      ...(this.#edited ? [] : [() => showErrorToast(messages.failedToAddNewTimer)]),
    );
    if (isDone && !kept) showErrorToast(messages.onlyAddUpTo5Timers);
    if (!isDone || !kept) return false;
    this.#edited = kept;
    return true;
  }

  /** A timer for this very minute may have gone off already, and is off then. */
  #isThere(timer: TimingConfig): boolean {
    const isOld = this.#edited && isSameTimer(this.#edited, timer);
    const isSaved = isOld ? compareStructural : isSameTimer;
    return this.#light.devices.some(({ config }) =>
      config.timingTasks.some((other) => isSaved(timer, other)),
    );
  }
}

function newTimer({ controller }: Light): NewTimer {
  const now = secondsOfDay(timeAt(controller?.device));
  const time = now - (now % MINUTE);
  return { time, repeat: [], action: 0, enabled: true, portActions: [] };
}
