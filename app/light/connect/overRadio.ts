import { logWarn } from '../../base/log';
import { withBusy } from '../../common/waiting/withBusy';
import { DeviceNotOnlineException } from '../../device/command/DeviceExceptions';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { firstHeard } from '../../device/discovery/locateDevice';
import { linkFacts } from '../../device/linkFacts';
import type { DeviceController } from '../../device/session/DeviceController';
import { services } from '../../shell/services';

const SEARCH_MS = 5000;

/**
 * Does something that a light allows only to somebody beside it. A light that is connected over the network goes over
 * to the phone's radio for as long as the work takes. Where the radio doesn't reach it, the user reads `failure`.
 */
export async function overRadio(
  controller: DeviceController,
  work: () => Promise<void>,
  failure: string,
): Promise<void> {
  const { device } = controller;
  const { linkKind } = device;
  if (!linkKind || linkFacts[linkKind].tellsPassword) return work();
  const { done } = await withBusy(() => reachByRadio(controller), { failure });
  if (!done) return;
  try {
    await work();
  } finally {
    // If the light is no longer connected by radio, somebody has let go of it meanwhile, or had it reset, and doesn't
    // want it back.
    if (device.link === 'ready' && device.linkFacts?.isRadio) {
      controller
        .connect({ kind: linkKind, isUnlocked: true })
        .catch((error) => logWarn('overRadio', `not back in the network: ${error}`));
    }
  }
}

/** Connects a light over the phone's radio, whatever link it has. */
export async function reachByRadio(
  controller: DeviceController,
  timeLimitMs = SEARCH_MS,
  signal?: AbortSignal,
): Promise<void> {
  const { device } = controller;
  const kind = device.model.connection.find((each) => linkFacts[each].isRadio);
  const scanner = services.get(DeviceScannerService);
  if (kind && !device.answersOver(kind)) {
    await firstHeard(scanner, [device], { kinds: ['ble'], timeLimitMs, signal });
    signal?.throwIfAborted();
  }
  if (!kind || !device.answersOver(kind)) throw new DeviceNotOnlineException('No radio hears it');
  const options = { kind, isUnlocked: true, retries: 1 } as const;
  await scanner.hush('ble', () => controller.connect(options, signal));
}
