/*
 * Writes two entries to the usage log for one firmware update, one when it begins and one when it
 * ends. recordUpdate logs the beginning at once and hands back a closure for the end, which shares
 * the process id and the light's code with it.
 */
import { randomUuid } from '../../base/randomUuid';
import { ConnectionCapability } from '../../device/enumerations';
import type { Device } from '../../device/records/Device';
import type { PhoneInfo } from '../../platform/PhoneInfo';
import { errorInfoOf, usage } from '../../shell/usage';

export interface UpdateOutcome {
  isDone: boolean;
  /** In percent. */
  progress: number;
  /** What was shown last. */
  log: string;
  error?: unknown;
}

/** Tells the usage log that an update begins; the returned function tells how it has ended. */
export function recordUpdate(
  { code, linkKind, model, config }: Device,
  { mcuType, isForced }: { mcuType: number; isForced: boolean },
  { buildNumber, appVersion }: PhoneInfo,
): (outcome: UpdateOutcome) => void {
  // Made once per update, so that the result can be matched with its start.
  const processId = randomUuid();
  // Filled before the update runs, so the versions are those the light had until then. Without a
  // link, the connection is -1.
  const start = {
    processId,
    connection: linkKind ? ConnectionCapability.codeOf(linkKind) : -1,
    did: code,
    model: model.identifier,
    mcuType,
    forceUpdate2Newest: isForced,
    fwVersion: config.version,
    fwVersionName: config.versionName,
    customCode: config.systemInfo?.customCode ?? null,
    appVerCode: buildNumber,
    appVerName: appVersion,
  };
  usage.record('start-to-update-firmware', start, 'global');
  return ({ isDone, progress, log, error }) => {
    // Leaves the key out when there was no error. Only undefined counts as none; a thrown null
    // would still be recorded.
    const errorInfo = error === undefined ? {} : { errorInfo: errorInfoOf(error) };
    const result = { processId, did: code, state: isDone ? 1 : -1, progress, log, ...errorInfo };
    usage.record('update-firmware-result', result, 'global');
  };
}
