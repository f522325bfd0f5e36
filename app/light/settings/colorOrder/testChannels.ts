import { compareStructural, reaction } from 'mobx';
import type { Unsubscribe } from '../../../base/events';
import { Lifetime } from '../../../shell/Lifetime';
import type { Light } from '../../Light';
import { whenBack } from '../../whenBack';
import type { ColorOrderModel } from './ColorOrderModel';
import { showEffect } from './showEffect';

/** A light may miss a command, or lose its power while somebody looks at it. */
const REPEAT_MS = 2000;

/**
 * Lights the channel that the user is asked for, until the returned function is called. Then the
 * light shows its effect again.
 */
export function testChannels(light: Light, model: ColorOrderModel): Unsubscribe {
  const run = new Lifetime();
  const isThere = () => light.link === 'connected';
  const test = () => {
    if (isThere()) void light.change((device) => device.detectLedColorChannel(...model.lit));
  };
  // A light that is away at the end would come back with the test's color.
  run.add(() => whenBack(light, () => void light.change(showEffect(light.state))));
  run.every(REPEAT_MS, test);
  run.add(
    reaction(() => [...model.lit, isThere()], test, {
      fireImmediately: true,
      equals: compareStructural,
    }),
  );
  return () => run.end();
}
