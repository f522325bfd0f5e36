import { reaction } from 'mobx';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import type { Asked } from '../../common/overlay/openModal';
import { ConnectionKeeper, type KeeperParts } from '../../device/session/ConnectionKeeper';
import { type DeviceTarget, singleDeviceOf } from '../../device/session/DeviceTarget';
import { deviceInfoToJson } from '../../device/session/deviceInfoToJson';
import { messages } from '../../l10n/messages';
import { usage } from '../../shell/usage';

export interface PageConnection extends KeeperParts {
  /** Takes the user away when the device can't be had. */
  leave: () => void;
}

/**
 * Keeps the target of a page connected until the returned function is called. When nobody answers,
 * the user is asked whether to go on; a device that comes back meanwhile answers for them.
 */
export function keepPageConnected(
  target: DeviceTarget,
  { leave, locate, onReconnected }: PageConnection,
): () => void {
  const keeper = new ConnectionKeeper(target, {
    locate,
    onReconnected(controller) {
      if (target.kind === 'single') {
        usage.record('device-reconnect', deviceInfoToJson(controller.device), 'global');
      }
      onReconnected?.(controller);
    },
  });
  const stopWatching = keeper.watch();
  let question: Asked<boolean> | undefined;

  async function ask(): Promise<void> {
    question = showConfirmDialog({
      title: messages.deviceUnreachable(nameOf(target)),
      content: messages.deviceUnreachableHint,
      confirmText: messages.tryAgain,
    });
    const again = await question;
    if (again === true) keeper.retry();
    else if (again === false) leave();
  }

  const stopAsking = reaction(
    () => keeper.state === 'lost',
    (isLost) => {
      if (isLost) void ask();
      else question?.close();
    },
  );
  return () => {
    stopAsking();
    stopWatching();
    question?.close();
  };
}

function nameOf(target: DeviceTarget): string {
  return singleDeviceOf(target)?.device.name ?? (target.kind === 'group' ? target.group.name : '');
}
