/*
 * Offers what can be done about a controller's password: turn it on, change it or turn it off, and
 * also reset the whole controller. The password that the opener knows is kept as state, and
 * undefined means that there is none, which decides the tiles shown. Both actions update that
 * state when they have worked, so the tiles follow without the page being opened anew.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { confirmLoss } from '../../common/dialog/confirmLoss';
import { EditIcon, LockedIcon, PasswordIcon, ResetIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { type managePassword, newDevicePassword, resetController } from '../pages';
import { changePassword } from './changePassword';

export const ManagePasswordPage = observer(
  ({ controller, password: known }: PropertiesOf<typeof managePassword>) => {
    // Only as long as the page is open.
    const [password, setPassword] = useState(known);

    async function choose(): Promise<void> {
      // The same page serves two cases: with `current` it changes a password, without it it sets
      // up the first one. The spread leaves the key out altogether when there is no password.
      const chosen = await services.get(NavigatorService).open(newDevicePassword, {
        controller,
        ...(password !== undefined && { current: password }),
      });
      // Undefined means that no new password was taken, because people left or it failed. Storing
      // it would make the page offer to turn on a password that still exists.
      if (chosen !== undefined) setPassword(chosen);
    }

    // The old password comes in as an argument because the tile for this exists just where one is
    // known; it is what allows the reset.
    async function remove(current: string): Promise<void> {
      const isSure = await confirmLoss({
        title: messages.turnOffPassword,
        content: messages.turnOffPasswordWarning,
        dismissible: true,
        confirmText: messages.ok,
      });
      if (!isSure) return;
      const { done } = await withBusy(() =>
        changePassword(controller, undefined, (device) => device.resetAuth({ password: current })),
      );
      // After a failure the state keeps the password, so that turning it off or changing it can be
      // tried again with it.
      if (done) setPassword(undefined);
    }

    return (
      <PageFrame title={messages.devicePassword}>
        <SettingsCard>
          {password === undefined ? (
            <SettingsTile
              icon={LockedIcon}
              title={messages.turnOnPassword}
              onPress={() => void choose()}
            />
          ) : (
            <>
              <SettingsTile
                icon={PasswordIcon}
                title={messages.turnOffPassword}
                isDanger
                onPress={() => void remove(password)}
              />
              <SettingsTile
                icon={EditIcon}
                title={messages.changeDevicePassword}
                onPress={() => void choose()}
              />
            </>
          )}
        </SettingsCard>
        <SettingsCard>
          <SettingsTile
            icon={ResetIcon}
            title={
              controller.device.config.compoundDevice ? messages.resetCar : messages.resetDevice
            }
            isDanger
            onPress={() =>
              void services.get(NavigatorService).open(resetController, { controller })
            }
          />
        </SettingsCard>
      </PageFrame>
    );
  },
);
