import { Emitter } from '../../base/Emitter';
import type { FirmwareJobState, FirmwareWriter } from '../FirmwareWriter';
import type { PassedThrough } from './protocol';

/** The host's writer of firmware, whose jobs go on while the page is away. */
export function remoteFirmware(calls: PassedThrough['firmware'], isCutOff: () => boolean) {
  const changes = new Emitter<FirmwareJobState>();
  const known = new Map<string, FirmwareJobState>();
  const take = (state: FirmwareJobState) => {
    known.set(state.device, state);
    changes.emit(state);
  };
  // The first news of a job may already be missed.
  const firmware: FirmwareWriter = {
    async start(job) {
      known.set(job.device, { device: job.device, isAway: false });
      try {
        await calls.start(job);
      } catch (error) {
        // The host may have got the job all the same, and tells so when it is back.
        if (!isCutOff()) throw error;
      }
    },
    async states() {
      const states = await calls.states();
      for (const state of states) known.set(state.device, state);
      return states;
    },
    onState: changes.on.bind(changes),
  };
  return {
    firmware,
    events: { firmwareState: take },
    /** A host that had to start anew has forgotten its jobs. */
    async hostBack() {
      const running = [...known.values()].filter(({ end }) => !end);
      if (running.length === 0) return;
      const states = new Map((await calls.states()).map((state) => [state.device, state]));
      for (const state of running) take(states.get(state.device) ?? { ...state, end: 'gone' });
    },
  };
}
