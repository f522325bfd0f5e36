/*
 * Turns the stored devices and groups into targets, settles on one of them, and connects it. The
 * steps depend on their order: the lists have to be loaded and the home page current before the
 * targets are read, and the address is read before it is reset. The debugger page itself opens in
 * the callback that runs once the light is connected, not right after the choice.
 */
import { when } from 'mobx';
import { showChoiceSheet } from '../common/sheet/showChoiceSheet';
import { DeviceGroupsService } from '../device/discovery/DeviceGroups';
import { DeviceManagerService } from '../device/discovery/DeviceManager';
import { DeviceControllersService } from '../device/session/DeviceControllers';
import type { DeviceTarget } from '../device/session/DeviceTarget';
import { connectLight } from '../light/connect/connectLight';
import { shownTarget } from '../light/connect/shownTarget';
import { lightOf } from '../light/lightOf';
import { deviceDebugger } from '../modules/testPanel/pages';
import { NavigatorService } from '../shell/Navigator';
import { homePage } from '../shell/pages/page';
import { services } from '../shell/services';
import { StoredListsService } from '../store/StoredLists';

/**
 * Opens the test page for people who have typed its address: above the home page, for the light that is named there
 * or chosen now.
 */
export async function openDebugger(): Promise<void> {
  const navigator = services.get(NavigatorService);
  await services.get(StoredListsService).ensureLoaded();
  await when(() => navigator.currentPath === homePage.path);
  const targets = allTargets();
  // Read before the address is replaced below, which cuts the query off. Without the parameter
  // this is null.
  const named = new URLSearchParams(location.search).get('device');
  // When the app is loaded anew later, it opens as it does for everybody.
  history.replaceState(history.state, '', '/');
  // The sheet comes only when no target has the named id, so a name that fits nothing still leads
  // to a choice.
  const target = targets.find((each) => shownTarget(each).id === named) ?? (await choose(targets));
  // Undefined when there are no targets, or when the sheet ends without a choice.
  if (!target) return;
  const open = () => void navigator.open(deviceDebugger, { light: lightOf(target) });
  await connectLight(target, 'use', { whenConnected: open });
}

/**
 * Single devices come before groups, so the sheet starts on a device whenever there is one.
 */
function allTargets(): DeviceTarget[] {
  const controllers = services.get(DeviceControllersService);
  return [
    ...services
      .get(DeviceManagerService)
      .stored()
      .map((device) => ({ kind: 'single' as const, controller: controllers.of(device) })),
    ...services.get(DeviceGroupsService).stored.map((group) => ({ kind: 'group' as const, group })),
  ];
}

async function choose(targets: readonly DeviceTarget[]): Promise<DeviceTarget | undefined> {
  const [first] = targets;
  if (!first) return undefined;
  return showChoiceSheet({
    title: deviceDebugger.path,
    value: first,
    options: targets.map((value) => ({ value, label: lightOf(value).name })),
  });
}
