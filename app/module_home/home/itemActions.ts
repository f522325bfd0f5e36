import { randomUuid } from '../../base/randomUuid';
import { ApiException } from '../../cloud/CloudResponse';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showErrorToast } from '../../common/notice/toasts';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { withBusy } from '../../common/waiting/withBusy';
import { LONGEST_NAME, renameDevice } from '../../device/pages/renameDevice';
import type { DeviceController } from '../../device/session/DeviceController';
import { switchLight } from '../../device/session/switchLight';
import { within } from '../../device/session/waiting';
import { messages } from '../../l10n/messages';
import { logDebug } from '../../shell/log';
import { usage } from '../../shell/usage';
import { connectToDevice } from '../connect/connectToDevice';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';
import { removeItems } from './removeItems';

const AREA = 'module-home';

/** A light in the same network answers at once. */
const CONFIRM_MS = 3000;

/** Opens the page of a light or a group. The search for others rests meanwhile: a radio can't do both well. */
export async function openItem(model: HomeModel, item: HomeItem): Promise<void> {
  if (item.isGroup && !item.isOnline) {
    showErrorToast(messages.allGroupDevicesOffline);
    return;
  }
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
    const errorInfo = `(${error}, ${error instanceof Error ? error.stack : undefined})`;
    usage.record('connect-to-device-failed', { ...attempt, errorInfo }, AREA);
  } finally {
    if (model.isShown) model.startScan();
  }
}

/** What the user last chose for each light. */
const wantedPower = new WeakMap<HomeItem, boolean>();

/** Switches a light from its card. One that isn't connected yet may ask for its password first. */
export async function switchPower(model: HomeModel, item: HomeItem): Promise<void> {
  if (!(await connectFirst(item))) return;
  const isOn = !item.isLightOn;
  wantedPower.set(item, isOn);
  if (await switchLight(item.target, isOn)) await makeSure(item);
  model.releaseRadioSoon();
}

/** On the local network a command can get lost, or the light has left it, and nobody is told. */
async function makeSure(item: HomeItem): Promise<void> {
  const { target } = item;
  if (target.kind === 'group' || target.controller.device.linkKind !== 'lan') return;
  const { controller } = target;
  try {
    await within(CONFIRM_MS, controller.readConfiguration());
  } catch (error) {
    logDebug('switchPower', `${item.name} doesn't confirm: ${error}`);
    await controller.disconnect();
    if (!(await item.whileBusy(() => connectQuietly(controller)))) {
      showErrorToast(messages.deviceUnreachable(item.name));
      return;
    }
  }
  const wanted = wantedPower.get(item);
  if (wanted !== undefined && item.isLightOn !== wanted) await switchLight(target, wanted);
}

/** Whether the user has gone through with it, here as in the next. */
export async function renameItem(model: HomeModel, item: HomeItem): Promise<boolean> {
  const name = await showTextDialog({
    title: messages.renameDevice,
    initialText: item.name,
    hint: messages.enter1To10Characters,
    maxLength: LONGEST_NAME,
    isValid: (text) => text !== '' && text.length <= LONGEST_NAME,
  });
  if (name === undefined || name === item.name) return false;
  const { target } = item;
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
  const question = shownTab === 'groups' ? 'deleteSelectedGroups' : 'removeSelectedDevices';
  const isOneLight = shownTab === 'lights' && selected.length === 1;
  const isSure = await showConfirmDialog({
    title: isOneLight ? messages.removeThisDevice : messages[question](selected.length),
    confirmText: messages.remove,
    confirmColor: 'danger',
    dismissible: true,
  });
  if (isSure !== true) return false;
  const { done } = await withBusy(() => removeItems(parts, selected), {
    text: messages.processing,
    failure: (error) => (error instanceof ApiException ? error.message : messages.didNotWork),
  });
  return done;
}

/** False when the user gives up, or has been told why the light can't be had. */
async function connectFirst(item: HomeItem): Promise<boolean> {
  const { target, devices } = item;
  if (devices.some(({ link }) => link === 'ready')) return true;
  if (target.kind === 'single' && (await item.whileBusy(() => connectQuietly(target.controller)))) {
    return true;
  }
  return connectToDevice(target, { whenConnected: () => undefined }).catch(() => false);
}

/** Mostly that is all it takes, and nobody needs to be asked or told anything. */
async function connectQuietly(controller: DeviceController): Promise<boolean> {
  try {
    const started = await controller.start({ retries: 0 }).result;
    return !started.cancelled && started.value.password === undefined;
  } catch (error) {
    logDebug('connectQuietly', `${controller.device.name}: ${error}`);
    return false;
  }
}
