import { compareStructural, reaction } from 'mobx';
import type { Lifetime } from '../../../shell/Lifetime';
import type { Light } from '../../Light';
import type { ColorOrderModel } from './ColorOrderModel';

/** A light may miss a command, or lose its power while somebody looks at it. */
const REPEAT_MS = 2000;

/** Lights the channel that the user is asked for. In the end, the light shows its effect again. */
export function testChannels(light: Light, model: ColorOrderModel, lifetime: Lifetime): void {
  const isThere = () => light.link === 'connected';
  const test = () => {
    if (isThere()) void light.change((device) => device.detectLedColorChannel(...model.lit));
  };
  lifetime.add(() => {
    const { modeType, modeId } = light.state.lfx;
    if (isThere()) void light.change((device) => device.setLfxMode(modeType, modeId));
  });
  lifetime.every(REPEAT_MS, test);
  lifetime.add(
    reaction(() => [...model.lit, isThere()], test, {
      fireImmediately: true,
      equals: compareStructural,
    }),
  );
}
