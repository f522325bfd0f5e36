/*
 * Turkish texts for a firmware update, from the check and download to the light's return or a
 * failure. While the update runs, they separate a light that is away from one that has still not
 * answered. After a break they separate a light that works as before from one that can do nothing
 * until it has its firmware.
 */
import type { firmware as english } from '../../en/firmware';

/**
 * finishUpdateHint and finishUpdateWorksHint belong to different outcomes: the first says the
 * light cannot shine until the update is done, the second that it still works. Mixing them up
 * would tell the user the wrong thing about the light.
 */
export const firmware: Partial<typeof english> = {
  backToHome: 'Ana sayfaya dön',
  checking: 'Kontrol ediliyor…',
  checkingForUpdates: 'Güncellemeler aranıyor…',
  disconnect: 'Bağlantıyı kes',
  downloading: 'İndiriliyor…',
  failedToDownloadFirmware: 'Cihaz yazılımı indirilemedi.',
  failedToUpdateFirmware: 'Cihaz yazılımı güncellenemedi.',
  firmwareUpdate: 'Cihaz yazılımı güncellemesi',
  firmwareUpdatingDoNotExit: 'Cihaz yazılımı güncelleniyor, uygulamadan çıkmayın!',
  firmwareUpToDate: 'Cihaz yazılımı güncel',
  firmwareVerificationFails: 'Cihaz yazılımı doğrulanamadı.',
  foundNewFirmwareVersion: 'Yeni bir yazılım sürümü bulundu. Bakmak ister misiniz?',
  noFirmwareUpdatesAvailable: 'Cihaz yazılımı güncellemesi yok.',
  releaseNotes: 'Sürüm notları',
  installFirmwareAgain: 'Donanım yazılımını yeniden yükle',
  installFirmwareAgainHint: 'Çalışan ama düzgün çalışmayan bir ışığa yardımcı olabilir.',
  successful: 'Başarılı',
  unableToCheckFirmwareUpdates: 'Cihaz yazılımı güncellemeleri aranamadı!',
  updateLater: 'Sonra',
  updating: 'Güncelleniyor…',

  // How it goes, and how the light is
  lightHasNewFirmware: (name) => `${name} yeni yazılımıyla geri döndü.`,
  leaveLightOn: (name) => `${name} geri dönene kadar açık bırakın.`,
  lightRestarts: 'Az kaldı',
  // Its hint says the update resumes by itself, so the user is not asked to retry here.
  lightIsAway: (name) => `${name} aranıyor`,
  lightIsAwayHint: 'Yanıt vermiyor. Geri döner dönmez güncelleme kendiliğinden sürer.',
  lightWorksAsBefore: (name) => `${name} eskisi gibi çalışıyor.`,
  // The light has to stay switched on while the user tries again.
  lightWaitsForFirmware: (name) =>
    `${name} yazılımını bekliyor ve başka bir şey yapamıyor. Açık bırakın ve yeniden deneyin.`,
  // Power and distance are to be checked before the retry, as either can keep the light from
  // answering.
  lightNotBack: (name) =>
    `${name} henüz yanıt vermiyor. Elektriği olduğunu ve yakında olduğunu kontrol edip yeniden deneyin.`,

  // What is in the way
  firmwareNotForThisChip: 'Bu güncelleme uygulamayla yüklenemez',
  firmwareForUnknownModel: 'Bilinmeyen cihaz türü',
  noRoomForFirmware: 'Yazılımı saklayacak yer kalmadı',
  noKeyForFirmware: 'Uygulamada bu ışığın yazılımı için anahtar yok',
  connectToWifiFirst: 'Önce Wi-Fi ağına bağlayın',
  comeNearerFirst: 'Işığa yaklaşın',
  comeNearerFirstHint: 'Yazılımını Bluetooth ile alır, o da buradan ulaşmıyor.',

  // Finishing later
  finishUpdate: (name) => `${name} güncellemesi tamamlansın mı?`,
  finishUpdateHint: 'Yarıda kaldı. Tamamlanana kadar ışık bekler ve yanamaz.',
  finishUpdateWorksHint: 'Yarıda kaldı. Işık eskisi gibi çalışıyor.',
  finish: 'Tamamla',
};
