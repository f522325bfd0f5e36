import { when } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { openDeviceHome } from '../../device/pages/openDeviceHome';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { preference } from '../../shell/preferences';
import { usage } from '../../shell/usage';
import { lastConnectedDevice } from '../connect/rememberTarget';
import type { HomeParts } from './homeParts';

const isAutoConnectEnabled = preference('pref_auto_connect_enabled', 'boolean', true);

/** A light that hasn't answered by then is not at hand. */
const PATIENCE_MS = 1500;

/**
 * Whoever opens the app mostly wants the light of last time: its page opens by itself if the light
 * is there. Call the result when the user has begun to do something else.
 */
export function openLastLight(
  { deviceRepository, manager, controllers }: HomeParts,
  page: Pick<OpenPage, 'onTop'>,
): Unsubscribe {
  const code = lastConnectedDevice.get();
  if (code === undefined || !isAutoConnectEnabled.get()) return () => undefined;
  const ending = new AbortController();
  const { signal } = ending;
  const isThere = () =>
    deviceRepository.find(code) !== undefined && manager.find(code)?.isOnline === true;
  when(isThere, { signal, timeout: PATIENCE_MS })
    .then(() => {
      const device = manager.find(code);
      if (signal.aborted || !page.onTop || !device?.model.features.includes('supportAutoConnect'))
        return;
      openDeviceHome({ kind: 'single', controller: controllers.of(device) });
      const { name, model } = device;
      const details = {
        did: code,
        model: model.identifier,
        homeUri: model.homeUri,
        deviceName: name,
      };
      usage.record('nav-to-auto-connect-home', details, 'module-home');
    })
    // The time was up, or the user was faster.
    .catch(() => undefined);
  return () => ending.abort();
}
