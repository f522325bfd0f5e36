import { when } from 'mobx';
import { useEffect } from 'react';
import { logDebug } from '../../base/log';
import { familyOf } from '../../device/families/familyOf';
import { usePage } from '../../shell/pages/usePage';
import type { Light } from '../Light';
import { followTouches } from './followTouches';
import { noteShown } from './shownLights';

/** Has the page of a light, or of a set that a light leads, tell of new firmware. */
export function useFirmwarePrompt(light: Light): void {
  const { target, controller } = light;
  const page = usePage();
  useEffect(() => noteShown(light, page), [light, page]);
  useEffect(() => {
    if (!controller || target.at) return;
    const { device } = controller;
    if (!familyOf(device.model).firmware) return;
    const ending = new AbortController();
    const { signal } = ending;
    // A finger may be down before the rest of the code is there.
    const touches = followTouches(signal);
    when(() => device.link === 'ready', { signal })
      .then(() => import('./promptFirmware'))
      .then(({ promptFirmware }) => promptFirmware(controller, page, touches, signal))
      .catch((error) => logDebug('useFirmwarePrompt', error));
    return () => ending.abort();
  }, [target, controller, page]);
}
