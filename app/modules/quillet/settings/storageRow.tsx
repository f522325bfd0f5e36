/*
 * Shows how much room a light's memory card has and formats the card when the row is pressed. The
 * row holds the card's numbers in one Fetched, which its text reads and which format loads again
 * afterwards. Formatting goes through a delayed confirmation, then the device's operation, then a
 * reload of both the numbers and the light's library, since the scenes are on the card.
 */
import { observer } from 'mobx-react-lite';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { StorageIcon } from '../../../common/icon/icons';
import { showToast } from '../../../common/notice/toasts';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { Fetched } from '../../../common/state/Fetched';
import { withBusy } from '../../../common/waiting/withBusy';
import type { DeviceStorageInfo } from '../../../device/operations/DeviceOperations';
import { storageInfoText } from '../../../device/records/recordTexts';
import type { DeviceController } from '../../../device/session/DeviceController';
import { logAnswer } from '../../../device/session/logReport';
import { appLocale } from '../../../l10n/appLocale';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import type { SettingsRow } from '../../../light/settings/SettingsRow';
import { useModel } from '../../../shell/pages/useModel';
import { libraryOf } from '../library/NodeLibrary';

/** All scenes go with it: long enough to read that. */
const CONFIRM_DELAY_MS = 3000;

/** The memory card that the scenes are on. */
export const storageRow: SettingsRow = {
  key: 'storage',
  content: observer(({ light: { controller } }: { light: Light }) => {
    // Without a controller there is nobody to ask, so no Fetched is made and the row stays away.
    const storage = useModel(() => controller && new Fetched(() => readStorage(controller)));
    if (!controller || !storage) return null;
    return (
      <SettingsTile
        icon={StorageIcon}
        title={messages.storage}
        trailing={storage.value && storageText(storage.value)}
        onPress={() => void format(controller, storage)}
      />
    );
  }),
};

/**
 * The answer is logged here, so each load leaves a trace, the one after formatting included.
 */
async function readStorage({ device, operations }: DeviceController): Promise<DeviceStorageInfo> {
  const storage = await operations.getStorageInfo();
  logAnswer(device, () => storageInfoText(storage));
  return storage;
}

/**
 * Two decimals are kept even for whole numbers, in the way the app's language writes them.
 */
const amount = (mb: number) =>
  new Intl.NumberFormat(appLocale.tag, {
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
  }).format(mb);

/**
 * The device counts in kilobytes. In English, 1000000 in total is 976.56 MB and is rounded up to
 * 977.00, while 500000 available is shown as it is, 488.28.
 */
const storageText = ({ kbsOfTotalCapacity, kbsOfAvailableCapacity }: DeviceStorageInfo) =>
  messages.storageMbAvailable({
    free: amount(kbsOfAvailableCapacity / 1024),
    total: amount(Math.ceil(kbsOfTotalCapacity / 1024)),
  });

async function format(
  controller: DeviceController,
  storage: Fetched<DeviceStorageInfo>,
): Promise<void> {
  const isSure = await confirmLoss({
    title: messages.formattingMicroSdCard,
    content: messages.formatSdCardEraseWarning,
    confirmText: messages.formatCard,
    confirmDelay: CONFIRM_DELAY_MS,
  });
  // Nothing has been sent to the device up to here.
  if (!isSure) return;
  const { done } = await withBusy(() => controller.operations.formattingDisk(), {
    text: messages.formattingProgress,
    failure: messages.failedToFormatSdCard,
  });
  // Also after a failure: nobody knows how far it has come.
  await Promise.all([storage.load(), libraryOf(controller).load()]);
  // Both reloads are awaited first, so the row already has the new numbers when success is told.
  if (done) showToast(messages.successful, { position: 'bottom' });
}
