import { when } from 'mobx';
import { useEffect } from 'react';
import { familyOf } from '../../device/families/familyOf';
import { logDebug } from '../../shell/log';
import { usePage } from '../../shell/pages/usePage';
import type { Light } from '../Light';

/** Has the page of a single light tell of new firmware. */
export function useFirmwarePrompt({ target }: Light): void {
  const page = usePage();
  useEffect(() => {
    if (target.kind !== 'single' || target.at) return;
    const { controller } = target;
    const { device } = controller;
    if (!familyOf(device.model).firmware) return;
    const ending = new AbortController();
    const { signal } = ending;
    when(() => device.link === 'ready', { signal })
      .then(() => import('./promptFirmware'))
      .then(({ promptFirmware }) => promptFirmware(controller, page, signal))
      .catch((error) => logDebug('useFirmwarePrompt', error));
    return () => ending.abort();
  }, [target, page]);
}
