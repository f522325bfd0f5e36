/*
 * Supplies the Bulgarian wording for provisioning mesh lights with one button and for assigning
 * the zone buttons of a remote control. The indicator texts pair a lamp signal with its meaning:
 * breathing is running, fast flashing is trouble, off is done. Entries with parameters build their
 * sentence from the values passed in and keep nothing between calls.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Индикаторът пулсира: настройването върви',
  indicatorFlashesRapidlyAbnormal: 'Индикаторът мига бързо: нещо в настройването не е наред',
  indicatorOffProvisioningCompleted: 'Индикаторът изгасва: настройването завърши',
  longPressProvisioningButton: 'Задръжте бутона „Provisioning“, за да започне настройването',
  meshKeysLost:
    'Ключовете на mesh светлините ви вече не се четат. Върнете копие на папката с данни на приложението или нулирайте светлините и ги добавете отново.',
  oneTouchProvisioningNotes:
    '1. За настройване с един бутон серията QMSAK се нуждае от фърмуер V2.3 или по-нов, а серията QMSBK от V2.4 или по-нов;\n2. Настройването свършва само след 90 секунди. Ако наблизо има още ненастроени устройства, задръжте бутона отново;\n3. По време на настройването другите устройства не могат да се управляват. Натиснете бутона отново, за да го прекратите.',
  oneTouchProvisioningZoneRemote: 'Настройване с един бутон и управление на зони',
  openRemoteControl: 'Отваряне на дистанционното',
  provisioningGuide: 'Указания за настройване',
  rebind: 'Ново назначаване',
  remoteForgetsLight: 'Изберете я отново за дистанционното',
  // The hint belongs under `remoteForgetsLight`: a light that joined the mesh again has lost its
  // zone button assignment and must be chosen anew.
  remoteForgetsLightHint: (name) =>
    `${name} се присъедини отново към mesh мрежата. Ако преди я включваше бутон за зона, вече не го прави.`,
  selectDeviceOrGroup: 'Изберете устройство или група',
  stepNumber: (step) => `Стъпка ${step}`,
  unbind: 'Освобождаване',
  // `names` goes in unchanged after the colon, so several names must arrive ready to display.
  notToldToLeaveMesh: (names) =>
    `Не отговориха: ${names}. Нулирайте светлината, преди да я ползва някой друг.`,
  goodToKnow: 'Добре е да знаете',
  noMeshLights: 'Няма светлини в mesh мрежата ви',
  noMeshLightsHint: 'Първо добавете светлина и зона на дистанционното ще може да я включва.',
  zoneIsFree: 'Свободна',
  // Takes one object, not two arguments; zone 2 with `zoneIsFree` as target reads 'Зона 2:
  // Свободна'.
  zoneOf: ({ zone, target }) => `Зона ${zone}: ${target}`,
  zoneTargetUnknown: 'Не е сред светлините ви',
  zoneButtons: 'Бутони за зони',
};
