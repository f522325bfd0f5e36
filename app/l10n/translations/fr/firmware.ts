/*
 * French wording for checking, downloading and installing firmware, including what to say when a
 * light drops out midway. The general progress and error texts are fixed strings; those about one
 * particular light are functions of its name. An interrupted update has two sets of words,
 * depending on whether the light still works or has to wait for its firmware, and the caller has
 * to pick the set that matches the light's state.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Retour à l’accueil',
  checking: 'Vérification…',
  checkingForUpdates: 'Recherche de mises à jour…',
  disconnect: 'Couper la connexion',
  downloading: 'Téléchargement…',
  failedToDownloadFirmware: 'Échec du téléchargement du firmware.',
  failedToUpdateFirmware: 'Échec de la mise à jour du firmware.',
  firmwareUpdate: 'Mise à jour du firmware',
  firmwareUpdatingDoNotExit: 'Mise à jour du firmware en cours. Ne quittez pas l’app !',
  firmwareUpToDate: 'Le firmware est à jour',
  firmwareVerificationFails: 'Le firmware n’a pas passé la vérification.',
  foundNewFirmwareVersion: 'Nouvelle version du firmware trouvée. La voir ?',
  noFirmwareUpdatesAvailable: 'Aucune mise à jour du firmware disponible.',
  releaseNotes: 'Nouveautés',
  installFirmwareAgain: 'Réinstaller le firmware',
  installFirmwareAgainHint: 'Cela peut aider une lumière qui fonctionne, mais pas comme il faut.',
  successful: 'Réussi',
  unableToCheckFirmwareUpdates: 'Impossible de rechercher les mises à jour du firmware !',
  updateLater: 'Plus tard',
  updating: 'Mise à jour…',

  lightHasNewFirmware: (name) => `${name} est de retour avec son nouveau firmware.`,
  // Pronouns and participles here stay masculine, whatever name is inserted; the hints that say
  // "la lumière" use the feminine instead.
  leaveLightOn: (name) => `Laissez ${name} allumé jusqu’à son retour.`,
  lightRestarts: 'C’est presque fini',
  lightIsAway: (name) => `Recherche de ${name}`,
  lightIsAwayHint: 'Il ne répond pas. La mise à jour reprend toute seule dès son retour.',
  // For an update that ended without harm: the light can still be used. Its counterpart below is
  // for a light that can do nothing until the firmware arrives.
  lightWorksAsBefore: (name) => `${name} fonctionne comme avant.`,
  lightWaitsForFirmware: (name) =>
    `${name} attend son firmware et ne peut rien faire d’autre. Laissez-le allumé et réessayez.`,
  lightNotBack: (name) =>
    `${name} ne répond pas encore. Vérifiez qu’il est alimenté et assez proche, puis réessayez.`,

  firmwareNotForThisChip: 'Cette mise à jour ne peut pas s’installer avec l’app',
  firmwareForUnknownModel: 'L’app ne connaît pas ce modèle',
  noRoomForFirmware: 'Il n’y a plus de place pour le firmware',
  noKeyForFirmware: 'L’app n’a pas la clé du firmware de cette lumière',
  connectToWifiFirst: 'Connectez-le d’abord au Wi-Fi',
  comeNearerFirst: 'Approchez-vous de la lumière',
  comeNearerFirstHint: 'Elle reçoit son firmware en Bluetooth, qui ne porte pas jusqu’ici.',

  // The question goes with one of two hints: finishUpdateHint when the light can't shine until the
  // update is done, finishUpdateWorksHint when it still works.
  finishUpdate: (name) => `Terminer la mise à jour de ${name} ?`,
  finishUpdateHint:
    'Elle a été interrompue. Tant qu’elle n’est pas finie, la lumière attend et ne peut pas briller.',
  finishUpdateWorksHint: 'Elle a été interrompue. La lumière fonctionne comme avant.',
  finish: 'Terminer',
};
