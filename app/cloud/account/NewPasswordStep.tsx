/*
 * Lets the user type a new password twice and leaves all checking to `NewPassword`. Submitting
 * calls `onSubmit`, whose owner is expected to run `check()`; what that finds shows up under the
 * fields through `input`.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { messages } from '../../l10n/messages';
import { AccountPasswordField } from './AccountPasswordField';
import { AccountStep } from './AccountStep';
import { withSignsTogether } from './checks';
import type { NewPassword } from './NewPassword';

export interface NewPasswordStepProps {
  title: string;
  text: string;
  /**
   * An empty first field is told under the first, through `missing`. All else goes under the
   * second, through `error`: with "abc" and "abd" typed, that the two don't match, and also what
   * is set with `setError`.
   */
  input: NewPassword;
  onSubmit: () => void;
}

/** The last step of every way to a new password. */
export const NewPasswordStep = observer(
  ({ title, text, input, onSubmit }: NewPasswordStepProps) => (
    <AccountStep title={title} text={withSignsTogether(text)} onSubmit={onSubmit}>
      <AccountPasswordField
        label={messages.enterNewPassword}
        isLabelInside
        autoComplete="new-password"
        autoFocus
        value={input.password}
        error={input.missing}
        onChange={(password) => input.setPassword(password)}
      />
      <AccountPasswordField
        label={messages.enterNewPasswordAgain}
        isLabelInside
        autoComplete="new-password"
        value={input.repeated}
        error={input.error}
        onChange={(repeated) => input.setRepeated(repeated)}
      />
      <Button type="submit">{messages.confirm}</Button>
    </AccountStep>
  ),
);
