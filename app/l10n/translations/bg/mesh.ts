import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Индикаторът пулсира: настройването върви',
  indicatorFlashesRapidlyAbnormal: 'Индикаторът мига бързо: нещо в настройването не е наред',
  indicatorOffProvisioningCompleted: 'Индикаторът изгасва: настройването завърши',
  longPressProvisioningButton: 'Задръжте бутона „Provisioning“, за да започне настройването',
  oneTouchProvisioningNotes:
    '1. За настройване с един бутон серията QMSAK се нуждае от фърмуер V2.3 или по-нов, а серията QMSBK от V2.4 или по-нов;\n2. Настройването свършва само след 90 секунди. Ако наблизо има още ненастроени устройства, задръжте бутона отново;\n3. По време на настройването другите устройства не могат да се управляват. Натиснете бутона отново, за да го прекратите.',
  oneTouchProvisioningZoneRemote: 'Настройване с един бутон и управление на зони',
  provisioningGuide: 'Указания за настройване',
  rebind: 'Ново назначаване',
  selectDeviceOrGroup: 'Изберете устройство или група',
  stepNumber: (step) => `Стъпка ${step}`,
  unbind: 'Освобождаване',
  notToldToLeaveMesh: (names) =>
    `Не отговориха: ${names}. Нулирайте светлината, преди да я ползва някой друг.`,
  goodToKnow: 'Добре е да знаете',
  noMeshLights: 'Няма светлини в mesh мрежата ви',
  noMeshLightsHint: 'Първо добавете светлина и зоната ѝ ще може да я включва.',
  remoteIsAway: 'Натиснете произволен бутон на дистанционното, за да се обади.',
  zoneIsFree: 'Свободна',
  zoneOf: ({ zone, target }) => `Зона ${zone}: ${target}`,
  zoneTargetUnknown: 'Не е сред светлините ви',
  zoneButtons: 'Бутони за зони',
};
