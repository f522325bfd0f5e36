/*
 * Builds the model for changing a password by code and shows one of its two steps. Which one
 * depends on `codeFlow.isVerified` alone: the code step comes first, and the password step takes
 * its place as soon as `verify` succeeds, without opening another page.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStoreService } from '../../AccountStore';
import { changePasswordByCode } from '../../pages';
import { CodeStep } from '../CodeStep';
import { NewPasswordStep } from '../NewPasswordStep';
import { SentCode } from '../SentCode';
import { ChangeByCodeModel } from './ChangeByCodeModel';

/** Changes the signed-in user's password with an e-mailed code in place of the old one. */
export const ChangePasswordByCodePage = observer(
  ({ configInfo }: PropertiesOf<typeof changePasswordByCode>) => {
    const page = usePage(changePasswordByCode);
    // Made once for as long as the page is mounted, since a new model at each rendering would lose
    // the token and whatever was typed. A `configInfo` that changes later has no effect.
    const [model] = useState(
      () =>
        new ChangeByCodeModel(
          services.get(AccountApiService),
          services.get(AccountStoreService),
          page,
          configInfo,
          new SentCode(services.get(PlatformService).keyStore, 'changePassword'),
        ),
    );
    // There is no way back to the code step, as the flow never takes `isVerified` back.
    return (
      <PageFrame>
        {model.codeFlow.isVerified ? (
          <NewPasswordStep
            title={messages.setupPassword}
            text={messages.enterYourNewPassword}
            input={model.newPassword}
            onSubmit={() => model.setPassword()}
          />
        ) : (
          <CodeStep flow={model.codeFlow} />
        )}
      </PageFrame>
    );
  },
);
