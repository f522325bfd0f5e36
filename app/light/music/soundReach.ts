import { type IObservableValue, observable, reaction, runInAction } from 'mobx';
import { madeOnce } from '../../base/madeOnce';
import type { Light } from '../Light';

/** A light that is back is often reached through the cloud first, and in the network some moments later. */
const ON_ITS_WAY_MS = 5000;
/** A light that was away for longer has to show anew that the network hears it. */
const GAP_MS = 60_000;

/**
 * Whether the light's link is too slow for the phone's sound. What the phone plays goes on through a gap in the Wi-Fi,
 * also when another light of a group is shown meanwhile, with a page of its own.
 */
export const isTooSlow = madeOnce((light: Light): IObservableValue<boolean> => {
  const isSlow = observable.box(light.isSlow);
  let fastAt = Number.NEGATIVE_INFINITY;
  let timer: ReturnType<typeof setTimeout> | undefined;
  reaction(
    () => (light.link === 'connected' ? light.isSlow : undefined),
    (now, before) => {
      clearTimeout(timer);
      if (before === false) fastAt = performance.now();
      if (now === undefined) return;
      const tell = () => runInAction(() => isSlow.set(now));
      if (now && performance.now() - fastAt < GAP_MS) timer = setTimeout(tell, ON_ITS_WAY_MS);
      else tell();
    },
  );
  return isSlow;
});
