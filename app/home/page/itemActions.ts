import { confirmLoss } from '../../common/dialog/confirmLoss';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showProgressOverlay } from '../../common/notice/showProgressOverlay';
import { showErrorToast, showInfoToast, showToast } from '../../common/notice/toasts';
import { withBusy } from '../../common/waiting/withBusy';
import { ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import { firstHeard } from '../../device/discovery/locateDevice';
import { leaderOf } from '../../device/session/DeviceTarget';
import { listText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import { connectLight } from '../../light/connect/connectLight';
import { tellOfRemoval } from '../../light/connect/tellOfRemoval';
import { LightHomeService } from '../../light/lightHome';
import { openDeviceHome } from '../../light/openDeviceHome';
import { askName } from '../../light/settings/askName';
import { isToldItsName, renameDevice } from '../../light/settings/renameDevice';
import { services } from '../../shell/services';
import { askMembers } from '../groups/askMembers';
import { GroupEditModel } from '../groups/GroupEditModel';
import { tellOfAbsent } from '../groups/memberCount';
import { connectFirst } from './connectFirst';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';
import { removeItems } from './removeItems';

/** How long the members of a group are looked for that had not been found. */
const ONCE_MORE_MS = 1500;

/**
 * Opens the page of a light or a group. Members of a group that weren't found are looked for once more, and the page
 * opens only if the user still wants it then. A single light is looked for in sight of the user: it may have got
 * power just now, or be slow to answer.
 */
export async function openItem(
  home: HomeModel,
  item: HomeItem,
  isMeant = () => true,
): Promise<void> {
  const { target, isGroup } = item;
  if (isGroup && item.isMissing && !item.isUpdating) {
    await lookOnceMore(home, item);
    if (!isMeant()) return;
  }
  const catalogue = services.get(ModelCatalogueService);
  const isKnown = item.devices.every(({ model }) => catalogue.findDeviceModel(model.identifier));
  if (isGroup && item.isMissing) showErrorToast(messages.allGroupDevicesOffline);
  else if (isGroup && !isKnown) showErrorToast(messages.deviceModelNotSupportedYet);
  // What there is no page for isn't worth waiting for.
  else if (!services.get(LightHomeService)(item.model)) openDeviceHome(target);
  else await home.withoutScan(() => connectLight(target, 'open'));
}

async function lookOnceMore({ parts }: HomeModel, { devices }: HomeItem): Promise<void> {
  const progress = showProgressOverlay();
  await firstHeard(parts.scanner, devices, { timeLimitMs: ONCE_MORE_MS });
  progress.dismiss();
}

/** False when it didn't work, here as in the next: the user may want to try again. */
export async function renameItem(home: HomeModel, item: HomeItem): Promise<boolean> {
  const title = item.isGroup ? messages.renameGroup : messages.renameDevice;
  const give = (name: string) =>
    home.radio.whileUsed(async () => {
      if (home.parts.account.wasRemovedElsewhere(item.id)) {
        await tellOfRemoval(item.name);
        return true;
      }
      // A set is called as its leader is called.
      const controller = leaderOf(item.target);
      const hasToHear = controller !== undefined && isToldItsName(controller);
      if (hasToHear && !(await connectFirst(home, item))) return false;
      const rename = async () => {
        if (controller) await renameDevice(controller, name);
        await home.parts.account.changeGroup(item.id, () => ({ name }));
      };
      const { done } = await withBusy(rename, { text: messages.changingDeviceName });
      return done;
    });
  return askName(title, item.name, give);
}

/** Lets the user say who belongs to a group. */
export async function editMembers({ parts }: HomeModel, { id }: HomeItem): Promise<boolean> {
  const save = async (edited: GroupEditModel, anyway: readonly string[]): Promise<boolean> => {
    if (edited.isGone) return (await confirmAnew()) !== true || save(edited.anew(), []);
    const { done } = await withBusy(() => edited.save(anyway), { text: messages.saving });
    if (!done) return false;
    tellOfAbsent(edited);
    const { staying } = edited;
    if (staying.length === 0) {
      // The card of a group doesn't show who belongs to it.
      if (edited.absent.length === 0) showToast(messages.saved, { position: 'bottom' });
      return true;
    }
    if (!(await confirmAway(edited, staying))) return true;
    const again = new GroupEditModel(parts, parts.groupRepository.find(id));
    again.choose(new Set([...edited.chosen].filter((code) => !staying.includes(code))));
    return save(again, staying);
  };
  const group = parts.groupRepository.find(id);
  if (!group) return false;
  const edited = new GroupEditModel(parts, group);
  if (!(await askMembers(edited))) return true;
  const { leaving } = edited;
  const away = leaving.filter(({ isMissing }) => isMissing).map(({ id }) => id);
  const isSure =
    leaving.length === 0 ||
    (await (away.length > 0 ? confirmAway(edited, away) : confirmLeaving(leaving)));
  return !isSure || save(edited, away);
}

const confirmLeaving = (leaving: readonly HomeItem[]) =>
  confirmLoss({
    content: messages.removeDeviceFromGroupConfirm(listText(leaving.map(({ name }) => name))),
    confirmText: messages.remove,
    dismissible: true,
  });

const confirmAnew = () =>
  showConfirmDialog({
    content: messages.groupDeletedElsewhere,
    confirmText: messages.createAgain,
    dismissible: true,
  });

/** Whether lights are to leave a group of the mesh that can't hear of it now. */
const confirmAway = (edited: GroupEditModel, codes: readonly string[]) =>
  confirmLoss({
    title: messages.offline,
    content: messages.leavesGroupLater(listText(codes.map((code) => edited.nameOf(code)))),
    confirmText: messages.remove,
    dismissible: true,
  });

export async function removeSelected({ parts, selected, shownTab }: HomeModel): Promise<boolean> {
  const areGroups = shownTab === 'groups';
  const question = areGroups ? 'deleteSelectedGroups' : 'removeSelectedDevices';
  const only = selected.length === 1 ? selected[0] : undefined;
  const isSure = await confirmLoss({
    title: only && !areGroups ? messages.removeThisDevice : messages[question](selected.length),
    // With its name, since the ticked light may not be the one that was meant.
    content: only?.name,
    confirmText: areGroups ? messages.delete : messages.remove,
    dismissible: true,
  });
  if (!isSure) return true;
  const outcome = await withBusy(({ signal }) => removeItems(parts, selected, signal), {
    success: messages.successful,
    // The cloud may take its time, and lights of a mesh are told one by one: the user hears later which have missed it.
    canGiveUp: 'waiting',
  });
  const { removed = [], members = [] } = outcome.done ? outcome.value : {};
  if (removed.length > 0) showInfoToast(messages.notToldToLeaveMesh(listText(removed)));
  else if (members.length > 0) showInfoToast(messages.changeNotReceived(listText(members)));
  return outcome.done;
}
