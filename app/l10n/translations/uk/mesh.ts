/*
 * Supplies the Ukrainian texts for the mesh network: pairing lights by button, reading the
 * indicator, and tying lights or groups to the zones of a remote. The pairing notes are one string
 * with newline characters between the numbered points. Texts that name lights also cover those
 * which missed a change while out of contact.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Індикатор пульсує: триває налаштування',
  indicatorFlashesRapidlyAbnormal:
    'Індикатор швидко блимає: під час налаштування щось пішло не так',
  indicatorOffProvisioningCompleted: 'Індикатор згасає: налаштування завершено',
  longPressProvisioningButton: 'Утримуйте кнопку «Provisioning», щоб почати налаштування',
  meshKeysLost:
    'Ключі ваших mesh-світильників більше не читаються. Поверніть копію теки з даними застосунку або скиньте світильники й додайте їх знову.',
  oneTouchProvisioningNotes:
    '1. Для налаштування одним дотиком серії QMSAK потрібна прошивка V2.3 або новіша, а серії QMSBK — V2.4 або новіша;\n2. Налаштування саме завершується через 90 секунд. Якщо поблизу ще лишилися пристрої, утримуйте кнопку знову;\n3. Під час налаштування іншими пристроями керувати не можна. Натисніть кнопку ще раз, щоб його завершити.',
  oneTouchProvisioningZoneRemote: 'Налаштування одним дотиком і дистанційне керування зонами',
  openRemoteControl: 'Відкрити пульт',
  provisioningGuide: 'Посібник із налаштування',
  rebind: 'Прив’язати знову',
  remoteForgetsLight: 'Виберіть його для пульта знову',
  // Being back in the mesh does not restore the zone button, so the light has to be chosen for the
  // remote again, as the title remoteForgetsLight asks.
  remoteForgetsLightHint: (name) =>
    `${name} знову в мережі mesh. Якщо раніше його вмикала кнопка зони, тепер вона цього не робить.`,
  selectDeviceOrGroup: 'Виберіть пристрій або групу',
  // The number is printed as given, so steps must be counted from 1.
  stepNumber: (step) => `Крок ${step}`,
  unbind: 'Відв’язати',
  // These lights never heard that they were to leave, which is why the text asks for a reset
  // before someone else uses them.
  notToldToLeaveMesh: (names) =>
    `Немає зв’язку: ${names}. Скиньте світильник, перш ніж ним користуватиметься хтось інший.`,
  goodToKnow: 'Варто знати',
  noMeshLights: 'У вашій мережі mesh немає світильників',
  noMeshLightsHint: 'Спочатку додайте світильник, і зона пульта зможе ним керувати.',
  zoneIsFree: 'Вільна',
  // The target is inserted untranslated after the zone: zone 2 and target "Кухня" give "Зона 2:
  // Кухня".
  zoneOf: ({ zone, target }) => `Зона ${zone}: ${target}`,
  zoneTargetUnknown: 'Не з ваших світильників',
  zoneButtons: 'Кнопки зон',
};
