import { observer } from 'mobx-react-lite';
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

/** For a controller that gets another owner: it is as it came out of its box afterwards. */
export const ResetPage = observer(({ controller }: PropertiesOf<typeof resetController>) => (
  <PresencePage
    controller={controller}
    title={messages.resetDevice}
    instruction={messages.holdPowerButton}
    hint={messages.resetDeviceHint}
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
));
