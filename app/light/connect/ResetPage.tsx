import { useState } from 'react';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { showSuccessToast } from '../../common/notice/toasts';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { GroupRepositoryService } from '../../store/GroupRepository';
import type { resetController } from '../pages';
import { ModelPicture } from '../picture/ModelPicture';
import styles from './ResetPage.module.css';
import { RestartProofPage } from './RestartProofPage';
import { resetByButton } from './resetByButton';

/**
 * Resets a controller that gets another owner: it is as it came out of its box afterwards, and so are those that it
 * leads.
 */
export const ResetPage = ({ controller }: PropertiesOf<typeof resetController>) => {
  // Asked before the reset: afterwards, the controller leads no others.
  const [isCar] = useState(() => controller.device.config.compoundDevice !== undefined);

  async function reset(code: string): Promise<void> {
    const parts = {
      account: services.get(HomeAccountService),
      groups: services.get(GroupRepositoryService),
    };
    const { done } = await withBusy(() => resetByButton(controller, code, parts), {
      failure: messages.resetDeviceFailed,
    });
    // A car may have lost the controller that led it.
    if (!done) void controller.disconnect();
    services.get(NavigatorService).popToHome();
    if (done) showSuccessToast(messages.resetSuccessfullyAddDeviceAgain);
  }

  const action = isCar ? messages.resetCar : messages.resetDevice;
  return (
    <RestartProofPage
      controller={controller}
      title={action}
      action={action}
      picture={
        <span className={styles.product}>
          <ModelPicture model={controller.device.model} />
        </span>
      }
      hint={isCar ? messages.resetCarHint : messages.resetDeviceHint}
      onProven={reset}
    />
  );
};
