/*
 * Moves a controller's clock forward in steps that end where the next enabled timer is due, so
 * that timers act in order of time and waits are reckoned afresh after each step.
 */
import type { TimingConfig } from '../../app/device/records/TimingConfig';
import type { ControllerCore } from './ControllerCore';
import type { VirtualController } from './VirtualController';

const ON = 1;

/** Lets a controller's clock run on. Each timer that is due on the way acts in its turn. */
export function passTime(controller: VirtualController, seconds: number): void {
  const { clock, config } = controller;
  for (let left = seconds; left > 0; ) {
    const waits = config.timingTasks
      .filter(({ enabled }) => enabled)
      .map((timer) => ({ timer, wait: clock.until(timer.time, timer.repeat) }));
    // With 100 seconds left and waits of 30 and 250, the steps are 30 and then 70. Timers with
    // equal waits act in the same step.
    const step = Math.min(left, ...waits.map(({ wait }) => wait));
    clock.moveOn(step);
    left -= step;
    for (const { timer, wait } of waits) if (wait === step) act(controller, timer);
  }
}

function act(controller: VirtualController, timer: TimingConfig): void {
  const { family, config } = controller;
  // A timer without repeat days acts once; left enabled, it would count again in the next round.
  if (timer.repeat.length === 0) timer.enabled = false;
  if (timer.portActions.length > 0) {
    for (const { portId, action } of timer.portActions) {
      const port = config.ports.get(portId);
      if (port) port.isLightOn = action === ON;
    }
  } else if (family.actByTimer) family.actByTimer(controller, timer.action);
  else switchAll(controller, timer.action === ON);
}

export function switchAll({ config }: ControllerCore, isOn: boolean): void {
  for (const port of config.ports.values()) port.isLightOn = isOn;
}
