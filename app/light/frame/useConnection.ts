import { useEffect, useRef } from 'react';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { messages } from '../../l10n/messages';
import { useLeaveHandler, usePage } from '../../shell/pages/usePage';
import type { Light } from '../Light';
import { holdConnection, letGo } from './holdConnection';

/** Back leads home, and asks before it lets go of the light. */
export function useConnection(light: Light): void {
  const page = usePage();
  const end = useRef(() => {});
  useEffect(() => {
    end.current = holdConnection(light, page, () => page.close());
    return () => end.current();
  }, [light, page]);

  useLeaveHandler(async () => {
    if (light.link !== 'connected') return true;
    const isSure = await showConfirmDialog({
      title: messages.doYouWantToDisconnect,
      dismissible: true,
    });
    if (isSure !== true) return false;
    end.current();
    page.lifetime.add(() => void letGo(light));
    return true;
  });
}
