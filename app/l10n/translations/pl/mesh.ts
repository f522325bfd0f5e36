/*
 * Supplies the Polish wording for setting up mesh lights with a button, linking them to the zones
 * of a remote and warning when a light no longer takes part. The notes on one-button setup keep
 * their numbering and line breaks inside one string. Functions fill in names, steps and zones, and
 * nothing is stored between calls.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Wskaźnik pulsuje: trwa konfiguracja',
  indicatorFlashesRapidlyAbnormal: 'Wskaźnik szybko miga: coś poszło nie tak przy konfiguracji',
  indicatorOffProvisioningCompleted: 'Wskaźnik gaśnie: konfiguracja zakończona',
  longPressProvisioningButton: 'Przytrzymaj przycisk „Provisioning”, aby rozpocząć konfigurację',
  meshKeysLost:
    'Nie da się już odczytać kluczy twoich świateł mesh. Przywróć kopię folderu danych aplikacji albo zresetuj światła i dodaj je ponownie.',
  oneTouchProvisioningNotes:
    '1. Konfiguracja jednym przyciskiem wymaga w serii QMSAK oprogramowania V2.3 lub nowszego, a w serii QMSBK V2.4 lub nowszego;\n2. Konfiguracja kończy się sama po 90 sekundach. Jeśli w pobliżu są jeszcze inne urządzenia, przytrzymaj przycisk ponownie;\n3. Podczas konfiguracji nie można sterować innymi urządzeniami. Naciśnij przycisk ponownie, aby ją zakończyć.',
  oneTouchProvisioningZoneRemote: 'Konfiguracja jednym przyciskiem i zdalne sterowanie strefami',
  openRemoteControl: 'Otwórz pilota',
  provisioningGuide: 'Przewodnik po konfiguracji',
  rebind: 'Przypisz ponownie',
  remoteForgetsLight: 'Wybierz je ponownie dla pilota',
  // The verb is neuter, 'dołączyło', to agree with 'światło' whatever the light is called. It
  // warns that a zone button which used to switch the light has stopped doing so.
  remoteForgetsLightHint: (name) =>
    `${name} ponownie dołączyło do sieci mesh. Jeśli wcześniej włączał je przycisk strefy, teraz już tego nie robi.`,
  selectDeviceOrGroup: 'Wybierz urządzenie lub grupę',
  stepNumber: (step) => `Krok ${step}`,
  unbind: 'Usuń przypisanie',
  // For lights that were out of reach and so never heard that they should leave the network. The
  // advice to reset them matters before someone else takes them over.
  notToldToLeaveMesh: (names) =>
    `Brak połączenia: ${names}. Zresetuj światło, zanim użyje go ktoś inny.`,
  goodToKnow: 'Warto wiedzieć',
  noMeshLights: 'Brak świateł w twojej sieci mesh',
  noMeshLightsHint: 'Najpierw dodaj światło, a strefa będzie mogła je włączać.',
  zoneIsFree: 'Wolna',
  // Joins a zone with what it switches, as in 'Strefa 2: Kuchnia'. The object keeps the two from
  // being mixed up, and the target has to be readable text already.
  zoneOf: ({ zone, target }) => `Strefa ${zone}: ${target}`,
  zoneTargetUnknown: 'Spoza twoich świateł',
  zoneButtons: 'Przyciski stref',
};
