import { Button } from '../../../common/button/Button';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import { AccountStep } from '../AccountStep';

/** Where the installation names no cloud, there is nothing to sign in to, and nothing missing. */
export function NoCloud({ onContinue }: { onContinue: () => void }) {
  return (
    <PageFrame leading={null}>
      <AccountStep title={messages.noCloud} text={messages.noCloudHint}>
        <Button onPress={onContinue}>{messages.continueText}</Button>
      </AccountStep>
    </PageFrame>
  );
}
