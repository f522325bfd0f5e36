import { observer } from 'mobx-react-lite';
import { WifiIcon } from '../../common/icon/icons';
import { PasswordField } from '../../common/text/PasswordField';
import { TextField } from '../../common/text/TextField';
import { messages } from '../../l10n/messages';
import styles from './WifiFields.module.css';
import type { WifiForm } from './WifiForm';

export interface WifiFieldsProps {
  form: WifiForm;
  /** The return key. */
  onSubmit: () => void;
}

/** Asks for a Wi-Fi network. It has no limits of its own: what is typed is what a light gets. */
export const WifiFields = observer(({ form, onSubmit }: WifiFieldsProps) => {
  const submit = () => form.isComplete && onSubmit();
  return (
    <div className={styles.fields}>
      <TextField
        label={messages.wifiNetwork}
        icon={WifiIcon}
        value={form.ssid}
        onChange={(ssid) => void form.setSsid(ssid)}
        onSubmit={submit}
        hint={messages.deviceOnlySupports24GhzWifi}
        isVerbatim
      />
      <PasswordField
        label={messages.enterWifiPassword}
        value={form.password}
        onChange={(password) => form.setPassword(password)}
        onSubmit={submit}
      />
    </div>
  );
});
