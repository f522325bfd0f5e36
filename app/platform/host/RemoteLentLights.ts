import { observable, runInAction } from 'mobx';
import type { LentLight, LentLights } from '../LentLights';
import type { HostCalls, PageEvents } from './protocol';

/** As the host tells of them: it knows which phones are there. */
export function remoteLentLights(
  calls: Pick<HostCalls, 'borrowLight' | 'giveLightBack'>,
  abandon: LentLights['abandon'],
) {
  const all = observable.map<string, LentLight>(undefined, { deep: false });
  const set = (device: string, light: LentLight | undefined) =>
    runInAction(() => {
      if (light) all.set(device, light);
      else all.delete(device);
    });
  const lentLights: LentLights = {
    all,
    async borrow(device, own) {
      set(device, { own, isTaken: false });
      await calls.borrowLight(device, own);
    },
    async giveBack(device) {
      // First, since another phone may borrow it meanwhile.
      set(device, undefined);
      await calls.giveLightBack(device);
    },
    abandon,
  };
  const events: Pick<PageEvents, 'lightLent'> = { lightLent: set };
  /** It tells of all lights anew. */
  const hostBack = () => runInAction(() => all.clear());
  return { lentLights, events, hostBack };
}
