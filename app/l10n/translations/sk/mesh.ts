/*
 * Supplies Slovak texts for setting up lights in a mesh network and assigning them to the zones of
 * a remote. The three indicator texts tie pulsing, rapid flashing and going dark to setup running,
 * failing and finishing, so they must not be mixed up. oneTouchProvisioningNotes is a single
 * string whose three numbered notes are split by line breaks.
 */
import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Kontrolka pulzuje: prebieha nastavovanie',
  indicatorFlashesRapidlyAbnormal: 'Kontrolka rýchlo bliká: pri nastavovaní sa niečo nepodarilo',
  indicatorOffProvisioningCompleted: 'Kontrolka zhasne: nastavovanie je hotové',
  longPressProvisioningButton: 'Nastavovanie spustíte podržaním tlačidla „Provisioning“',
  meshKeysLost:
    'Kľúče vašich mesh svetiel sa už nedajú prečítať. Vráťte kópiu priečinka s údajmi aplikácie, alebo svetlá resetujte a pridajte ich znova.',
  oneTouchProvisioningNotes:
    '1. Nastavenie jedným tlačidlom vyžaduje pri rade QMSAK firmvér V2.3 alebo novší a pri rade QMSBK firmvér V2.4 alebo novší;\n2. Nastavovanie sa samo skončí po 90 sekundách. Ak sú v okolí ešte ďalšie zariadenia, podržte tlačidlo znova;\n3. Počas nastavovania sa nedajú ovládať iné zariadenia. Ďalším stlačením tlačidla ho ukončíte.',
  oneTouchProvisioningZoneRemote: 'Nastavenie jedným tlačidlom a diaľkové ovládanie zón',
  openRemoteControl: 'Otvoriť ovládač',
  provisioningGuide: 'Sprievodca nastavením',
  rebind: 'Priradiť znova',
  remoteForgetsLight: 'Vyberte ho pre ovládač znova',
  // Rejoining the mesh costs the light its zone button, which is why the matching title asks to
  // choose it for the remote again.
  remoteForgetsLightHint: (name) =>
    `${name} sa znova pripojilo k sieti mesh. Ak ho predtým prepínalo tlačidlo zóny, teraz už nie.`,
  selectDeviceOrGroup: 'Vyberte zariadenie alebo skupinu',
  stepNumber: (step) => `Krok ${step}`,
  unbind: 'Zrušiť priradenie',
  // These lights could not be reached, so they need a reset before someone else uses them.
  notToldToLeaveMesh: (names) =>
    `Nepodarilo sa spojiť: ${names}. Skôr než svetlo použije niekto iný, resetujte ho.`,
  goodToKnow: 'Dobré vedieť',
  noMeshLights: 'Vo vašej sieti mesh nie sú žiadne svetlá',
  noMeshLightsHint: 'Najprv nejaké pridajte a zóna ovládača ho bude prepínať.',
  zoneIsFree: 'Voľná',
  // Zone 2 with target "Kuchyňa" gives "Zóna 2: Kuchyňa".
  zoneOf: ({ zone, target }) => `Zóna ${zone}: ${target}`,
  zoneTargetUnknown: 'Nie je medzi vašimi svetlami',
  zoneButtons: 'Tlačidlá zón',
};
