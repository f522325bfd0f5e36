import { when } from 'mobx';
import { useEffect, useRef } from 'react';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/lightMessages';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { useLeaveHandler, usePage } from '../../shell/pages/usePage';
import type { Light } from '../Light';
import { holdConnection, letGo } from './holdConnection';

/**
 * Back leads home and lets go of the light; some families ask before. A page that is only for a part
 * was opened from that of the whole, which stays open below it and goes on holding the light.
 */
export function useConnection(light: Light): void {
  const page = usePage();
  const end = useRef(() => {});
  const isPart = light.target.at !== undefined;
  useEffect(() => {
    if (isPart) return;
    end.current = holdConnection(light, page, () => {
      letGoLast(light, page);
      page.close();
    });
    return () => end.current();
  }, [light, page, isPart]);

  useLeaveHandler(async () => {
    if (isPart || light.link !== 'connected') return true;
    if (isAskedAbout(light) && !(await askToLeave(light))) return false;
    end.current();
    letGoLast(light, page);
    return true;
  });
}

/** As the page closes, it may still put back what it has only tried out, and needs the light for that. */
const letGoLast = (light: Light, { lifetime }: Pick<OpenPage, 'lifetime'>) =>
  lifetime.add(() => queueMicrotask(() => void letGo(light)));

function isAskedAbout({ model, controller }: Light): boolean {
  const { asksToLeave } = familyOf(model);
  return (
    asksToLeave === true ||
    (asksToLeave !== undefined && asksToLeave === controller?.device.config.operationMode)
  );
}

async function askToLeave(light: Light): Promise<boolean> {
  const question = showConfirmDialog({ title: messages.doYouWantToDisconnect, dismissible: true });
  // Once the light is gone by itself, there is nothing left to ask.
  const stopWaiting = when(
    () => light.link !== 'connected',
    () => question.close(true),
  );
  const isSure = await question;
  stopWaiting();
  return isSure === true;
}
