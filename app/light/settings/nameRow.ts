import { EditIcon } from '../../common/icon/icons';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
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

async function renameLight({ name, controller }: Light): Promise<void> {
  const newName = await askName(messages.renameDevice, name);
  if (newName === undefined || !controller) return;
  await withBusy(() => renameDevice(controller, newName), {
    text: messages.changingDeviceName,
    success: messages.deviceRenamedSuccessfully,
  });
}
