import { observer } from 'mobx-react-lite';
import { logWarn } from '../../base/log';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { showErrorToast, showSuccessToast } from '../../common/notice/toasts';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { GroupRepositoryService } from '../../store/GroupRepository';
import type { resetController } from '../pages';
import { PressButtonPage } from './PressButtonPage';
import { resetByButton } from './resetByButton';

/** For a controller that gets another owner: it is as it came out of its box afterwards. */
export const ResetPage = observer(({ controller }: PropertiesOf<typeof resetController>) => (
  <PressButtonPage
    controller={controller}
    title={messages.resetDevice}
    instruction={messages.holdPowerButton}
    hint={messages.resetDeviceHint}
    onPressed={async (code) => {
      const isDone = await resetByButton(controller, code, {
        account: services.get(HomeAccountService),
        groups: services.get(GroupRepositoryService),
      }).then(
        () => true,
        (error) => logWarn('ResetPage', error),
      );
      // Its pages have nothing to show any more.
      services.get(NavigatorService).popToHome();
      if (isDone) showSuccessToast(messages.resetSuccessfullyAddDeviceAgain);
      else showErrorToast(messages.resetDeviceFailed);
    }}
    failureText={() => messages.resetDeviceFailed}
  />
));
