import { when } from 'mobx';
import { logDebug } from '../base/log';
import { pause, unlessAborted, within } from '../base/waiting';
import { DeviceGroupsService } from '../device/discovery/DeviceGroups';
import { DeviceManagerService } from '../device/discovery/DeviceManager';
import { DeviceScannerService } from '../device/discovery/DeviceScanner';
import { familyOf } from '../device/families/familyOf';
import { connect } from '../device/session/connect';
import { DeviceControllersService } from '../device/session/DeviceControllers';
import type { DeviceTarget } from '../device/session/DeviceTarget';
import { effectEditor, layoutEditor, newEffect } from '../editor/pages';
import { lightToOpen } from '../light/connect/rememberTarget';
import { setupBefore } from '../light/connect/setupBefore';
import type { Light } from '../light/Light';
import { LightHomeService } from '../light/lightHome';
import { lightOf } from '../light/lightOf';
import { openDeviceHome, prepareDeviceHome } from '../light/openDeviceHome';
import { placeOf } from '../light/placeOf';
import type { StoredLayout } from '../panel/library/LayoutLibrary';
import type { OpenWork } from '../panel/library/openWork';
import { HomeEntriesService } from '../shell/HomeEntries';
import { NavigatorService } from '../shell/Navigator';
import { curtain } from '../shell/pages/curtain';
import { comesBack, placeBefore, workBefore } from '../shell/pages/placeBefore';
import { services } from '../shell/services';
import { usage } from '../shell/usage';
import { GroupRepositoryService } from '../store/GroupRepository';

/** How long the launch screen waits until the light is heard. If it is away, people needn't see the home page late. */
const SEARCH_MS = 500;
const CONNECT_MS = 3000;
/** In the network, lights answer by then. Over the radio it takes a while, which people spend on the light's page. */
const SOON_MS = 300;

/**
 * People who open the app mostly want the light of last time. This connects that light while the launch screen still
 * shows. Gives a function that opens the light's page above the home page, or nothing when people are better left at
 * home: the light is away, or they were on another page when the app was loaded anew. People who were drawing, laying
 * out a panel or setting up a light go on with that.
 */
export async function connectLastLight(
  before = placeBefore,
  kept = workBefore,
): Promise<(() => void) | undefined> {
  const setup = setupBefore(kept);
  const work = kept === undefined || setup ? undefined : await readWork(kept);
  const code = (setup ?? work)?.code ?? lightToOpen();
  const hasErrand = services.get(HomeEntriesService).some((entry) => entry.hasErrand?.());
  if (hasErrand) return undefined;
  const openGroup = comesBack && before !== undefined && groupAt(before);
  if (openGroup) return openGroup;
  const device = services
    .get(DeviceManagerService)
    .stored()
    .find((each) => each.code === code);
  if (!device) return undefined;
  const home = services.get(LightHomeService)(device.model);
  const controller = services.get(DeviceControllersService).of(device);
  const target: DeviceTarget = { kind: 'single', controller };
  const isWhereTheyWere =
    home !== undefined && before === placeOf({ ...home, properties: { light: lightOf(target) } });
  const opensByItself =
    (comesBack || device.model.features.includes('supportAutoConnect')) &&
    (before === undefined || isWhereTheyWere);
  if (!setup && !work && !opensByItself) return undefined;

  prepareDeviceHome(target);
  // A tap on the launch screen means that somebody doesn't want to wait for this light.
  const waiting = new AbortController();
  const giveUp = () => waiting.abort();
  const timer = setTimeout(giveUp, CONNECT_MS);
  const open = () => openAsBefore(target, { work, isNew: setup !== undefined });
  addEventListener('pointerdown', giveUp);
  try {
    const scan = services.get(DeviceScannerService).startScan('lastLight');
    const found = when(() => device.isOnline);
    await within(SEARCH_MS, found).finally(() => {
      found.cancel();
      scan.stop();
    });
    const connecting = connect(target, {}, waiting.signal);
    const isLate = pause(SOON_MS).then(() => !device.answersOver('lan'));
    if (await Promise.race([connecting.then(() => false), isLate])) {
      // The light is there. Its page shows it as it was last until it answers, however long the code for that takes.
      clearTimeout(timer);
      const code = import('../light/connect/arriveAt');
      const { arriveAt } = await unlessAborted(waiting.signal, code);
      return () => arriveAt(target, connecting, waiting, open);
    }
    const { password } = await connecting;
    if (password !== undefined) return undefined;
  } catch (error) {
    logDebug('connectLastLight', error);
    return undefined;
  } finally {
    clearTimeout(timer);
    removeEventListener('pointerdown', giveUp);
  }
  return open;
}

/** The members of a group answer one after the other, which people watch on its page. */
function groupAt(place: string): (() => void) | undefined {
  const isThere = ({ uuid }: { uuid: string }) => place.endsWith(` ${uuid}`);
  if (!services.get(GroupRepositoryService).groups.some(isThere)) return undefined;
  const find = () => services.get(DeviceGroupsService).stored.find(isThere);
  const open = async () => {
    // Groups of the mesh are known a moment later.
    await when(() => find() !== undefined, { timeout: CONNECT_MS });
    const group = find();
    if (!group) return;
    const target: DeviceTarget = { kind: 'group', group };
    const { connectLight } = await import('../light/connect/connectLight');
    const whenConnected = () => openDeviceHome(target, { isReturn: true });
    await connectLight(target, 'open', { whenConnected });
  };
  return () => void open().catch((error) => logDebug('connectLastLight', error));
}

/** The light's page, and above it what somebody was making when the app was loaded anew. */
function openAsBefore(
  target: DeviceTarget & { kind: 'single' },
  { work, isNew }: { work: OpenWork | undefined; isNew: boolean },
): void {
  // At home, people are asked whether to finish an update. Its page would go on with that at once.
  if (target.controller.device.needsFirmware) return;
  // The launch screen lies over it: nobody would see it move.
  const lower = curtain.raise(false);
  openDeviceHome(target, { isNew });
  const navigator = services.get(NavigatorService);
  const { code, name, model } = target.controller.device;
  if (work && navigator.currentPath === services.get(LightHomeService)(model)?.path) {
    goOn(work, lightOf(target));
  }
  lower();
  if (work) return;
  const details = {
    did: code,
    model: model.identifier,
    homeUri: model.homeUri,
    deviceName: name,
  };
  usage.record('nav-to-auto-connect-home', details, 'module-home');
}

function goOn({ layout, document, isAmongOthers = false }: OpenWork, light: Light): void {
  const navigator = services.get(NavigatorService);
  const isResumed = true;
  if (document) {
    // Only panels that came in one piece have drawings on their own page.
    const isBegunThere = familyOf(light.model).drawings === 'whole' && !isAmongOthers;
    if (!isBegunThere) void navigator.open(newEffect, { light });
    void navigator.open(effectEditor, { light, layout, document, isAmongOthers, isResumed });
    return;
  }
  let give: (layout: Promise<StoredLayout | undefined>) => void = () => undefined;
  const layoutToCome = new Promise<StoredLayout | undefined>((resolve) => {
    give = resolve;
  });
  void navigator.open(newEffect, { light, layoutToCome });
  const saved = navigator.open(layoutEditor, { light, layout, isAmongOthers, isResumed });
  if (!isAmongOthers) give(saved);
}

async function readWork(kept: string) {
  try {
    return (await import('../panel/library/openWork')).readOpenWork(kept);
  } catch (error) {
    logDebug('connectLastLight', error);
    return undefined;
  }
}
