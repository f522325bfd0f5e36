import { when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { logDebug } from '../../base/log';
import { lastConnectedDevice, opensLastLight } from '../../light/connect/rememberTarget';
import { LightHomeService } from '../../light/lightHome';
import { openDeviceHome, prepareDeviceHome } from '../../light/openDeviceHome';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { placeBefore } from '../../shell/pages/placeBefore';
import { services } from '../../shell/services';
import { usage } from '../../shell/usage';
import type { HomeModel } from './HomeModel';

/** A light that hasn't answered by then is not at hand. */
const PATIENCE_MS = 1500;

let opening: Promise<void> = Promise.resolve();

/** Until the page of that light opens, or is known not to. */
export const untilLastLightOpens = (): Promise<void> => opening;

/**
 * Whoever opens the app mostly wants the light of last time: its page opens by itself once the light
 * is connected. Who was elsewhere when the app was loaded anew didn't ask for it. Call the result when
 * the user has begun to do something else.
 */
export function openLastLight(
  model: HomeModel,
  page: Pick<OpenPage, 'onTop'>,
  before = placeBefore,
): Unsubscribe {
  const code = lastConnectedDevice.get();
  const hasErrand = model.parts.entries.some((entry) => entry.hasErrand?.());
  if (code === undefined || !opensLastLight.get() || hasErrand) return () => undefined;
  const ending = new AbortController();
  const { signal } = ending;
  const isWanted = () => !signal.aborted && page.onTop;
  const findLight = () => model.lights.find(({ id, isOnline }) => id === code && isOnline);
  opening = when(() => findLight() !== undefined, { signal, timeout: PATIENCE_MS })
    .then(async () => {
      const light = findLight();
      if (!light?.model.features.includes('supportAutoConnect') || !isWanted()) return;
      const home = services.get(LightHomeService)(light.model);
      if (before !== undefined && before !== home?.path) return;
      prepareDeviceHome(light.target);
      const { password } = await model.withoutScan(() => light.connect());
      if (password !== undefined || !isWanted()) return;
      openDeviceHome(light.target);
      const { name, model: lightModel } = light;
      const details = {
        did: code,
        model: lightModel.identifier,
        homeUri: lightModel.homeUri,
        deviceName: name,
      };
      usage.record('nav-to-auto-connect-home', details, 'module-home');
    })
    // The time was up, the user was faster, or the light doesn't let itself be connected.
    .catch((error) => logDebug('openLastLight', error));
  return () => ending.abort();
}
