import { useState } from 'react';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { showSuccessToast } from '../../common/notice/toasts';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { GroupRepositoryService } from '../../store/GroupRepository';
import type { resetController } from '../pages';
import { PresencePage } from './PresencePage';
import { resetByButton } from './resetByButton';

/** For a controller that gets another owner: it is as it came out of its box afterwards, with all that it leads. */
export const ResetPage = ({ controller }: PropertiesOf<typeof resetController>) => {
  // Once it is reset, it leads none.
  const [isCar] = useState(() => controller.device.config.compoundDevice !== undefined);
  return (
    <PresencePage
      controller={controller}
      title={isCar ? messages.resetCar : messages.resetDevice}
      instruction={messages.holdPowerButton}
      hint={isCar ? messages.resetCarHint : messages.resetDeviceHint}
      onProven={async (code) => {
        await resetByButton(controller, code, {
          account: services.get(HomeAccountService),
          groups: services.get(GroupRepositoryService),
        });
        services.get(NavigatorService).popToHome();
        showSuccessToast(messages.resetSuccessfullyAddDeviceAgain);
      }}
      // A car may have lost the controller that led it.
      onFailed={() => services.get(NavigatorService).popToHome()}
      failureText={() => messages.resetDeviceFailed}
    />
  );
};
