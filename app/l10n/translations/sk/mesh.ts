import type { mesh as english } from '../../en/mesh';

export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Kontrolka pulzuje: prebieha nastavovanie',
  indicatorFlashesRapidlyAbnormal: 'Kontrolka rýchlo bliká: pri nastavovaní sa niečo nepodarilo',
  indicatorOffProvisioningCompleted: 'Kontrolka zhasne: nastavovanie je hotové',
  longPressProvisioningButton: 'Nastavovanie spustíte podržaním tlačidla „Provisioning“',
  oneTouchProvisioningNotes:
    '1. Nastavenie jedným tlačidlom vyžaduje pri rade QMSAK firmvér V2.3 alebo novší a pri rade QMSBK firmvér V2.4 alebo novší;\n2. Nastavovanie sa samo skončí po 90 sekundách. Ak sú v okolí ešte ďalšie zariadenia, podržte tlačidlo znova;\n3. Počas nastavovania sa nedajú ovládať iné zariadenia. Ďalším stlačením tlačidla ho ukončíte.',
  oneTouchProvisioningZoneRemote: 'Nastavenie jedným tlačidlom a diaľkové ovládanie zón',
  provisioningGuide: 'Sprievodca nastavením',
  rebind: 'Priradiť znova',
  selectDeviceOrGroup: 'Vyberte zariadenie alebo skupinu',
  stepNumber: (step) => `Krok ${step}`,
  unbind: 'Zrušiť priradenie',
  notToldToLeaveMesh: (names) =>
    `Nepodarilo sa spojiť: ${names}. Skôr než svetlo použije niekto iný, resetujte ho.`,
  goodToKnow: 'Dobré vedieť',
  noMeshLights: 'Vo vašej sieti mesh nie sú žiadne svetlá',
  noMeshLightsHint: 'Najprv nejaké pridajte a jeho zóna ho bude prepínať.',
  remoteIsAway: 'Stlačte ľubovoľné tlačidlo diaľkového ovládača, aby začal počúvať.',
  zoneIsFree: 'Voľná',
  zoneOf: ({ zone, target }) => `Zóna ${zone}: ${target}`,
  zoneTargetUnknown: 'Nie je medzi vašimi svetlami',
  zoneButtons: 'Tlačidlá zón',
};
