import { runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import { showErrorToast, showInfoToast } from '../../common/notice/toasts';
import { isOfMesh } from '../../device/catalogue/DeviceModel';
import { ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import { DeviceConnectionException } from '../../device/command/DeviceExceptions';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { searchForDevices } from '../../device/discovery/searchForDevices';
import type { Device } from '../../device/records/Device';
import { type ConnectTargetOptions, connect } from '../../device/session/connect';
import type { SessionStart } from '../../device/session/DeviceController';
import { type DeviceTarget, leaderOf, listenersOf } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { isCutOff } from '../../shell/platform';
import { services } from '../../shell/services';
import { MeshService } from '../mesh/meshService';
import { openDeviceHome, prepareDeviceHome } from '../openDeviceHome';
import { firmware } from '../pages';
import { recordNavigation } from '../recordNavigation';
import { whatBlocks } from '../search/scanHelp';
import { askPassword } from './askPassword';
import { offerHelp } from './offerHelp';
import { onSignedOut } from './onSignedOut';
import { type ConnectPurpose, recordConnecting } from './recordConnecting';
import { rememberTarget } from './rememberTarget';
import { showArrival } from './showArrival';
import { showConnecting } from './showConnecting';
import { shownTarget } from './shownTarget';
import { withHost } from './withHost';

const SEARCH_MS = 7000;

export interface ConnectLightOptions {
  /** Sends the user elsewhere than to the page of the light. */
  whenConnected?: ((isAsNew: boolean) => void) | undefined;
  /** Shows that it takes a while, and lets the user give up; a dialog does, unless told otherwise. */
  showWaiting?: typeof showConnecting;
  /** An attempt to connect that is under way already, and spares a first one here. */
  attempt?: Promise<SessionStart> | undefined;
}

/**
 * Connects what the user has tapped. Users can watch that and give up. They are asked for the password, and told what
 * is in the way. Gives whether the light is connected, and never rejects.
 */
export async function connectLight(
  target: DeviceTarget,
  purpose: ConnectPurpose,
  {
    whenConnected = (isAsNew) => openPage(target, purpose, isAsNew),
    showWaiting = purpose === 'open' ? showArrival : showConnecting,
    attempt,
  }: ConnectLightOptions = {},
): Promise<boolean> {
  const { model } = shownTarget(target);
  const isNew = purpose === 'add';
  if (isNew && !services.get(ModelCatalogueService).findDeviceModel(model.identifier)) {
    showErrorToast(messages.deviceModelNotSupportedYet);
    return false;
  }
  const controller = leaderOf(target);
  if (controller?.device.isReserved) {
    void services.get(NavigatorService).open(firmware, { controller });
    return false;
  }
  if (isNew && controller) {
    runInAction(() => {
      controller.device.hasLeftHome = false;
    });
  }
  if (purpose !== 'use') prepareDeviceHome(target);
  const isConnected = await recordConnecting(purpose, target, async () => {
    const got = await connectPatiently(target, purpose, showWaiting, attempt);
    if (!got) return false;
    rememberTarget(target, isNew);
    // A user who has taken the password away at the light itself sets the light up as a new owner would.
    whenConnected(isNew || got === 'takenAway');
    return true;
  });
  if (isOfMesh(model) && target.kind === 'single') {
    const { device } = target.controller;
    const next = isConnected ? lookAfterRemote(device) : isNew && letGo(device);
    if (next) next.catch((error) => logWarn('connectLight', error));
  }
  return isConnected;
}

/** Nobody else could use a light that had joined the mesh by the time when its user gave up. */
async function letGo(device: Device): Promise<void> {
  const mesh = await services.get(MeshService)();
  if (!(await mesh.letGo(device))) showInfoToast(messages.notToldToLeaveMesh(device.name));
}

async function lookAfterRemote(device: Device): Promise<void> {
  const { offerRemote } = await import('./offerRemote');
  await offerRemote(device, (remote) => connectLight(remote, 'open'));
}

/** Tries for as long as the user wants to. Undefined when they give up what could be had. */
async function connectPatiently(
  target: DeviceTarget,
  purpose: ConnectPurpose,
  showWaiting: typeof showConnecting,
  attempt?: Promise<SessionStart>,
): Promise<'known' | 'takenAway' | undefined> {
  const options = { isOneEnough: purpose === 'open', isNew: purpose === 'add' };
  // Members of other groups have no password to ask for.
  const holder = leaderOf(target);
  // Over a link that asks for the password, an open light means that the user has given it before.
  let isUnlocked =
    holder?.device.link === 'ready' && holder.device.linkFacts?.tellsPassword === true;
  let passed: 'known' | 'takenAway' | undefined = 'known';
  for (let running = attempt; ; running = undefined) {
    try {
      const started = await (running ??
        connectWatched(target, { ...options, isUnlocked }, showWaiting));
      if (!started) return undefined;
      const { password } = started;
      if (password === undefined) return passed;
      passed = holder && (await askPassword(holder, password));
      isUnlocked = passed !== undefined;
      if (isUnlocked) continue;
      await holder?.disconnect();
      return undefined;
    } catch (error) {
      // Another page waited for the same connection, and its user gave up: this one goes on.
      if (error instanceof DOMException && error.name === 'AbortError') continue;
      logWarn('connectLight', `error = ${error}`);
      // The host is away, which is no fault of the light: so nothing is said of it, and the attempt begins anew.
      if (isCutOff()) continue;
      // The light may be heard again while the user still reads what is in the way.
      const scan = services.get(DeviceScannerService).startScan('connectLight');
      const goesOn = await offerHelp(error, target);
      scan.stop();
      if (!goesOn) throw error;
    }
  }
}

/** A light that has gone is looked for first. Gives nothing when the user gives up. */
async function connectWatched(
  target: DeviceTarget,
  options: ConnectTargetOptions,
  showWaiting: typeof showConnecting,
): Promise<SessionStart | undefined> {
  const givingUp = new AbortController();
  const { signal } = givingUp;
  const giveUp = () => givingUp.abort();
  const waiting = showWaiting(target, giveUp);
  const stopFollowing = onSignedOut(giveUp);
  const findAndConnect = async () => {
    const devices = listenersOf(target).map(({ device }) => device);
    if (!devices.some(({ isOnline }) => isOnline)) {
      const isBlocked = whatBlocks(services.get(DeviceScannerService), devices);
      if (isBlocked) throw new DeviceConnectionException('The phone can’t look for it');
      await searchForDevices(devices, SEARCH_MS, signal);
    }
    return await connect(target, options, signal);
  };
  try {
    return await withHost(isCutOff, findAndConnect, signal);
  } catch (error) {
    if (signal.aborted) return undefined;
    throw error;
  } finally {
    stopFollowing();
    waiting.close();
  }
}

function openPage(target: DeviceTarget, purpose: ConnectPurpose, isNew: boolean): void {
  if (purpose === 'use') return;
  openDeviceHome(target, { isNew });
  recordNavigation(target, 'module-common');
}
