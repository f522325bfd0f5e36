/*
 * Bulgarian texts for a firmware update, from the check and the download to the restart, and for
 * finishing one that was interrupted. Messages about a particular light are functions that take
 * its name; the rest are plain strings. The name is inserted unchanged, so the sentences around it
 * have to suit any name.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'Към началото',
  checking: 'Проверка…',
  checkingForUpdates: 'Проверка за актуализации…',
  disconnect: 'Прекъсване',
  downloading: 'Изтегляне…',
  failedToDownloadFirmware: 'Фърмуерът не беше изтеглен.',
  failedToUpdateFirmware: 'Фърмуерът не беше актуализиран.',
  firmwareUpdate: 'Актуализация на фърмуера',
  firmwareUpdatingDoNotExit: 'Фърмуерът се актуализира, не затваряйте приложението!',
  firmwareUpToDate: 'Фърмуерът е актуален',
  firmwareVerificationFails: 'Проверката на фърмуера не успя.',
  foundNewFirmwareVersion: 'Има нов фърмуер. Искате ли да го видите?',
  noFirmwareUpdatesAvailable: 'Няма актуализации на фърмуера.',
  releaseNotes: 'Какво е новото',
  installFirmwareAgain: 'Инсталиране на фърмуера отново',
  installFirmwareAgainHint: 'Това може да помогне на лампа, която работи, но не както трябва.',
  successful: 'Успешно',
  unableToCheckFirmwareUpdates: 'Проверката за нов фърмуер не успя!',
  updateLater: 'По‑късно',
  updating: 'Актуализиране…',

  // How it goes, and how the light is
  lightHasNewFirmware: (name) => `${name} отново е тук, с новия си фърмуер.`,
  // The name is the object of the sentence here and its unspoken subject after the comma, so it
  // appears only once.
  leaveLightOn: (name) => `Не изключвайте ${name}, докато не се върне.`,
  lightRestarts: 'Почти готово',
  lightIsAway: (name) => `Търсене на ${name}`,
  lightIsAwayHint: 'Не отговаря. Актуализацията продължава сама, щом се върне.',
  lightWorksAsBefore: (name) => `${name} работи както преди.`,
  // For a light that can do nothing until it has its firmware, in contrast to
  // `lightWorksAsBefore`. Mixing up the two would tell people that a waiting light is usable.
  lightWaitsForFirmware: (name) =>
    `${name} чака фърмуера си и не може да прави нищо друго. Оставете го включено и опитайте отново.`,
  // This one is for a light that doesn't answer: it asks for power and nearness, and claims
  // nothing about the state of the firmware.
  lightNotBack: (name) =>
    `${name} още не отговаря. Проверете дали има захранване и е достатъчно близо и опитайте отново.`,

  // What is in the way
  firmwareNotForThisChip: 'Тази актуализация не може да се инсталира с приложението',
  firmwareForUnknownModel: 'Непознат вид устройство',
  noRoomForFirmware: 'Няма място за фърмуера',
  noKeyForFirmware: 'Приложението няма ключ за фърмуера на тази светлина',
  connectToWifiFirst: 'Първо го свържете с Wi-Fi',
  comeNearerFirst: 'Приближете се до светлината',
  comeNearerFirstHint: 'Тя получава фърмуера през Bluetooth, а той не стига дотук.',

  // Finishing later
  finishUpdate: (name) => `Да се довърши ли актуализацията на ${name}?`,
  finishUpdateHint: 'Беше прекъсната. Докато не завърши, светлината чака и не може да свети.',
  finishUpdateWorksHint: 'Беше прекъсната. Светлината работи както преди.',
  finish: 'Довършване',
};
