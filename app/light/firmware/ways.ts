import { pause } from '../../base/waiting';
import { ApiException, CloudCode } from '../../cloud/CloudResponse';
import { type FirmwareApi, REMOTE_UPDATE_RUNNING } from '../../cloud/FirmwareApi';
import type { TransferProgress } from '../../device/link/pieces';
import { linkFacts } from '../../device/linkFacts';
import { radioLoaderOf } from '../../device/loaders';
import type { Device } from '../../device/records/Device';
import type {
  FirmwareJob,
  FirmwareJobEnd,
  FirmwareJobState,
  FirmwareWriter,
} from '../../platform/FirmwareWriter';
import { FirmwareProblem, type FirmwareProblemKind } from './FirmwareProblem';
import { installedFirmware } from './installedFirmware';
import { isVersion } from './isVersion';

/** `radio` is for processors with a loader of their own; the others get it where they can be reached. */
export type UpdateWay = 'radio' | 'network' | 'cloud';

/** Nothing while the light can't be had on the way that it needs. */
export function wayTo(device: Device, mcuType: number): UpdateWay | undefined {
  const { usableKinds, linkKind } = device;
  if (radioLoaderOf(mcuType)) return radioIdOf(device) === undefined ? undefined : 'radio';
  if (linkKind === 'remote') return 'cloud';
  if (usableKinds.includes('lan')) return 'network';
  return usableKinds.includes('remote') ? 'cloud' : undefined;
}

/** The radio's own identifier of a light that it can reach. */
export function radioIdOf({ usableKinds, addresses, code }: Device): string | undefined {
  const kind = usableKinds.find((each) => linkFacts[each].isRadio);
  const address = kind && addresses.get(kind);
  // A light that only others of its mesh reach has its code in the place of an address.
  return address === code ? undefined : address;
}

const problems: Readonly<Record<Exclude<FirmwareJobEnd, 'written'>, FirmwareProblemKind>> = {
  noKey: 'noKey',
  damaged: 'damaged',
  refused: 'refused',
  gone: 'brokenOff',
};

/** Has the host write an image, or follows it when it does so already. */
export async function writeByRadio(
  writer: FirmwareWriter,
  device: Device,
  job: FirmwareJob | undefined,
  onState: (state: FirmwareJobState) => void,
): Promise<void> {
  let stopListening = () => {};
  try {
    const end = await new Promise<FirmwareJobEnd>((resolve, reject) => {
      const take = (state: FirmwareJobState) => {
        if (state.device !== device.code) return;
        onState(state);
        if (state.end) resolve(state.end);
      };
      stopListening = writer.onState(take);
      const begun = job
        ? writer.start(job)
        : writer.states().then((states) => states.forEach(take));
      begun.catch(reject);
    });
    if (end !== 'written') throw new FirmwareProblem(problems[end]);
  } finally {
    stopListening();
  }
}

const BEGIN_MS = 10_000;
const ASK_MS = 2000;
/** An update that stands still for so long has failed. */
const STANDSTILL_MS = 60_000;

/** Has the cloud do it, for a light that only the cloud reaches. */
export async function updateByCloud(
  api: FirmwareApi,
  device: Device,
  version: number,
  onProgress: TransferProgress,
): Promise<void> {
  const { code, model } = device;
  const { versionCode } = installedFirmware(device);
  const begun = await api.updateRemotely(code, model.identifier, versionCode);
  // Without an answer, it may have begun all the same.
  let isSure = begun.code === CloudCode.success;
  if (!isSure && begun.code !== CloudCode.noAnswer) throw new ApiException(begun);
  await pause(BEGIN_MS);
  let last = '';
  let movedAt = performance.now();
  while (performance.now() - movedAt < STANDSTILL_MS) {
    const { payload } = await api.remoteProgress(code);
    if (payload) {
      const { state, fwVersion, progress } = payload;
      const isRunning = state === REMOTE_UPDATE_RUNNING;
      if (!isRunning && isVersion(fwVersion, version)) return;
      isSure ||= isRunning || progress > 0;
      if (!isSure) throw new ApiException(begun);
      if (isRunning) onProgress(progress, 100);
      const now = `${state} ${fwVersion} ${progress}`;
      if (now !== last) movedAt = performance.now();
      last = now;
    }
    await pause(ASK_MS);
  }
  throw new FirmwareProblem('brokenOff');
}
