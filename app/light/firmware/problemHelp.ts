/*
 * Maps each kind of firmware problem to the title that people read, sometimes with a hint, and
 * marks the ones where trying again is pointless.
 */
import { messages } from '../../l10n/messages';
import type { FirmwareProblemKind } from './FirmwareProblem';

/**
 * Without isFinal, another attempt may still succeed, as after a failed download or a lost
 * connection.
 */
interface ProblemHelp {
  title: string;
  hint?: string;
  /** Another attempt would end as this one. */
  isFinal?: boolean;
}

/** What has kept a light from getting its firmware, in the user's words. */
export function problemHelp(problem: FirmwareProblemKind): ProblemHelp {
  // There is no default on purpose of the types: under strict null checks, a new kind without a
  // case fails to compile because the function could end without a result.
  switch (problem) {
    case 'notChecked':
      return { title: messages.unableToCheckFirmwareUpdates };
    case 'nothingNew':
      return { title: messages.noFirmwareUpdatesAvailable, isFinal: true };
    case 'notForThisChip':
      return { title: messages.firmwareNotForThisChip, isFinal: true };
    case 'unknownModel':
      return { title: messages.firmwareForUnknownModel, isFinal: true };
    case 'notDownloaded':
      return { title: messages.failedToDownloadFirmware };
    case 'damaged':
      return { title: messages.firmwareVerificationFails };
    case 'noRoom':
      return { title: messages.noRoomForFirmware };
    case 'noKey':
      return { title: messages.noKeyForFirmware, isFinal: true };
    case 'needsWifi':
      return { title: messages.connectToWifiFirst };
    case 'needsBluetooth':
      return { title: messages.comeNearerFirst, hint: messages.comeNearerFirstHint };
    // Comes from a radio job whose light is gone, or from a cloud update that stood still for a
    // minute.
    case 'brokenOff':
      return { title: messages.updateBrokenOff };
    case 'refused':
    case 'notBack':
      return { title: messages.failedToUpdateFirmware };
  }
}
