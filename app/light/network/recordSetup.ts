/*
 * Writes the usage records for one attempt to bring a light into a network. Calling `recordSetup`
 * records the start at once and returns two functions, one for the start of binding and one for
 * the result. Both send the same `attempt`, so its id ties the records together.
 */
import { randomUuid } from '../../base/randomUuid';
import type { AccountStore } from '../../cloud/AccountStore';
import { ConnectionCapability } from '../../device/enumerations';
import type { Device } from '../../device/records/Device';
import type { PhoneInfo } from '../../platform/PhoneInfo';
import { errorInfoOf, usage } from '../../shell/usage';

const AREA = 'module-tarnel';

interface Origin {
  account: Pick<AccountStore, 'signedInUid'>;
  phone: PhoneInfo;
}

/** Tells the usage log that a light is brought into a network; the functions tell how it goes on. */
export function recordSetup(device: Device, ssid: string, { account, phone }: Origin) {
  const { code, linkKind, model, config } = device;
  const attempt = { processId: randomUuid().replaceAll('-', ''), did: code };
  // What isn't known is still sent, as null or, for the connection, as -1.
  usage.record(
    'start-to-config-network',
    {
      processId: attempt.processId,
      uid: account.signedInUid ?? null,
      did: code,
      model: model.identifier,
      ssid,
      connection: linkKind ? ConnectionCapability.codeOf(linkKind) : -1,
      fwVersion: config.version,
      fwVersionName: config.versionName,
      customCode: config.systemInfo?.customCode ?? null,
      appVerCode: phone.buildNumber,
      appVerName: phone.appVersion,
    },
    AREA,
  );
  return {
    bind: () => usage.record('start-to-bind-remote', attempt, AREA),
    end(error?: unknown): void {
      // Only undefined means success: `end()` records state 1, while even `end(null)` would record
      // -1 with error info.
      const outcome =
        error === undefined ? { state: 1 } : { state: -1, errorInfo: errorInfoOf(error) };
      usage.record('network-config-result', { ...attempt, ...outcome }, AREA);
    },
  };
}
