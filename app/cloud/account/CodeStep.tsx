/*
 * Shows the state of a `CodeFlow` and passes input back to it, keeping none of its own. Typed text
 * goes through `setCode`, which drops everything but digits; the full code or the return key then
 * leads to `verify`, and a refusal comes back as `codeError`. Nothing here moves on to another
 * step: the page around it watches `isVerified`.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { MarkedText } from '../../common/text/MarkedText';
import { PinField } from '../../common/text/PinField';
import { messages } from '../../l10n/messages';
import { AccountStep } from './AccountStep';
import type { CodeFlow } from './CodeFlow';
import styles from './CodeStep.module.css';

/** The e-mailed code in six cells; the sixth digit sends it. */
export const CodeStep = observer(({ flow }: { flow: CodeFlow }) => (
  <AccountStep
    title={messages.enterTheCode}
    text={
      <MarkedText text={messages.codeSentTo(flow.account)}>
        {(account) => <strong className={styles.account}>{account}</strong>}
      </MarkedText>
    }
    onSubmit={() => flow.verify()}
  >
    <PinField
      label={messages.passcodeSixDigits}
      isOneTimeCode
      autoFocus
      value={flow.code}
      error={flow.codeError}
      onChange={(code) => flow.setCode(code)}
      onComplete={() => flow.verify()}
    />
    {/* Only seen when the code did not go through. */}
    {flow.isComplete && <Button type="submit">{messages.next}</Button>}
    <ResendButton flow={flow} />
  </AccountStep>
));

/**
 * An observer of its own, so that the tick of each second renders only this line anew and not the
 * field being typed in.
 */
const ResendButton = observer(({ flow }: { flow: CodeFlow }) =>
  flow.countdown.isRunning ? (
    <p className={styles.countdown}>{messages.resendIn(flow.countdown.secondsLeft)}</p>
  ) : (
    <Button kind="secondary" onPress={() => flow.resendCode()}>
      {messages.resendCode}
    </Button>
  ),
);
