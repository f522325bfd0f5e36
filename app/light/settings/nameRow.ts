import { HomeAccountService } from '../../cloud/HomeAccount';
import { EditIcon } from '../../common/icon/icons';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import type { Light } from '../Light';
import { askName } from './askName';
import { renameDevice } from './renameDevice';
import type { SettingsRow } from './SettingsRow';

export const nameRow: SettingsRow = {
  key: 'name',
  icon: EditIcon,
  title: 'deviceName',
  value: ({ name }) => name,
  open: (light) => void renameLight(light),
};

/** With the model, since people who look for a manual or for help are asked for it. */
export const nameAndModelRow: SettingsRow = {
  ...nameRow,
  explanation: ({ model }) => messages.modelOfDevice(model.name),
};

export async function renameLight({ name, controller, target }: Light): Promise<void> {
  if (!controller) return;
  await askName(messages.renameDevice, name, async (newName) => {
    const rename = async () => {
      await renameDevice(controller, newName);
      // A set is called as its leader is called, also by those who have never met the leader.
      if (target.kind !== 'group') return;
      const account = services.get(HomeAccountService);
      await account.changeGroup(target.group.uuid, () => ({ name: newName }));
    };
    const { done } = await withBusy(rename, {
      text: messages.changingDeviceName,
      success: messages.deviceRenamedSuccessfully,
    });
    return done;
  });
}
