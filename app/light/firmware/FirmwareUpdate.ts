import { makeObservable, observable, runInAction, when } from 'mobx';
import { logDebug, logInfo, logWarn } from '../../base/log';
import { pause } from '../../base/waiting';
import type { FirmwareApi } from '../../cloud/FirmwareApi';
import type { FirmwareUpdateInfo, FirmwareVersionInfo } from '../../cloud/firmwareRecords';
import type { DeviceScanner } from '../../device/discovery/DeviceScanner';
import type { TransferProgress } from '../../device/link/pieces';
import { radioLoaderOf } from '../../device/loaders';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import { type FirmwareImage, sendFirmwareImage } from '../../device/session/sendFirmwareImage';
import { messages } from '../../l10n/messages';
import type { FirmwareJob, FirmwareWriter } from '../../platform/FirmwareWriter';
import type { OtherPhones } from '../../platform/OtherPhones';
import type { PhoneInfo } from '../../platform/PhoneInfo';
import { checkFirmware } from './checkFirmware';
import {
  FirmwareProblem,
  type FirmwareProblemKind,
  mayHaveBegun,
  orProblem,
} from './FirmwareProblem';
import { failureLines, wordsOf } from './failureLines';
import { fetchImage, type ImageSources } from './fetchImage';
import { installable } from './installable';
import { installedFirmware, moduleOf } from './installedFirmware';
import { isAtLeast, isVersion } from './isVersion';
import { keepOffer } from './keepOffer';
import { type AfterwardsOptions, type LightAfterwards, lookAfterwards } from './lookAfterwards';
import { mcuTypeOf, mcuTypesOf } from './mcuTypeOf';
import { problemHelp } from './problemHelp';
import { recordUpdate } from './recordUpdate';
import { unfinishedUpdates } from './unfinishedUpdates';
import { radioIdOf, type UpdateWay, updateByCloud, wayTo, writeByRadio } from './ways';

/** People who help users find all of an update by this word. */
const TAG = 'fw update';

/** What an update goes through, each with its share of the whole in percent. */
const shares = {
  download: [0, 20],
  verify: [20, 25],
  decrypt: [25, 30],
  prepare: [30, 40],
  write: [40, 99],
  done: [100, 100],
} as const;

export type OtaStage = keyof typeof shares;

const SEARCH_MS = 10_000;
/** The light itself gives up an image that doesn't go on. */
const LIGHT_GIVES_UP_MS = 10_000;
const NETWORK_ATTEMPTS = 3;

type Observed = 'state' | 'stage' | 'progress' | 'isAway' | 'problem' | 'light';

export interface UpdateParts extends ImageSources {
  api: FirmwareApi;
  writer: FirmwareWriter;
  scanner: DeviceScanner;
  phone: PhoneInfo;
  otherPhones?: OtherPhones | undefined;
}

export interface UpdateWish {
  /** What the cloud has offered; without it, the cloud is asked. */
  updates?: FirmwareUpdateInfo | undefined;
  /** The newest there is, even in the place of the same one: the light has none that works. */
  isForced?: boolean | undefined;
  /** The host is writing already, since before the app was opened. */
  isUnderWay?: boolean | undefined;
}

/** People who help users look for the processor that gets the update, which may be that of the module. */
const updatedType = ({ updates }: UpdateWish, device: Device, mcuType: number): number =>
  updates && !updates.mcu ? (moduleOf(device)?.mcuType ?? mcuType) : mcuType;

interface FetchedFirmware {
  firmware: FirmwareVersionInfo;
  image: Uint8Array;
}

/** Gives a light new firmware, whichever way the light takes it, and sees to it that the light works afterwards. */
export class FirmwareUpdate {
  readonly controller: DeviceController;
  state: 'processing' | 'done' | 'error' = 'processing';
  stage: OtaStage = 'download';
  /** Of the whole, in percent. It never goes back. */
  progress = 0;
  /** The light doesn't answer at the moment, and is waited for. */
  isAway = false;
  problem: FirmwareProblemKind | undefined = undefined;
  /** Known after a problem. */
  light: LightAfterwards | undefined = undefined;
  readonly #parts: UpdateParts;
  #running: Promise<void> | undefined;
  #failureLine: (words: string) => string = failureLines.unbegun;
  /** For a light that got everything and wasn't back in time: tells whether it is back now. */
  #lookAgain: (() => Promise<boolean>) | undefined;

  constructor(controller: DeviceController, parts: UpdateParts) {
    this.controller = controller;
    this.#parts = parts;
    makeObservable(this, {
      state: observable,
      stage: observable,
      progress: observable,
      isAway: observable,
      problem: observable,
      light: observable,
    });
  }

  /** Begins the update. While it runs, further calls join it. */
  run(wish: UpdateWish): Promise<void> {
    this.#running ??= this.#run(wish).finally(() => {
      this.#running = undefined;
    });
    return this.#running;
  }

  async #run(first: UpdateWish): Promise<void> {
    const { device } = this.controller;
    // The host has given up the update, and the user has seen that and tries again: so it begins anew.
    const isOver = first.isUnderWay && this.problem !== undefined;
    const wish = isOver ? { isForced: true } : first;
    const { isForced = false } = wish;
    const lookAgain = this.#lookAgain;
    this.#lookAgain = undefined;
    this.#set({ state: 'processing', stage: 'download', problem: undefined });
    if (!lookAgain) this.#set({ progress: 0 });
    this.#failureLine = failureLines.unbegun;
    logDebug(TAG, `of ${device.code}`);
    await this.#meetLoader();
    const mcuTypes = mcuTypesOf(device);
    const mcuType = updatedType(wish, device, mcuTypes[0]);
    const tellEnd = recordUpdate(device, { mcuType, isForced }, this.#parts.phone);
    let failure: unknown;
    try {
      if (!(await lookAgain?.())) {
        this.#set({ progress: 0 });
        await this.#updateAny(wish, mcuTypes);
      }
      unfinishedUpdates.forget(device.code);
      keepOffer(device, undefined);
      this.#report('done', 100);
      this.#set({ state: 'done', light: 'updated' });
    } catch (error) {
      logWarn(TAG, this.#failureLine(wordsOf(error)));
      failure = error;
      const problem = error instanceof FirmwareProblem ? error.kind : 'brokenOff';
      this.#set({ state: 'error', problem, isAway: false });
      // The light is as it was, and is offered its firmware as before.
      if (this.light === 'works') unfinishedUpdates.forget(device.code);
    }
    const { progress, problem, state } = this;
    const log = problem ? problemHelp(problem).title : messages.updating;
    tellEnd({ isDone: state === 'done', progress, log, error: failure });
  }

  /** Older loaders don't tell everyone their type, but a phone that connects learns it. */
  async #meetLoader(): Promise<void> {
    const { device } = this.controller;
    if (!device.needsFirmware || device.isConnected || device.status?.mcuType !== undefined) return;
    await this.controller
      .connect({ opensOnly: true, retries: 0 })
      .catch((error) => logDebug(TAG, `the loader was not met: ${error}`));
  }

  /** As long as a loader that is there takes nothing, its processor may be of another type. */
  async #updateAny(wish: UpdateWish, [mcuType, ...others]: readonly [number, ...number[]]) {
    try {
      await this.#update(wish, mcuType);
    } catch (error) {
      const hasBegun = error instanceof FirmwareProblem && mayHaveBegun.has(error.kind);
      const isLocked = hasBegun && this.light === 'waits' && this.stage !== 'write';
      const [next, ...rest] = others;
      if (!isLocked || next === undefined) throw error;
      logDebug(TAG, `its processor is not of type ${mcuType}`);
      await this.#updateAny({ ...wish, isUnderWay: false }, [next, ...rest]);
    }
  }

  async #update(wish: UpdateWish, mcuType: number): Promise<void> {
    const { device } = this.controller;
    logInfo(TAG, `mcu: ${updatedType(wish, device, mcuType)}`);
    const begun = wish.isUnderWay ? unfinishedUpdates.of(device.code) : undefined;
    this.#set({ light: begun || device.needsFirmware ? 'waits' : 'works' });
    const chosen = begun
      ? { firmware: begun.firmware, isOfModule: false }
      : await this.#choose(wish, mcuType);
    const { isOfModule } = chosen;
    let { firmware } = chosen;
    let isWritten = false;
    const toldVersion = () =>
      isOfModule ? moduleOf(device)?.versionCode : installedFirmware(device).versionCode;
    const isWanted = begun ? isAtLeast : isVersion;
    const isToldNew = () => isWanted(toldVersion() ?? 0, firmware.versionCode);
    // A light that works and gets the same firmware once more tells the same version before and after.
    const isAnew = this.light === 'works' && isToldNew();
    const isNew = () => (isAnew || toldVersion() === undefined ? isWritten : isToldNew());

    const way = begun ? 'radio' : await this.#findWay(mcuType);
    logInfo(TAG, `mcuType = ${updatedType(wish, device, mcuType)}, updater = ${way}`);
    // The cloud tells only of the processor how it goes.
    if (isOfModule && way === 'cloud') throw new FirmwareProblem('needsWifi');
    const hasImage = begun || way === 'cloud';
    let image: Uint8Array | undefined;
    if (!hasImage) ({ firmware, image } = await this.#prepare(firmware, mcuType));
    this.#failureLine = way === 'network' ? failureLines.network : failureLines.others;
    this.#report('prepare', 0);
    const version = firmware.versionCode;
    try {
      if (way === 'cloud') {
        await this.controller.reserve(() =>
          updateByCloud(this.#parts.api, device, version, this.#reportWritten),
        );
        return;
      }
      if (way === 'network' && image) {
        await this.#writeOverNetwork({ version, data: image }, isNew);
      } else {
        const deviceId = radioIdOf(device) ?? '';
        const job = image && { device: device.code, deviceId, mcuType, version, image };
        await this.#writeByRadio(job);
      }
      isWritten = true;
    } catch (error) {
      const isUntouched = error instanceof FirmwareProblem && !mayHaveBegun.has(error.kind);
      // The last word of a light may have got lost, with all of its firmware in place.
      if (isUntouched || !(await this.#isUpdated({ isNew, isPatient: false }))) throw error;
      return;
    }
    if (await this.#isUpdated({ isNew, isPatient: true })) return;
    if (this.light === 'works') throw new FirmwareProblem('refused');
    if (this.light === 'away') {
      this.#lookAgain = () => this.#isUpdated({ isNew, isPatient: false });
    }
    throw new FirmwareProblem('notBack');
  }

  async #choose(
    { updates, isForced = false }: UpdateWish,
    mcuType: number,
  ): Promise<{ firmware: FirmwareVersionInfo; isOfModule: boolean }> {
    const { device } = this.controller;
    const remembered = isForced ? unfinishedUpdates.of(device.code)?.firmware : undefined;
    let offered = isForced ? undefined : updates;
    try {
      offered ??= await checkFirmware(this.#parts.api, device, {
        isForced,
        mcuType: mcuType === mcuTypeOf(device) ? mcuType : 'unknown',
      });
    } catch (cause) {
      if (!remembered) throw new FirmwareProblem('notChecked', { cause });
    }
    const firmware = offered?.mcu ?? remembered;
    if (firmware) return { firmware, isOfModule: false };
    const ofModule = offered && installable(offered, device);
    if (ofModule) return { firmware: ofModule, isOfModule: true };
    throw new FirmwareProblem(offered?.module ? 'notForThisChip' : 'nothingNew');
  }

  async #findWay(mcuType: number): Promise<UpdateWay> {
    const { device } = this.controller;
    if (!wayTo(device, mcuType)) {
      const scan = this.#parts.scanner.startScan(TAG);
      await when(() => wayTo(device, mcuType) !== undefined, { timeout: SEARCH_MS }).catch(
        () => undefined,
      );
      scan.stop();
    }
    const way = wayTo(device, mcuType);
    if (way) return way;
    throw new FirmwareProblem(radioLoaderOf(mcuType) ? 'needsBluetooth' : 'needsWifi');
  }

  /** All that can go wrong without the light goes wrong here. */
  async #prepare(wanted: FirmwareVersionInfo, mcuType: number): Promise<FetchedFirmware> {
    this.#report('download', 0);
    this.#failureLine = failureLines.download;
    const { code, config } = this.controller.device;
    const { firmware, image } = await this.#fetch(wanted).catch((error) => {
      // A light that waits for firmware had rather get the image that is on this phone than none.
      const kept = this.light === 'waits' ? unfinishedUpdates.of(code)?.firmware : undefined;
      if (!kept || kept.md5 === wanted.md5) throw error;
      logWarn(TAG, failureLines.download(wordsOf(error)));
      return this.#fetch(kept);
    });
    this.#report('verify', 100);
    this.#report('decrypt', 100);
    const { customCode } = config.systemInfo ?? unfinishedUpdates.of(code) ?? {};
    const update = { device: code, mcuType, firmware, ...(customCode && { customCode }) };
    await orProblem('noRoom', unfinishedUpdates.keep(update));
    return { firmware, image };
  }

  async #fetch(firmware: FirmwareVersionInfo): Promise<FetchedFirmware> {
    const { identifier } = this.controller.device.model;
    const image = await fetchImage(this.#parts, firmware, identifier, (received, total) =>
      this.#report('download', (100 * received) / total),
    );
    return { firmware, image };
  }

  /** Without a job, the host has one already. */
  async #writeByRadio(job: FirmwareJob | undefined): Promise<void> {
    const { controller } = this;
    // A light speaks with one at a time.
    await controller.disconnect();
    await controller.reserve(() =>
      writeByRadio(this.#parts.writer, controller.device, job, ({ isAway, written }) => {
        if (written !== undefined) this.#reportWritten(written, 1);
        // The host goes on telling what the light has got, even while the light is away.
        this.#set({ isAway });
      }),
    );
  }

  /**
   * Lost datagrams are noticed only at the end. The light then still works, but has forgotten what it has got, and
   * gets all of it once more.
   */
  async #writeOverNetwork(image: FirmwareImage, isNew: () => boolean): Promise<void> {
    const { controller } = this;
    const { scanner } = this.#parts;
    for (let left = NETWORK_ATTEMPTS; ; left -= 1) {
      try {
        await controller.connect({ kind: 'lan', isUnlocked: true });
        const write = () => this.#send(image);
        await controller.reserve(() => scanner.hush('wifi', write));
        return;
      } catch (error) {
        logDebug(TAG, `not written over the network: ${error}`);
        // Another phone may have begun a moment before. Then it gives the light all that is needed.
        await when(() => !controller.device.isBusyElsewhere);
        if (left === 1) throw error;
        this.#set({ isAway: true });
        if (await this.#isUpdated({ isNew, isPatient: false })) return;
      }
    }
  }

  /** What is said to a light that still waits for the rest would become a part of its image. */
  async #send(image: FirmwareImage): Promise<void> {
    const { otherPhones } = this.#parts;
    const { code } = this.controller.device;
    otherPhones?.tellBusy(code, true);
    try {
      await sendFirmwareImage(this.controller, image, this.#reportWritten);
    } catch (error) {
      this.#set({ isAway: true });
      await pause(LIGHT_GIVES_UP_MS);
      throw error;
    } finally {
      otherPhones?.tellBusy(code, false);
    }
  }

  async #isUpdated(options: AfterwardsOptions): Promise<boolean> {
    const light = await lookAfterwards(this.controller, this.#parts.scanner, options);
    this.#set({ light, isAway: light === 'away' });
    return light === 'updated';
  }

  readonly #reportWritten: TransferProgress = (written, total) => {
    this.#set({ isAway: false });
    this.#report('write', (100 * written) / total);
  };

  #report(stage: OtaStage, percent: number): void {
    const [from, to] = shares[stage];
    const progress = Math.floor(from + ((to - from) * percent) / 100);
    if (progress > this.progress) {
      logDebug(
        'FirmwareUpdate',
        `calc progress: FirmwareUpdateStage.${stage}, ${Math.round(percent)}`,
      );
      logDebug('FirmwareUpdate', `progress: ${progress}`);
    }
    this.#set({ stage, progress: Math.max(progress, this.progress) });
  }

  #set(news: Partial<Pick<FirmwareUpdate, Observed>>): void {
    runInAction(() => Object.assign(this, news));
  }
}
