/*
 * Supplies the Ukrainian texts for a firmware update, from checking and downloading to the light's
 * restart and return. The texts with a name tell apart how an update can end: new firmware
 * running, old behaviour kept, light waiting for firmware, or no answer yet. Further texts give
 * reasons why an update cannot start and offer to finish an interrupted one.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'На головну',
  checking: 'Перевірка…',
  checkingForUpdates: 'Пошук оновлень…',
  disconnect: 'Роз’єднати',
  downloading: 'Завантаження…',
  failedToDownloadFirmware: 'Не вдалося завантажити прошивку.',
  failedToUpdateFirmware: 'Не вдалося оновити прошивку.',
  firmwareUpdate: 'Оновлення прошивки',
  firmwareUpdatingDoNotExit: 'Прошивка оновлюється. Не закривайте застосунок!',
  firmwareUpToDate: 'Прошивка актуальна',
  firmwareVerificationFails: 'Прошивка не пройшла перевірку.',
  foundNewFirmwareVersion: 'Є нова прошивка. Переглянути?',
  noFirmwareUpdatesAvailable: 'Оновлень прошивки немає.',
  releaseNotes: 'Що нового',
  installFirmwareAgain: 'Перевстановити прошивку',
  installFirmwareAgainHint: 'Це може допомогти світильнику, який працює, але не так, як слід.',
  successful: 'Успішно',
  unableToCheckFirmwareUpdates: 'Не вдалося перевірити оновлення прошивки!',
  updateLater: 'Пізніше',
  updating: 'Оновлення…',

  // The good ending: the light answers again and runs the new firmware.
  lightHasNewFirmware: (name) => `${name} знову на зв’язку з новою прошивкою.`,
  // Warns against cutting the power until the light is back in contact, not merely until the
  // download ends.
  leaveLightOn: (name) => `Не вимикайте живлення, доки ${name} знову не буде на зв’язку.`,
  lightRestarts: 'Майже готово',
  // Names the light being looked for after a colon, which spares the name a case ending.
  lightIsAway: (name) => `Пошук: ${name}`,
  lightIsAwayHint: 'Немає відповіді. Оновлення продовжиться саме, щойно зв’язок відновиться.',
  // For a light that still does its normal work, in contrast to lightWaitsForFirmware.
  lightWorksAsBefore: (name) => `${name} працює, як і раніше.`,
  // For a light that can do nothing but receive firmware, hence the plea to keep the power on and
  // retry.
  lightWaitsForFirmware: (name) =>
    `${name} чекає на прошивку й нічого іншого поки не може. Не вимикайте живлення й спробуйте ще раз.`,
  // Says only that there is no answer yet, so it claims neither success nor failure of the update.
  lightNotBack: (name) =>
    `${name} ще не відповідає. Перевірте, чи є живлення й чи пристрій досить близько, і спробуйте ще раз.`,

  firmwareNotForThisChip: 'Це оновлення не можна встановити через застосунок',
  firmwareForUnknownModel: 'Невідомий тип пристрою',
  noRoomForFirmware: 'Немає місця для прошивки',
  noKeyForFirmware: 'Застосунок не має ключа до прошивки цього світильника',
  connectToWifiFirst: 'Спочатку підключіть його до Wi-Fi',
  comeNearerFirst: 'Підійдіть ближче до світильника',
  comeNearerFirstHint: 'Він отримує прошивку через Bluetooth, а той сюди не дістає.',

  // Two hints fit this question: finishUpdateHint for a light that cannot shine until the update
  // ends, and finishUpdateWorksHint for one that still works.
  finishUpdate: (name) => `${name}: завершити оновлення?`,
  finishUpdateHint:
    'Його було перервано. Доки воно не завершиться, світильник чекає й не може світити.',
  finishUpdateWorksHint: 'Його було перервано. Світильник працює, як і раніше.',
  finish: 'Завершити',
};
