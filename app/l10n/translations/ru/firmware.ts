/*
 * Supplies the Russian texts for a firmware update, from looking for a new version through
 * download and installation to the light's return, along with what can stand in its way. Messages
 * about one particular light are functions that take its name. An update that was broken off has
 * two hints: one for a light that waits and stays dark, one for a light that still works as
 * before.
 */
import type { firmware as english } from '../../en/firmware';

export const firmware: Partial<typeof english> = {
  backToHome: 'На главную',
  checking: 'Проверка…',
  checkingForUpdates: 'Поиск обновлений…',
  disconnect: 'Отключить',
  downloading: 'Загрузка…',
  failedToDownloadFirmware: 'Не удалось скачать прошивку.',
  failedToUpdateFirmware: 'Не удалось обновить прошивку.',
  firmwareUpdate: 'Обновление прошивки',
  firmwareUpdatingDoNotExit: 'Прошивка обновляется, не закрывайте приложение!',
  firmwareUpToDate: 'Прошивка актуальна',
  firmwareVerificationFails: 'Прошивка не прошла проверку.',
  foundNewFirmwareVersion: 'Найдена новая прошивка. Посмотреть?',
  noFirmwareUpdatesAvailable: 'Обновлений прошивки нет.',
  releaseNotes: 'Что нового',
  installFirmwareAgain: 'Переустановить прошивку',
  installFirmwareAgainHint: 'Это может помочь светильнику, который работает, но не так, как нужно.',
  successful: 'Готово',
  unableToCheckFirmwareUpdates: 'Не удалось проверить обновления прошивки!',
  updateLater: 'Позже',
  updating: 'Обновление…',

  // How it goes, and how the light is
  lightHasNewFirmware: (name) => `${name} снова на связи, с новой прошивкой.`,
  // The future «не будет» does not show gender, so the sentence suits whatever name is put in; a
  // past tense would have to agree with it.
  leaveLightOn: (name) => `Не выключайте питание, пока ${name} снова не будет на связи.`,
  lightRestarts: 'Почти готово',
  // Goes with lightIsAwayHint, which promises that the update resumes by itself once contact is
  // back.
  lightIsAway: (name) => `Поиск: ${name}`,
  lightIsAwayHint: 'Нет ответа. Обновление продолжится само, как только появится связь.',
  lightWorksAsBefore: (name) => `${name} работает как раньше.`,
  // Counterpart of lightWorksAsBefore for a light that can do nothing until it gets its firmware,
  // hence the plea to keep the power on before trying again.
  lightWaitsForFirmware: (name) =>
    `${name} ждёт прошивку и пока ничего другого не может. Не выключайте питание и попробуйте ещё раз.`,
  // Claims neither success nor failure: the light has not answered, so the advice is about power
  // and distance.
  lightNotBack: (name) =>
    `${name} пока не отвечает. Проверьте, что есть питание и устройство рядом, и попробуйте ещё раз.`,

  // What is in the way
  firmwareNotForThisChip: 'Это обновление нельзя установить через приложение',
  firmwareForUnknownModel: 'Неизвестный тип устройства',
  noRoomForFirmware: 'Нет места, чтобы сохранить прошивку',
  noKeyForFirmware: 'У приложения нет ключа для прошивки этого светильника',
  connectToWifiFirst: 'Сначала подключите его к Wi-Fi',
  comeNearerFirst: 'Подойдите ближе к светильнику',
  comeNearerFirstHint: 'Прошивка передаётся по Bluetooth, а отсюда он не достаёт.',

  // Finishing later
  finishUpdate: (name) => `${name}: закончить обновление?`,
  finishUpdateHint: 'Оно было прервано. Пока оно не закончено, светильник ждёт и не светит.',
  finishUpdateWorksHint: 'Оно было прервано. Светильник работает как раньше.',
  finish: 'Закончить',
};
