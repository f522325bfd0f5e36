import { showErrorToast } from '../../common/notice/toasts';
import { within } from '../../device/link/waiting';
import { messages } from '../../l10n/firstMessages';
import { lightOf } from '../../light/lightOf';
import { logDebug } from '../../shell/log';
import { connectFirst, connectQuietly } from './connectFirst';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';

/** A light in the same network answers at once. */
const CONFIRM_MS = 3000;

/** What the user last chose for each light. */
const wantedPower = new WeakMap<HomeItem, boolean>();

/** Switches a light from its card. One that isn't connected yet may ask for its password first. */
export async function switchPower(model: HomeModel, item: HomeItem): Promise<void> {
  await model.radio.whileUsed(async () => {
    if (!(await connectFirst(model, item))) return;
    const isOn = !item.isLightOn;
    wantedPower.set(item, isOn);
    if (await tell(item, isOn)) await makeSure(item);
  });
}

const tell = ({ target }: HomeItem, isOn: boolean): Promise<boolean> =>
  lightOf(target).change((device) => device.turnOnOff(isOn));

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
    if (!(await item.whileBusy(() => connectQuietly(target)))) {
      showErrorToast(messages.deviceUnreachable(item.name));
      return;
    }
  }
  const wanted = wantedPower.get(item);
  if (wanted !== undefined && item.isLightOn !== wanted) await tell(item, wanted);
}
