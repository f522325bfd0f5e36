import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Centerpiece } from '../../common/page/Centerpiece';
import { Illustration } from '../../common/picture/Illustration';
import { messages } from '../../l10n/messages';
import { WifiFields, type WifiFieldsProps } from './WifiFields';
import styles from './WifiQuestion.module.css';

/** Asks which Wi-Fi a light is to join; that of the phone is suggested. */
export const WifiQuestion = observer(
  ({ form, onSubmit, children }: WifiFieldsProps & { children?: ReactNode }) => (
    <Centerpiece
      picture={<Illustration name="wifi" width={140} className={styles.picture} />}
      title={form.isForCurrent ? messages.configureToCurrentNetwork : messages.chooseWifi}
      isAtTop
    >
      <WifiFields form={form} onSubmit={onSubmit} />
      {children}
    </Centerpiece>
  ),
);
