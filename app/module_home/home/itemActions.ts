/*
 * Carries out what people do with the items of the home page: open, rename and remove them.
 * Renaming and removing ask first, work under withBusy and return its done, or false when the user
 * backs out. Opening returns nothing and leaves a failure in the usage records.
 */
import { randomUuid } from '../../base/randomUuid';
import { ApiException } from '../../cloud/CloudResponse';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showErrorToast } from '../../common/notice/toasts';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { withBusy } from '../../common/waiting/withBusy';
import { LONGEST_NAME, renameDevice } from '../../device/pages/renameDevice';
import { messages } from '../../l10n/messages';
import { usage } from '../../shell/usage';
import { connectToDevice } from '../connect/connectToDevice';
import { connectFirst } from './connectFirst';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';
import { removeItems } from './removeItems';

const AREA = 'module-home';

/** Opens the page of a light or a group. The search for others rests meanwhile: a radio can't do both well. */
export async function openItem(model: HomeModel, item: HomeItem): Promise<void> {
  // Only groups are turned away here; a single light that is offline still goes on to
  // connectToDevice.
  if (item.isGroup && !item.isOnline) {
    showErrorToast(messages.allGroupDevicesOffline);
    return;
  }
  // Both records share these details, so a failure can be matched to its attempt by connectionId,
  // a UUID without its hyphens.
  const attempt = {
    connectionId: randomUuid().replaceAll('-', ''),
    did: item.id,
    model: item.model.identifier,
  };
  usage.record('connect-to-device', attempt, AREA);
  model.stopScan();
  try {
    await connectToDevice(item.target);
  } catch (error) {
    // Anything can be thrown, and only an Error has a stack: a thrown string 'busy' is recorded as
    // "(busy, undefined)".
    const errorInfo = `(${error}, ${error instanceof Error ? error.stack : undefined})`;
    usage.record('connect-to-device-failed', { ...attempt, errorInfo }, AREA);
  } finally {
    // Runs after success and failure alike, but the home page may no longer be shown by then, and
    // the scan must not start for a page that nobody sees.
    if (model.isShown) model.startScan();
  }
}

/** Whether the user has gone through with it, here as in the next. */
export async function renameItem(model: HomeModel, item: HomeItem): Promise<boolean> {
  const name = await showTextDialog({
    title: messages.renameDevice,
    initialText: item.name,
    hint: messages.enter1To10Characters,
    maxLength: LONGEST_NAME,
    // The length counts UTF-16 units, so many emoji take two of the permitted characters.
    isValid: (text) => text !== '' && text.length <= LONGEST_NAME,
  });
  if (name === undefined || name === item.name) return false;
  const { target } = item;
  // A light must be connected before it can be renamed. A group's name is changed in its stored
  // record through the account, which needs no connection.
  if (target.kind === 'single' && !(await connectFirst(item))) return false;
  const rename = async () => {
    if (target.kind === 'single') return renameDevice(target.controller, name);
    const { groupRepository, account } = model.parts;
    const stored = groupRepository.find(target.group.uuid);
    if (stored) await account.saveGroup({ ...stored, name });
  };
  const { done } = await withBusy(rename, { text: messages.changingDeviceName });
  model.releaseRadioSoon();
  return done;
}

export async function removeSelected({ parts, selected, shownTab }: HomeModel): Promise<boolean> {
  // One light gets a question of its own, while groups are counted even when there is one: a
  // single group asks deleteSelectedGroups(1).
  const question = shownTab === 'groups' ? 'deleteSelectedGroups' : 'removeSelectedDevices';
  const isOneLight = shownTab === 'lights' && selected.length === 1;
  const isSure = await showConfirmDialog({
    title: isOneLight ? messages.removeThisDevice : messages[question](selected.length),
    confirmText: messages.remove,
    confirmColor: 'danger',
    dismissible: true,
  });
  // Anything but an explicit true counts as no, including a dialog that was dismissed.
  if (isSure !== true) return false;
  const { done } = await withBusy(() => removeItems(parts, selected), {
    text: messages.processing,
    failure: (error) => (error instanceof ApiException ? error.message : messages.didNotWork),
  });
  return done;
}
