import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Wskaźnik pulsuje: trwa konfiguracja',
  indicatorFlashesRapidlyAbnormal: 'Wskaźnik szybko miga: coś poszło nie tak przy konfiguracji',
  indicatorOffProvisioningCompleted: 'Wskaźnik gaśnie: konfiguracja zakończona',
  longPressProvisioningButton: 'Przytrzymaj przycisk „Provisioning”, aby rozpocząć konfigurację',
  oneTouchProvisioningNotes:
    '1. Konfiguracja jednym przyciskiem wymaga w serii QMSAK oprogramowania V2.3 lub nowszego, a w serii QMSBK V2.4 lub nowszego;\n2. Konfiguracja kończy się sama po 90 sekundach. Jeśli w pobliżu są jeszcze inne urządzenia, przytrzymaj przycisk ponownie;\n3. Podczas konfiguracji nie można sterować innymi urządzeniami. Naciśnij przycisk ponownie, aby ją zakończyć.',
  oneTouchProvisioningZoneRemote: 'Konfiguracja jednym przyciskiem i zdalne sterowanie strefami',
  provisioningGuide: 'Przewodnik po konfiguracji',
  rebind: 'Przypisz ponownie',
  selectDeviceOrGroup: 'Wybierz urządzenie lub grupę',
  stepNumber: (step) => `Krok ${step}`,
  unbind: 'Usuń przypisanie',
  notToldToLeaveMesh: (names) =>
    `Brak połączenia: ${names}. Zresetuj światło, zanim użyje go ktoś inny.`,
  goodToKnow: 'Warto wiedzieć',
  noMeshLights: 'Brak świateł w twojej sieci mesh',
  noMeshLightsHint: 'Najpierw dodaj światło, a strefa będzie mogła je włączać.',
  remoteIsAway: 'Naciśnij dowolny przycisk pilota, aby zaczął słuchać.',
  zoneIsFree: 'Wolna',
  zoneOf: ({ zone, target }) => `Strefa ${zone}: ${target}`,
  zoneTargetUnknown: 'Spoza twoich świateł',
  zoneButtons: 'Przyciski stref',
};
