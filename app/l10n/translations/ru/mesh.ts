/*
 * Supplies the Russian texts for setting up mesh lights with one button and for assigning the
 * zones of a remote to a light or a group. The notes on one-button setup are a single string with
 * newlines between the steps. The firmware versions and the 90 seconds in it are plain text, so
 * they do not follow a change made elsewhere.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Индикатор плавно мигает: идёт настройка',
  indicatorFlashesRapidlyAbnormal: 'Индикатор быстро мигает: при настройке что-то не так',
  indicatorOffProvisioningCompleted: 'Индикатор погас: настройка завершена',
  longPressProvisioningButton: 'Удерживайте кнопку «Provisioning», чтобы начать настройку',
  meshKeysLost:
    'Ключи ваших mesh-светильников больше не читаются. Верните копию папки с данными приложения или сбросьте светильники и добавьте их заново.',
  oneTouchProvisioningNotes:
    '1. Для настройки одной кнопкой серии QMSAK нужна прошивка V2.3 или новее, серии QMSBK — V2.4 или новее;\n2. Настройка сама завершается через 90 секунд. Если рядом остались ненастроенные устройства, снова удерживайте кнопку;\n3. Во время настройки другими устройствами управлять нельзя. Нажмите кнопку ещё раз, чтобы завершить настройку раньше.',
  oneTouchProvisioningZoneRemote: 'Настройка одной кнопкой и управление зонами',
  openRemoteControl: 'Открыть пульт',
  provisioningGuide: 'Как настроить',
  rebind: 'Привязать заново',
  remoteForgetsLight: 'Выберите его для пульта заново',
  // Worded with «Если раньше», because it also has to be true for a light that no zone button ever
  // switched.
  remoteForgetsLightHint: (name) =>
    `${name} снова в mesh-сети. Если раньше его включала кнопка зоны, теперь она этого не делает.`,
  selectDeviceOrGroup: 'Выберите устройство или группу',
  stepNumber: (step) => `Шаг ${step}`,
  unbind: 'Отвязать',
  // The singular «Не отвечает» is a fixed label before the colon and stays the same when several
  // names follow.
  notToldToLeaveMesh: (names) =>
    `Не отвечает: ${names}. Сбросьте светильник, прежде чем им будет пользоваться кто-то другой.`,
  goodToKnow: 'Полезно знать',
  noMeshLights: 'В вашей mesh-сети нет светильников',
  noMeshLightsHint: 'Сначала добавьте светильник, и зона пульта сможет им управлять.',
  zoneIsFree: 'Свободна',
  // Zone 2 with target «Кухня» gives «Зона 2: Кухня». The feminine «Свободна» in zoneIsFree agrees
  // with «зона» as well.
  zoneOf: ({ zone, target }) => `Зона ${zone}: ${target}`,
  zoneTargetUnknown: 'Не из ваших светильников',
  zoneButtons: 'Кнопки зон',
};
